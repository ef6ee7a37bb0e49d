#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Camera;
class Material;
class RenderTexture;
class Template;
class Texture;
}  // namespace engine

namespace vexa {

struct CharacterAppearanceSettings;
class CharacterCreator;
class PhotoShootRequester;
struct PhotoShootTask;
class Skin;

/// The photo studio, reached through `PageManager::photoShoot`. It takes head photos and skin pictures offscreen, one a
/// frame at most, in the order they were asked for. Screens ask through a `PhotoShootRequester`.
class PhotoShoot : public Component {
  COMPONENT(PhotoShoot)

 public:
  static constexpr int RENDERSIZE_SKIN = 256;
  static constexpr int RENDERSIZE_PLAYER_HEADANDSHOULDERS = 512;
  static constexpr int kCharacterLayer = 9;

  // A request replaces the one that its requester has made before.
  /// Joins the queue when the skin's material has come.
  void RequestTextureWeaponSkin(const Skin& skin, const Ref<PhotoShootRequester>& requestTarget);
  /// `YRotation` holds for all who are photographed from now on.
  void RequestPlayerModelHeadAndShoulders(const Ref<PhotoShootRequester>& requestTarget, float YRotation,
                                          const CharacterAppearanceSettings& characterSettings);
  void CancelPhotoShoot(const Ref<PhotoShootRequester>& requester);
  /// Drops every request without telling anybody. Pictures that are shown stay. Always true.
  bool ClearQueue();
  /// Whether any request isn't answered yet.
  bool IsBusy() const { return photoShootIsRunning() || !awaitingMaterial.empty(); }
  /// For a picture that nothing shows any more: a later one of its size is taken into it.
  static void FreeRenderTexture(Ref<RenderTexture> renderTexture);

  /// The studio's own, hidden model of this weapon, or else of the first. To show it, clone it and let the
  /// clone's `ModelReferenceScript` stand.
  Ref<Object> ReturnSkinMesh(std::string_view weaponType);
  // These two dress and return the model that they are given.
  static Ref<Object> GetWeaponModelWithSkinV2(const Ref<Object>& model, const Ref<Material>& material);
  static Ref<Object> GetWeaponModelWithSkin(const Ref<Object>& model, std::string_view skinName);
  static float GetSkinWearLevelAsFloat(std::string_view wearLevel);

  static void SetLayersOfAllChildren(Object& characterModel, int layerNumber, const Callback<>& OnSuccess = {});
  /// Asks now and at the end of each frame. It ends without the call when he is destroyed.
  static Task WaitForTShirtToBeReady(Ref<Object> characterModel, Callback<> OnSuccess = {});

  /// The one that all pages share.
  Ref<CharacterCreator> characterCreator;
  Needed<Material> skinMaterialTemplate;

 private:
  using Request = std::shared_ptr<PhotoShootTask>;

  void Wake() override;

  void OnSkinMaterial(const Request& task, const Ref<Material>& material);
  void AddTaskToQueue(Request task);
  bool Withdraw(const Ref<PhotoShootRequester>& requester);
  void Remove(const Request& task);
  bool IsBeingServed(const Request& task) const;
  Request NextTask();
  bool photoShootIsRunning() const { return capturer.IsRunning(); }

  Task PhotoCapturer();
  void ServeSkin(const Request& task);
  Task ServePlayer(Request task);
  Ref<Object> BuildSitter(const CharacterAppearanceSettings& settings);
  static Ref<RenderTexture> TakePicture(const PhotoShootTask& task);
  void DeliverFound(const PhotoShootTask& found);
  static void Deliver(const PhotoShootTask& task, const Ref<Texture>& picture);

  Needed<Camera> cameraWeaponSkin, cameraPlayerModel_HeadAndShoulders;
  Needed<Object> playerSpawnPoint, weaponStand;
  Needed<Template> characterCreatorTemplate;

  /// By name; each is made when it is first asked for.
  std::map<std::string, Ref<Object>, std::less<>> skinModels;
  std::vector<Request> awaitingMaterial;
  /// The first is the one being served.
  std::deque<Request> photoTasksQueue;
  TaskHandle capturer;
  float characterSpawnYRotation = 0;
};

}  // namespace vexa

#pragma once

#include <deque>
#include <memory>

#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"
#include "game/identity/logo/LogoCreatorPresets.h"
#include "game/identity/logo/LogoSettings.h"

namespace engine {
class RawImage;
class RenderTexture;
}  // namespace engine

namespace vexa {

class LogoAssetManagement;
class LogoOffscreenView;
class LogoShootRequester;
class TeamBase;

/// The app's one logo studio, `PageManager::logoShoot`. It serves the `LogoShootRequester`s, one a frame. Apart from
/// that it keeps a working record, which the pages that design a logo edit, draw and save.
class LogoShoot : public Component {
  COMPONENT(LogoShoot)

 public:
  /// A copy of a render target, laid into the lower left corner of a texture of this size.
  static Ref<Texture> RenderTextureToTexture2D(RenderTexture& rTex, int sizeX, int sizeY);

  /// The caches go by the team; `logoAsJSON` is drawn when they have nothing. Without a text the player's team gets
  /// the logo saved on the device, and any other `fallbackLogo`.
  void RequestTextureLogo(std::string logoAsJSON, const TeamBase& team, Ref<LogoShootRequester> requestTarget);
  bool ClearQueue();

  // The working record.
  const LogoDataObject& GetLogoData() const { return ldo; }
  void SetLogoData(LogoDataObject record) { ldo = std::move(record); }
  std::string RetrieveJson() const;
  void SetText(const std::string& teamName, const LogoPreset& preset);
  void SetIllustration(int index, const LogoPreset& preset);
  /// A shape brings its whole preset: mascot and name move to where it wants them.
  void SetShape(int index, const LogoPreset& preset);
  void SetColorGradient(int rampIndex, int rampNameIndex);
  /// These two place by the first preset. The first also resets the colour, the second the shape.
  void SetTextOnly(const std::string& teamName);
  void SetIllustrationOnly(int index);
  /// A record without a name that is the same for the same player, but for its tiling. It becomes the working record.
  std::string GetRandomLogoAsJSON(int playerID);
  /// Makes a random working record, shows it in `target` and saves it.
  Task ImportRandomData(Ref<RawImage> target);

  // Laying out the working record, which is normalised first.
  /// Replaces it by this text. What can't be drawn becomes "Missing logo".
  void PrepareData(std::string_view json);
  /// Throws for an index outside its list.
  void PrepareData();
  /// Shows "Missing logo" instead.
  void PrepareRandomData();
  /// Changes the mascot that is laid out, and not the record.
  void GetSpriteIlluIndex(int index);
  /// A picture of what is laid out.
  Ref<Texture> GetLogoTexture();

  // The player's own logo on the device.
  /// At the end of the frame, writes the working record and the picture that was last taken of it.
  void SaveLogoData() { StartTask(Save()); }
  /// These two are blank when nothing was saved.
  Ref<Texture> GetPlayerLogo() const;
  Ref<Texture> GetPlayerRamp() const;
  /// The ramp that a record's "RampName" names; none unless the colour list has that name.
  Ref<Texture> GetRamp(std::string_view json) const;

  const LogoAssetManagement& GetAssets() const { return *logoAssetManagement; }
  Ref<Sprite> GetSpriteOnly(int index) const;

  LogoSettings logoSettings;
  Needed<LogoCreatorPresets> presets;
  Needed<Texture> fallbackLogo;

 private:
  struct LogoShootTask {
    Ref<LogoShootRequester> target;
    /// Which of the target's requests it is.
    int number;
    std::string json;
    int teamID;
    Ref<Texture> cachedTexture;
  };

  void Wake() override;

  void AddTaskToQueue(LogoShootTask task);
  Task ServeQueue();
  static bool IsWanted(const LogoShootTask& task);
  static void Deliver(const LogoShootTask& task, Ref<Texture> picture);
  Ref<Texture> LogoWithoutText(int teamID) const;
  void DrawAndDeliver(const LogoShootTask& task);

  Ref<Texture> RampNamed(std::string_view name) const;
  Task Save();

  Needed<Template> textTemplate, offscreenViewTemplate;

  std::shared_ptr<LogoAssetManagement> logoAssetManagement;
  LogoDataObject ldo;
  /// Shows the working record. The queue has a view of its own, since it runs while a page edits that record.
  Ref<LogoOffscreenView> logoOffscreenView;
  Ref<LogoOffscreenView> queueView;
  std::deque<LogoShootTask> logoTasksQueue;
  TaskHandle queuePass;
};

}  // namespace vexa

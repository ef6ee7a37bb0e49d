#pragma once

#include <deque>

#include "game/identity/shirt/TShirtRenderer.h"

namespace vexa {

class CharacterUniformController;

/// The app's one shirt studio, `PageManager::tShirtShoot`. It dresses 3D players from the caches, and bakes what those
/// don't have, one shirt at a time, for all who wait for it.
class TShirtShoot : public TShirtRenderer {
  COMPONENT(TShirtShoot)

 public:
  /// Sooner or later, perhaps inside the call, the target's "_Diffuse" is the shirt and the controller is `ready`,
  /// whatever the records hold. `shirtData` and `uniformController` may be none. A target that is destroyed, or that
  /// nobody else holds any more when its turn comes, is passed over.
  void RequestTextureTShirt(Ref<Material> requestTarget, std::int64_t teamID,
                            std::shared_ptr<TShirtDataObject> shirtData, std::string logoAsJSON,
                            Ref<CharacterUniformController> uniformController);
  bool ClearQueue();

 private:
  struct TShirtShootTask {
    Ref<Material> target;
    std::int64_t teamID;
    std::optional<TShirtDataObject> shirtData;
    std::string logoJSON;
    Ref<CharacterUniformController> uniformController;
  };

  void AddTaskToQueue(TShirtShootTask task);
  Task PhotoCapturer();
  Task Bake(TShirtShootTask task);
  static void Deliver(const TShirtShootTask& task, const Ref<Texture>& picture);

  /// Worn when a bake fails, so that nobody waits for ever.
  Needed<Texture> fallbackShirt;

  std::deque<TShirtShootTask> tShirtTasksQueue;
  TaskHandle captureLoop;
};

}  // namespace vexa

#include "game/identity/TShirtShoot.h"

#include "engine/core/Log.h"
#include "game/character/CharacterUniformController.h"
#include "game/identity/shirt/TShirtCacheManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtShoot, TShirtRenderer, fallbackShirt)

void TShirtShoot::RequestTextureTShirt(Ref<Material> requestTarget, std::int64_t teamID,
                                       std::shared_ptr<TShirtDataObject> shirtData, std::string logoAsJSON,
                                       Ref<CharacterUniformController> uniformController) {
  const TShirtShootTask task{std::move(requestTarget), teamID, shirtData ? std::optional(*shirtData) : std::nullopt,
                             std::move(logoAsJSON), std::move(uniformController)};
  TShirtCacheManager::Instance().GetShirt(teamID, shirtData.get(), task.logoJSON,
                                          {this, [task](const Ref<Texture>& picture) { Deliver(task, picture); }},
                                          {this, [this, task] { AddTaskToQueue(task); }});
}

void TShirtShoot::AddTaskToQueue(TShirtShootTask task) {
  tShirtTasksQueue.push_back(std::move(task));
  if (!captureLoop.IsRunning()) captureLoop = StartTask(PhotoCapturer());
}

bool TShirtShoot::ClearQueue() {
  captureLoop.Stop();
  tShirtTasksQueue.clear();
  return true;
}

Task TShirtShoot::PhotoCapturer() {
  for (;;) {
    co_await NextFrame();
    // A material lives while it is held: one that only the queue holds belonged to a character who is gone.
    std::erase_if(tShirtTasksQueue,
                  [](const TShirtShootTask& task) { return !task.target || task.target.IsOnlyHolder(); });
    if (tShirtTasksQueue.empty()) co_return;

    TShirtShootTask task = std::move(tShirtTasksQueue.front());
    tShirtTasksQueue.pop_front();
    co_await Bake(std::move(task));
  }
}

Task TShirtShoot::Bake(TShirtShootTask task) {
  Ref<Texture> picture;
  try {
    co_await Render(task.shirtData, task.logoJSON, [&](const Ref<Texture>& baked) { picture = baked; });
  } catch (...) {
    Log::Exception(std::current_exception(), "baking a shirt");
    co_return Deliver(task, fallbackShirt);
  }
  Deliver(task, picture);
  if (!task.shirtData) co_return;
  TShirtCacheManager::Instance().SaveShirt(task.teamID, *task.shirtData, task.logoJSON, picture);

  // A team asks all at once, and a picture for each would take five bakes and 27 MB.
  const auto nameOf = [](const TShirtShootTask& of) {
    return RenderedPictureName::Shirt(of.teamID, *of.shirtData, of.logoJSON).ToFind();
  };
  std::erase_if(tShirtTasksQueue, [&](const TShirtShootTask& waiting) {
    const bool isTheSame = waiting.shirtData && nameOf(waiting) == nameOf(task);
    if (isTheSame) Deliver(waiting, picture);
    return isTheSame;
  });
}

void TShirtShoot::Deliver(const TShirtShootTask& task, const Ref<Texture>& picture) {
  if (!task.target) return;
  task.target->SetTexture("_Diffuse", picture);
  if (task.uniformController) task.uniformController->ready = true;
}

}  // namespace vexa

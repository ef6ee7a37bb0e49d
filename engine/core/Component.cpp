/*
 * Changes a component's own state and leaves what follows from it to the scene, while activity and
 * tasks are passed on to its object.
 */
#include "engine/core/Component.h"

#include "engine/core/Scene.h"

namespace engine {

const ComponentType& Component::StaticType() {
  static const ComponentType type("Component", nullptr, nullptr,
                                  [](Component& sample, ComponentType::Builder& builder) {
                                    builder.Add<&Component::enabled_>("enabled", sample);
                                    builder.Add<&Component::SetEnabled>("SetEnabled", sample);
                                    builder.Add<&Component::SetActive>("SetActive", sample);
                                  });
  return type;
}

void Component::SetEnabled(bool enabled) {
  // `exchange` returns the old flag, so setting the same value again has no effect.
  if (std::exchange(enabled_, enabled) == enabled) return;
  if (object_ && object_->IsActiveInTree()) Scene::Current().Settle(*this);
}

void Component::Destroy() {
  if (IsDestroyed()) return;
  // Marked first, so that a repeated call returns above instead of handing the component to the
  // scene twice.
  MarkDestroyed();
  std::erase(object_->components_, this);
  Scene::Current().destroyed_.emplace_back(this);
}

void Component::SetActive(bool active) { object_->SetActive(active); }
TaskHandle Component::StartTask(Task task) { return object_->StartTask(std::move(task)); }
void Component::StopAllTasks() { object_->StopAllTasks(); }

void Component::KeepFixedUpdates() {
  if (!object_->inScene_ || IsDestroyed()) return;
  keepsFixedUpdates_ = true;
  Scene::Current().Schedule(*this);
}

}  // namespace engine

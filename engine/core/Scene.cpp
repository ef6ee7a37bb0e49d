/*
 * Drives components through their lives and frees what has been destroyed. Settle wakes and
 * enables components and queues new ones in starting_; RunStarts starts those and moves them to
 * scheduled_, which the update passes walk. Destroyed entities gather in destroyed_ until
 * FreeDestroyed runs their last steps and deletes them. Component steps go through Run, which logs
 * an exception and lets the rest go on.
 */
#include "engine/core/Scene.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/TaskScheduler.h"
#include "engine/core/Text.h"

namespace engine {

Scene& Scene::Current() { return *App::Current().scene_; }

// Stops at the first object for which the callback returns true. A callback that always returns
// false therefore visits them all, which is how FindAllTagged collects.
Object* Scene::Search(Inactive inactive, FunctionRef<bool(Object&)> matches) {
  for (Object* root : Current().roots_)
    if (root->IsActive() || inactive == Inactive::Include)
      if (Object* found = root->Search(inactive, matches)) return found;
  return nullptr;
}

Ref<Object> Scene::Find(std::string_view name, Inactive inactive) {
  return Search(inactive, [&](Object& object) { return object.Name() == name; });
}

std::vector<Ref<Object>> Scene::FindAllTagged(std::string_view tag) {
  std::vector<Ref<Object>> tagged;
  Search(Inactive::Skip, [&](Object& object) {
    if (object.Tag() == tag) tagged.emplace_back(&object);
    return false;
  });
  return tagged;
}

void Scene::Run(Component& component, Step step, const char* stepName) {
  try {
    (component.*step)();
  } catch (...) {
    Log::Exception(std::current_exception(),
                   Format("{0}.{1} of {2}", TypeName(typeid(component)), stepName, component.GetObject().Path()));
  }
}

// Two passes, so that a component's Enable can count on the others in the list having had their
// turn to wake.
void Scene::Settle(const std::vector<Component*>& components) {
  for (Component* component : components) Wake(*component);
  for (Component* component : components) Settle(*component);
}

void Scene::FinishDisabling(const Object& root) {
  std::vector<Component*> running;
  root.Search(Inactive::Skip, [&](Object& object) {
    std::ranges::copy_if(object.components_, std::back_inserter(running), &Component::running_);
    return false;
  });
  Settle(running);
}

void Scene::Wake(Component& component) {
  if (component.woken_ || component.IsDestroyed() || !component.IsActiveInTree()) return;
  // Set before the step runs, so a Wake that leads back here doesn't run twice, and one that
  // throws isn't tried again.
  component.woken_ = true;
  Run(component, &Component::Wake, "Wake");
}

void Scene::Settle(Component& component) {
  Wake(component);
  // The destroyed are disabled at the end of the frame.
  if (component.IsDestroyed() || component.running_ == component.IsActiveAndEnabled()) return;

  // The flag changes before the step runs, so that a nested Settle of the same component compares
  // against the new state.
  component.running_ = !component.running_;
  if (!component.running_) return Run(component, &Component::Disable, "Disable");
  // A component that is enabled, disabled and enabled again before its start is queued twice.
  // RunStarts skips the second entry because started_ is set by then.
  if (!component.started_) starting_.emplace_back(&component);
  Run(component, &Component::Enable, "Enable");
}

void Scene::Schedule(Component& component) {
  if (!std::exchange(component.scheduled_, true)) scheduled_.push_back(&component);
}

void Scene::RunStarts() {
  // The list grows by what the starts create.
  for (size_t index = 0; index < starting_.size(); ++index) {
    Component* component = starting_[index].Get();
    // One that isn't running now loses its place in the list, but not its start: started_ is still
    // false, so the next enabling queues it again.
    if (!component || !component->running_ || component->started_) continue;
    component->started_ = true;
    Schedule(*component);
    Run(*component, &Component::Start, "Start");
  }
  starting_.clear();
}

void Scene::RunFixedUpdates() {
  // The count is taken once, so components scheduled during this pass wait for the next one.
  // Indexing matters too, as an append may move the vector's storage.
  for (size_t index = 0, count = scheduled_.size(); index < count; ++index) {
    Component& component = *scheduled_[index];
    if ((component.keepsFixedUpdates_ || component.running_) && !component.IsDestroyed())
      Run(component, &Component::FixedUpdate, "FixedUpdate");
  }
}

void Scene::RunUpdates() { RunOnStarted(&Component::Update, "Update"); }
void Scene::RunLateUpdates() { RunOnStarted(&Component::LateUpdate, "LateUpdate"); }

void Scene::RunOnStarted(Step step, const char* stepName) {
  // Unlike in RunFixedUpdates, the size is read anew each time, so components scheduled during the
  // pass still get their turn in it.
  for (size_t index = 0; index < scheduled_.size(); ++index) {
    Component& component = *scheduled_[index];
    if (component.started_ && component.running_ && !component.IsDestroyed()) Run(component, step, stepName);
  }
}

void Scene::FreeDestroyed() {
  // The list is taken out first, so that entries added while objects are destroyed go into the new
  // list and aren't lost.
  for (auto [object, time] : std::exchange(doomed_, {})) {
    if (object && Clock::GameTime() + Clock::kTolerance >= time) object->Destroy();
    // The reference tests as none once its object is destroyed, so only those whose time is still
    // to come are put back.
    if (object) doomed_.emplace_back(object, time);
  }

  // Deleting entities can run destructors that destroy others; the outer loop repeats until none
  // are left.
  while (!destroyed_.empty()) {
    // The list grows by what the last steps destroy. No memory goes before all of them have run.
    for (size_t index = 0; index < destroyed_.size();) {
      RunLastSteps(*destroyed_[index]);
      // Orphaned tasks end once the list is through. Freeing their coroutines may destroy more
      // entities, which the same loop then picks up.
      if (++index == destroyed_.size()) TaskScheduler::Current().EndOrphans();
    }
    // This must come before the deletion, because the test reads the components' own memory.
    std::erase_if(scheduled_, [](const Component* component) { return component->IsDestroyed(); });
    for (const Ref<Entity>& entity : std::exchange(destroyed_, {})) delete &*entity;
  }
}

std::vector<Component*> Scene::ComponentsOf(Entity& entity) {
  if (auto* component = dynamic_cast<Component*>(&entity)) return {component};
  std::vector<Component*> components;
  if (auto* root = dynamic_cast<Object*>(&entity))
    root->Search(Inactive::Include, [&](Object& object) {
      components.insert(components.end(), object.components_.begin(), object.components_.end());
      return false;
    });
  return components;
}

// Every Disable comes before the first Destroyed. Components that never woke get no Destroyed, and
// clearing running_ keeps Disable from running again.
void Scene::RunLastSteps(Entity& destroyed) {
  const std::vector<Component*> components = ComponentsOf(destroyed);
  for (Component* component : components)
    if (std::exchange(component->running_, false)) Run(*component, &Component::Disable, "Disable");
  for (Component* component : components)
    if (component->woken_) Run(*component, &Component::Destroyed, "Destroyed");
}

void Scene::DestroyAll() {
  // Last steps may create new roots, hence the outer loop. The body runs at least once, so
  // destroyed entities are freed even when there are no roots.
  do {
    while (!roots_.empty()) roots_.back()->Destroy();
    FreeDestroyed();
  } while (!roots_.empty());
}

}  // namespace engine

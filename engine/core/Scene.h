#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace engine {

/// All objects of the running app, and the steps of their components' lives.
class Scene {
 public:
  static Scene& Current();

  const std::vector<Object*>& Roots() const { return roots_; }

  // Searches go in tree order over what is active, unless told otherwise.
  static Object* Search(Inactive inactive, FunctionRef<bool(Object&)> matches);
  static Ref<Object> Find(std::string_view name, Inactive inactive = Inactive::Skip);
  static std::vector<Ref<Object>> FindAllTagged(std::string_view tag);
  template <class T>
  static Ref<T> FindFirst(Inactive inactive = Inactive::Skip) {
    T* found = nullptr;
    Search(inactive, [&](Object& object) { return (found = object.GetPointer<T>()) != nullptr; });
    return found;
  }
  template <class T>
  static std::vector<Ref<T>> FindAll(Inactive inactive = Inactive::Skip) {
    std::vector<Ref<T>> all;
    for (Object* root : Current().roots_)
      if (root->IsActive() || inactive == Inactive::Include)
        for (Ref<T>& found : root->GetAllBelow<T>(inactive)) all.push_back(std::move(found));
    return all;
  }

 private:
  friend class App;
  friend class Component;
  friend class Object;
  friend class Resource;

  using Step = void (Component::*)();

  static void Run(Component& component, Step step, const char* stepName);
  /// Wakes those that are due, and then enables and disables each as its flags now say.
  void Settle(const std::vector<Component*>& components);
  void Settle(Component& component);
  /// For a tree that one of its own disable steps turns on again. The rest have lost their tasks, so they must not skip
  /// their disable and the enable after it.
  void FinishDisabling(const Object& root);
  void Wake(Component& component);
  void Schedule(Component& component);

  void RunStarts();
  void RunFixedUpdates();
  void RunUpdates();
  void RunLateUpdates();
  void RunOnStarted(Step step, const char* stepName);
  void FreeDestroyed();
  static std::vector<Component*> ComponentsOf(Entity& entity);
  static void RunLastSteps(Entity& destroyed);
  void DestroyAll();

  std::vector<Object*> roots_;
  std::vector<Ref<Component>> starting_;
  std::vector<Component*> scheduled_;
  std::vector<Ref<Entity>> destroyed_;
  std::vector<std::pair<Ref<Object>, double>> doomed_;  // with the game time at which each goes
};

}  // namespace engine

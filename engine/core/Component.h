#pragma once

#include "engine/core/ComponentType.h"
#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/Task.h"

namespace engine {

class Object;

/// A piece of behaviour on an object. Its constructor only sets defaults: it has no object yet.
///
///     class Badge : public Component {
///       COMPONENT(Badge)
///      public:
///       void Dismiss();
///      private:
///       void Enable() override;
///       Needed<Label> caption;
///     };
///     DESCRIBE_COMPONENT(Badge, Component, caption, Dismiss)  // in Badge.cpp
class Component : public Entity {
 public:
  using Described = Component;
  static const ComponentType& StaticType();
  virtual const ComponentType& GetType() const { return StaticType(); }

  Component() = default;
  Component(const Component&) = delete;

  Object& GetObject() const { return *object_; }
  /// Its own flag, apart from whether the object is active.
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);
  /// Enabled, and on an object that is active in the tree.
  bool IsActiveAndEnabled() const;
  /// Takes it off its object, by the rules of `Object::Destroy`.
  void Destroy();

  // Short for the same on its object.
  void SetActive(bool active);
  bool IsActive() const;
  bool IsActiveInTree() const;
  template <class T>
  Ref<T> Get() const;
  TaskHandle StartTask(Task task);
  void StopAllTasks();

  /// Told by whoever wrote described fields past their setters, as an animation clip does.
  virtual void FieldsChanged() {}

 protected:
  /// Once, when the object is first active in the tree, even if the component is disabled.
  virtual void Wake() {}
  virtual void Enable() {}
  /// Once, before its first update and before the frame in which it was first enabled is drawn.
  virtual void Start() {}
  virtual void FixedUpdate() {}
  virtual void Update() {}
  virtual void LateUpdate() {}
  virtual void Disable() {}
  /// Only for one that woke.
  virtual void Destroyed() {}

  // Told at once, woken or not, but not while a copy is being put together.
  /// The object's resolved size or its pivot changed.
  virtual void SizeChanged() {}
  /// The same, of a child.
  virtual void ChildSizeChanged() {}
  /// A child came, went, moved among its siblings, or was turned on or off.
  virtual void ChildrenChanged() {}
  /// The object, or one above it, got another parent.
  virtual void ParentChanged() {}

  /// From now on `FixedUpdate` comes at every fixed step until it is destroyed: woken or not, active or not.
  void KeepFixedUpdates();

 private:
  friend class Object;
  friend class Scene;

  Object* object_ = nullptr;
  bool enabled_ = true;
  bool woken_ = false;
  bool running_ = false;  // between Enable and Disable
  bool started_ = false;
  bool scheduled_ = false;
  bool keepsFixedUpdates_ = false;
};

/// The component as a `T`, or null. `T` may be any base class, also an interface that is no component.
template <class T>
T* ComponentAs(Component* component) {
  if constexpr (requires { requires std::same_as<typename T::Described, T>; })
    return component->GetType().IsA(T::StaticType()) ? static_cast<T*>(component) : nullptr;
  else
    return dynamic_cast<T*>(component);
}

}  // namespace engine

#include "engine/core/Object.h"

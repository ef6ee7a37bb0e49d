#pragma once

#include <concepts>
#include <cstddef>
#include <typeinfo>
#include <utility>

namespace engine {

class Entity;

/// What references hold in place of the entity itself; it outlives the entity for as long as one of them does.
struct Anchor {
  Entity* entity;  // null once the memory is gone
  int references = 0;
  bool destroyed = false;
  bool ownedByReferences = false;

  void Release() {
    if (--references == 0 && (ownedByReferences || !entity)) Abandon();
  }
  void Abandon();
};

/// Anything a `Ref` can point to and a callback can belong to. Entities and references are for the frame loop's thread.
class Entity {
 public:
  Entity() : anchor_(new Anchor{this}) {}
  /// A copy is another entity: references to the original stay with the original.
  Entity(const Entity&) : Entity() {}
  Entity& operator=(const Entity&) { return *this; }
  virtual ~Entity();

  bool IsDestroyed() const { return anchor_->destroyed; }

 protected:
  void MarkDestroyed() { anchor_->destroyed = true; }
  void LetReferencesOwn() { anchor_->ownedByReferences = true; }

 private:
  template <class T>
  friend class Ref;

  Anchor* anchor_;
};

[[noreturn]] void ThrowEmptyReference(const std::type_info& pointerType, bool wasSet);

/// A reference that can't dangle. It tests as none as soon as its target is destroyed; using it still works until the
/// end of that frame, and throws afterwards. It keeps a `Resource` alive, but never an object or a component.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : Ref(target, target ? static_cast<const Entity*>(target)->anchor_ : nullptr) {}
  Ref(const Ref& other) : Ref(other.target_, other.anchor_) {}
  Ref(Ref&& other) noexcept
      : target_(std::exchange(other.target_, nullptr)), anchor_(std::exchange(other.anchor_, nullptr)) {}
  template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
  Ref(const Ref<U>& other) : Ref(other.Reachable(), other.anchor_) {}
  ~Ref() {
    if (anchor_) anchor_->Release();
  }

  Ref& operator=(Ref other) noexcept {
    std::swap(target_, other.target_);
    std::swap(anchor_, other.anchor_);
    return *this;
  }

  explicit operator bool() const { return anchor_ && !anchor_->destroyed; }
  /// The target, or null when there is none or it is destroyed.
  T* Get() const { return *this ? target_ : nullptr; }

  T* operator->() const {
    if (!anchor_ || !anchor_->entity) ThrowEmptyReference(typeid(T*), anchor_);
    return target_;
  }
  T& operator*() const { return *operator->(); }

  /// The same target as a `U`; none when it is of another kind.
  template <class U>
  Ref<U> As() const {
    return dynamic_cast<U*>(Reachable());
  }

  /// Whether it was given a target, even one that has been destroyed since.
  bool WasSet() const { return anchor_; }
  /// Whether no other reference has the same target.
  bool IsOnlyHolder() const { return anchor_ && anchor_->references == 1; }

  /// All references that test as none are equal.
  template <class U>
  bool operator==(const Ref<U>& other) const {
    return (*this ? anchor_ : nullptr) == (other ? other.anchor_ : nullptr);
  }
  bool operator==(const T* other) const { return Get() == other; }

 private:
  template <class U>
  friend class Ref;

  Ref(T* target, Anchor* anchor) : target_(target), anchor_(anchor) {
    if (anchor_) ++anchor_->references;
  }
  T* Reachable() const { return anchor_ && anchor_->entity ? target_ : nullptr; }

  T* target_ = nullptr;
  Anchor* anchor_ = nullptr;
};

/// Whether a template must, may or can't fill a reference field. A plain `Ref` is internal.
enum class Need { Internal, Optional, Needed };

template <class T, Need need>
class TemplateRef : public Ref<T> {
 public:
  using Ref<T>::Ref;
  TemplateRef() = default;
  TemplateRef(Ref<T> target) : Ref<T>(std::move(target)) {}
};

/// A field that its template must fill.
template <class T>
using Needed = TemplateRef<T, Need::Needed>;
/// A field that its template may fill.
template <class T>
using Optional = TemplateRef<T, Need::Optional>;

/// A texture, sprite, material, mesh or template: made by `Make`, it lives for as long as a `Ref` holds it.
/// A class with `static Ref<T> Load(std::string_view path)` can be named by a template's attribute.
class Resource : public Entity {
 public:
  Resource() = default;
  Resource(const Resource&) = default;
  Resource& operator=(const Resource&) = default;

  /// Ends it early: references read as none at once, and the memory goes at the end of the frame.
  void Destroy();

 private:
  template <std::derived_from<Resource> T, class... Arguments>
  friend Ref<T> Make(Arguments&&... arguments);
};

template <std::derived_from<Resource> T, class... Arguments>
Ref<T> Make(Arguments&&... arguments) {
  T* made = new T(std::forward<Arguments>(arguments)...);
  made->LetReferencesOwn();
  return made;
}

}  // namespace engine

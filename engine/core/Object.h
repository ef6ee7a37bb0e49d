#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace engine {

/// What stays as it is when an object gets another parent.
enum class Keep { Local, World };
/// Whether a search goes into objects that are turned off. It asks their own flags, from below where it begins.
enum class Inactive { Skip, Include };

/// A thing in the scene: a name, a place in the tree, a place in space, and the components that give it behaviour.
///
/// Every object is also a rectangle, of size 0 unless told otherwise. Its anchors are two points in the parent's
/// rectangle (0 0 is the lower left); it is as large as the space between them plus its size delta, and its pivot lies
/// at its anchored position from the matching point between them. Local coordinates count from the pivot.
class Object final : public Entity {
 public:
  /// A new active object, as last child of `parent` or as a root of the scene.
  static Ref<Object> Create(std::string name, const Ref<Object>& parent = {});
  /// The root of a tree outside the scene, which never wakes and is only there to be copied. Templates are made of it.
  static std::unique_ptr<Object> CreatePrototype(std::string name);
  ~Object() override;

  /// Copies it as it stands with everything below, points the references inside at the copy, and runs every wake and
  /// then every enable. The copy keeps the local placement, or stands at the given place in the world.
  Ref<Object> Clone(const Ref<Object>& parent = {}) const;
  Ref<Object> Clone(const Ref<Object>& parent, Vec3 position, Quat rotation) const;
  /// A copy that is the root of a new prototype.
  std::unique_ptr<Object> CloneAsPrototype() const;
  /// Shows at once: references read as none, tasks end, the parent has lost the child. The disable and destroyed steps
  /// run at the end of the frame, and only then does the memory go.
  void Destroy();
  void DestroyAfter(double seconds);
  void DestroyChildren();

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }
  /// The names from the root down, parted by slashes.
  std::string Path() const;
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string tag) { tag_ = std::move(tag); }
  int Layer() const { return layer_; }
  /// 0 to 31.
  void SetLayer(int layer);
  void SetLayerWithChildren(int layer);

  /// Its own flag.
  bool IsActive() const { return active_; }
  /// Its own flag and those of all above it; never true for a prototype or a destroyed object.
  bool IsActiveInTree() const { return activeInTree_; }
  void SetActive(bool active);

  // The tree.
  Ref<Object> Parent() const { return parent_; }
  Ref<Object> Root();
  /// Becomes the last child of `parent`, or a root of the scene.
  void SetParent(const Ref<Object>& parent, Keep keep = Keep::Local);
  /// Whether it is `ancestor` or lies below it.
  bool IsWithin(const Object& ancestor) const;
  int ChildCount() const { return static_cast<int>(children_.size()); }
  /// Throws past the end.
  Ref<Object> Child(int index) const;
  /// A list of its own, which stays whole while children are added or destroyed.
  std::vector<Ref<Object>> Children() const { return {children_.begin(), children_.end()}; }
  int SiblingIndex() const;
  /// An index past the end means the last place.
  void SetSiblingIndex(int index);
  void MoveToLast();
  /// A child by name, or a path of names such as "holder/icon" or "../title"; active or not.
  Ref<Object> Find(std::string_view path) const;
  /// The first of this name anywhere below, depth first; active or not.
  Ref<Object> FindBelow(std::string_view name) const;

  // The tree as it is stored, for walks that change nothing and must be quick.
  Object* ParentPointer() const { return parent_; }
  const std::vector<Object*>& ChildPointers() const { return children_; }
  const std::vector<Component*>& ComponentPointers() const { return components_; }

  // Components. A search by type also finds derived classes.
  /// Runs its wake and enable inside the call, if the object is active in the tree.
  template <class T>
  Ref<T> Add() {
    return static_cast<T*>(&Add(std::make_unique<T>()));
  }
  Component& Add(std::unique_ptr<Component> component);
  template <class T>
  Ref<T> Get() const {
    return GetPointer<T>();
  }
  /// Also for interfaces that are no components.
  template <class T>
  T* GetPointer() const {
    for (Component* component : components_)
      if (T* found = ComponentAs<T>(component)) return found;
    return nullptr;
  }
  template <class T>
  Ref<T> GetOrAdd() {
    T* found = GetPointer<T>();
    return found ? Ref<T>(found) : Add<T>();
  }
  /// On itself or the nearest above.
  template <class T>
  Ref<T> GetInParents() const {
    for (const Object* object = this; object; object = object->parent_)
      if (T* found = object->GetPointer<T>()) return found;
    return {};
  }
  /// The first on itself or below, in tree order.
  template <class T>
  Ref<T> GetBelow(Inactive inactive = Inactive::Skip) const {
    T* found = nullptr;
    Search(inactive, [&](Object& object) { return (found = object.GetPointer<T>()) != nullptr; });
    return found;
  }
  /// All on itself and below, in tree order.
  template <class T>
  std::vector<Ref<T>> GetAllBelow(Inactive inactive = Inactive::Skip) const {
    std::vector<Ref<T>> all;
    Search(inactive, [&](Object& object) {
      for (Component* component : object.components_)
        if (T* found = ComponentAs<T>(component)) all.emplace_back(found);
      return false;
    });
    return all;
  }
  /// The first that `matches`, of itself and all below in tree order. `matches` must leave the tree alone.
  Object* Search(Inactive inactive, FunctionRef<bool(Object&)> matches) const;

  // Tasks end for good when the object is turned off or destroyed.
  /// Runs it up to its first wait. On an object that isn't active in the tree nothing happens.
  TaskHandle StartTask(Task task);
  void StopAllTasks();

  // Placement within the parent.
  Vec3 LocalPosition() const;
  void SetLocalPosition(Vec3 position);
  Quat LocalRotation() const { return rotation_; }
  void SetLocalRotation(Quat rotation);
  Vec3 LocalEuler() const { return ToEuler(rotation_); }
  void SetLocalEuler(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }
  Vec3 LocalScale() const { return scale_; }
  void SetLocalScale(Vec3 scale);
  void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
  /// Turns it about one of its own axes.
  void Rotate(Vec3 axis, float degrees) { SetLocalRotation(rotation_ * AngleAxis(degrees, axis)); }

  // Placement in the world.
  Vec3 Position() const { return LocalToWorld()[3]; }
  void SetPosition(Vec3 position);
  Quat Rotation() const;
  void SetRotation(Quat rotation);
  /// The scales from the root down, multiplied; exact only where nothing between is turned.
  Vec3 WorldScale() const;
  Vec3 Right() const { return Rotation() * Vec3(1, 0, 0); }
  Vec3 Up() const { return Rotation() * Vec3(0, 1, 0); }
  Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
  const Mat4& LocalToWorld() const { return worldStale_ ? RefreshWorld() : world_; }
  Vec3 PointToWorld(Vec3 local) const { return LocalToWorld() * Vec4(local, 1); }
  /// Along an axis that is scaled to 0, the answer is 0.
  Vec3 PointToLocal(Vec3 world) const;

  // The rectangle.
  Vec2 AnchorMin() const { return anchorMin_; }
  Vec2 AnchorMax() const { return anchorMax_; }
  void SetAnchors(Vec2 min, Vec2 max);
  Vec2 Pivot() const { return pivot_; }
  void SetPivot(Vec2 pivot);
  Vec2 AnchoredPosition() const { return anchored_; }
  void SetAnchoredPosition(Vec2 position) { SetAnchoredPosition3D({position, anchored_.z}); }
  Vec3 AnchoredPosition3D() const { return anchored_; }
  void SetAnchoredPosition3D(Vec3 position);
  Vec2 SizeDelta() const { return sizeDelta_; }
  void SetSizeDelta(Vec2 delta);
  /// The lower left corner from the lower anchor, and the upper right from the upper one.
  Vec2 OffsetMin() const { return Vec2(anchored_) - sizeDelta_ * pivot_; }
  Vec2 OffsetMax() const { return Vec2(anchored_) + sizeDelta_ * (1.f - pivot_); }
  void SetOffsets(Vec2 min, Vec2 max);
  /// Stretches it over its parent, less a margin all round.
  void FillParent(float margin = 0);
  /// The resolved size.
  Vec2 Size() const { return size_; }
  float Width() const { return size_.x; }
  float Height() const { return size_.y; }
  /// Sets the size delta so that the resolved size is this.
  void SetSize(Vec2 size) { SetSizeDelta(size - AnchorSpan()); }
  void SetWidth(float width) { SetSizeDelta({width - AnchorSpan().x, sizeDelta_.y}); }
  void SetHeight(float height) { SetSizeDelta({sizeDelta_.x, height - AnchorSpan().y}); }
  /// In its own coordinates.
  Rect LocalRect() const { return {-size_ * pivot_, size_ * (1.f - pivot_)}; }

 private:
  friend class Component;
  friend class ObjectCopier;
  friend class Scene;
  friend class TaskScheduler;

  explicit Object(std::string name) : name_(std::move(name)) {}

  /// Null for no parent; throws for one that has gone.
  static Object* PointerTo(const Ref<Object>& parent);
  /// Null for the root of a prototype.
  std::vector<Object*>* Siblings() const;
  void Link(Object* parent);
  /// After `Link`: tells the parent, and wakes, sleeps or dies with it.
  void Arrive();
  void Unlink();
  void RefreshActivity();
  void SpreadActivity(bool active, std::vector<Component*>& affected);
  void MarkTreeDestroyed();
  void StopTasksInTree();
  void Tell(void (Component::*news)(), const char* name);
  void TellParentChanged();

  void SetWorldScale(Vec3 scale);
  Vec2 AnchorSpan() const;
  Vec2 AnchorPoint() const;
  void Resolve(bool pivotMoved = false);
  void MarkWorldStale();
  const Mat4& RefreshWorld() const;

  Object* parent_ = nullptr;
  std::vector<Object*> children_;       // owned
  std::vector<Component*> components_;  // owned
  bool active_ = true;
  bool activeInTree_ = false;
  bool inScene_ = false;
  mutable bool worldStale_ = true;
  int layer_ = 0;

  Vec2 anchorMin_{0.5f}, anchorMax_{0.5f}, pivot_{0.5f}, sizeDelta_, size_;
  Vec3 anchored_, scale_{1};
  Quat rotation_{1, 0, 0, 0};
  mutable Mat4 world_;

  std::string name_;
  std::string tag_;
  std::vector<std::shared_ptr<TaskState>> tasks_;
};

template <class T>
Ref<T> Component::Get() const {
  return object_->Get<T>();
}

inline bool Component::IsActive() const { return object_->IsActive(); }
inline bool Component::IsActiveInTree() const { return object_->IsActiveInTree(); }
inline bool Component::IsActiveAndEnabled() const { return enabled_ && !IsDestroyed() && IsActiveInTree(); }

}  // namespace engine

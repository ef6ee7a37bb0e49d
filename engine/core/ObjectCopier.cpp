/*
 * Clones a tree in two passes. The first copies objects and components with their fields, noting
 * each original beside its copy and each field that may refer into the tree. The second looks up
 * those references and turns them to the copies. Nothing wakes meanwhile, because the new objects
 * aren't active in the tree yet; Clone ends with Arrive, which tells the parent and wakes them.
 */
#include <algorithm>
#include <stdexcept>

#include "engine/core/Object.h"

namespace engine {

/// Copies a tree, and points the references inside it at the copies.
class ObjectCopier {
 public:
  /// The copy hangs below `parent`, but nothing in it has woken yet.
  static Object& Copy(const Object& source, const Ref<Object>& parent) {
    Object* const holder = Object::PointerTo(parent);
    std::unique_ptr<Object> copy = CopyUnlinked(source, !holder || holder->inScene_);
    copy->name_ += "(Clone)";
    copy->Link(holder);
    return *copy.release();
  }

  static std::unique_ptr<Object> CopyUnlinked(const Object& source, bool inScene) {
    ObjectCopier copier(inScene);
    std::unique_ptr<Object> copy = copier.CopyTree(source);
    copier.RepointAll();
    return copy;
  }

 private:
  using Pair = std::pair<const Entity*, Entity*>;

  explicit ObjectCopier(bool inScene) : inScene_(inScene) {}

  std::unique_ptr<Object> CopyTree(const Object& source) {
    std::unique_ptr<Object> copy = CopyAlone(source);
    copy->components_.reserve(source.components_.size());
    for (Component* component : source.components_) CopyComponent(*component, *copy);
    copy->children_.reserve(source.children_.size());
    // The parent is set directly, not through Link, so no size is resolved and no handler runs on
    // a half-built tree.
    for (const Object* child : source.children_)
      copy->children_.emplace_back(CopyTree(*child).release())->parent_ = copy.get();
    return copy;
  }

  // The resolved size comes along, so a later Resolve can stop where it comes out the same. The
  // world matrix is left out and starts stale; tasks and activeInTree_ aren't copied either.
  std::unique_ptr<Object> CopyAlone(const Object& source) {
    std::unique_ptr<Object> copy(new Object(source.name_));
    copy->inScene_ = inScene_;
    copy->active_ = source.active_;
    copy->tag_ = source.tag_;
    copy->layer_ = source.layer_;
    copy->anchorMin_ = source.anchorMin_;
    copy->anchorMax_ = source.anchorMax_;
    copy->pivot_ = source.pivot_;
    copy->sizeDelta_ = source.sizeDelta_;
    copy->size_ = source.size_;
    copy->anchored_ = source.anchored_;
    copy->scale_ = source.scale_;
    copy->rotation_ = source.rotation_;
    copies_.emplace_back(&source, copy.get());
    return copy;
  }

  void CopyComponent(Component& source, Object& holder) {
    const ComponentType& type = source.GetType();
    Component& copy = holder.Add(type.Make());
    // Make builds the class that the source reports. A derived class that reports its base's type
    // would lose its own part, so it is refused.
    if (typeid(copy) != typeid(source))
      throw std::logic_error(TypeName(typeid(source)) + " can't be copied: it has no COMPONENT line");
    for (const ComponentField& field : type.Fields()) {
      field.type->assign(field.In(copy).address, field.In(source).address);
      if (MayPointInside(*field.type)) pointing_.push_back(field.In(copy));
    }
    copies_.emplace_back(&source, &copy);
  }

  // Keeps the second pass short: a list of numbers is never walked, while a list of object
  // references is. Resources are no part of the tree.
  static bool MayPointInside(const Type& type) {
    switch (type.kind) {
      case Kind::Reference: return type.reference->target != ReferenceType::Target::Resource;
      case Kind::Event:
      case Kind::Record: return true;
      case Kind::List:
      case Kind::Optional:
      case Kind::Map: return MayPointInside(type.element());
      default: return false;
    }
  }

  // Runs once the whole tree is copied, so a reference to a later sibling finds its copy too. The
  // sorting must come first, as CopyOf searches by halves.
  void RepointAll() {
    std::ranges::sort(copies_, {}, &Pair::first);
    for (Value field : pointing_) Repoint(field);
  }

  void Repoint(Value field) {
    const Type& type = *field.type;
    if (type.kind == Kind::Reference) {
      // A target outside the tree has no copy, so the reference keeps pointing at the original
      // target.
      if (Entity* copy = CopyOf(type.reference->get(field.address))) type.reference->set(field.address, copy);
    } else if (type.kind == Kind::Event) {
      for (Binding& binding : type.event(field.address).Bindings()) Repoint(ValueOf(binding.target));
    } else if (type.kind == Kind::Record) {
      type.describe(field.address, [&](std::string_view, Value inner) { Repoint(inner); });
    } else if (MayPointInside(type)) {
      type.each(field.address, [&](const void*, Value element) { Repoint(element); });
    }
  }

  Entity* CopyOf(const Entity* original) const {
    if (!original) return nullptr;
    const auto found = std::ranges::lower_bound(copies_, original, {}, &Pair::first);
    return found != copies_.end() && found->first == original ? found->second : nullptr;
  }

  const bool inScene_;
  std::vector<Pair> copies_;
  std::vector<Value> pointing_;
};

Ref<Object> Object::Clone(const Ref<Object>& parent) const {
  Object& copy = ObjectCopier::Copy(*this, parent);
  copy.Arrive();
  return &copy;
}

Ref<Object> Object::Clone(const Ref<Object>& parent, Vec3 position, Quat rotation) const {
  Object& copy = ObjectCopier::Copy(*this, parent);
  // Placed before Arrive, so that components already find it there when they wake.
  copy.SetPosition(position);
  copy.SetRotation(rotation);
  copy.Arrive();
  return &copy;
}

std::unique_ptr<Object> Object::CloneAsPrototype() const { return ObjectCopier::CopyUnlinked(*this, false); }

}  // namespace engine

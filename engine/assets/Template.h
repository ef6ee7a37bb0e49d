#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

/// A page, dialog, row or control as its XML file describes it, ready to be copied into the scene. docs/templates.md
/// tells how to write one. A field `Needed<Template> row` is filled by the attribute `row="Controls/Row"`.
class Template : public Resource {
 public:
  /// The template at this path under assets/, without the ending; built at the first call. A missing one is quietly
  /// none; a broken one is none too, and its faults are logged once, a line each.
  static Ref<Template> Load(std::string_view path);
  /// Builds one from text, uncached. A broken one throws, with a line for each fault.
  static Ref<Template> Parse(std::string_view xml, std::string_view path = "Text");

  /// Shows the root's `T` of each template in and below a folder, sorted by path, without building any. The component
  /// stands on no object, and only its flags, numbers, texts, enumerations and colours are filled in.
  template <class T>
  static void Survey(std::string_view folder, FunctionRef<void(const std::string& path, const T& component)> visit) {
    Survey(folder, T::StaticType(),
           [&](const std::string& path, const Component& found) { visit(path, static_cast<const T&>(found)); });
  }

  Template(std::string path, std::unique_ptr<Object> prototype)
      : path_(std::move(path)), prototype_(std::move(prototype)) {}

  const std::string& Path() const { return path_; }
  /// The root's name, to which copies add "(Clone)".
  const std::string& Name() const { return prototype_->Name(); }
  /// The tree that is copied. It lies outside the scene, and none of its components ever wakes.
  const Object& Prototype() const { return *prototype_; }
  /// The `T` on the prototype's root, or null.
  template <class T>
  const T* Get() const {
    return prototype_->GetPointer<T>();
  }

  /// A copy as last child of `parent`, or as a root of the scene. Its wakes and enables run inside the call.
  Ref<Object> Instantiate(const Ref<Object>& parent = {}) const { return prototype_->Clone(parent); }
  /// The same at a place in the world.
  Ref<Object> Instantiate(const Ref<Object>& parent, Vec3 position, Quat rotation) const {
    return prototype_->Clone(parent, position, rotation);
  }
  /// The `T` on a new copy's root. Throws, and copies nothing, when the root has none.
  template <class T>
  Ref<T> Instantiate(const Ref<Object>& parent = {}) const {
    if (!Get<T>()) ThrowMissing(typeid(T));
    return Instantiate(parent)->Get<T>();
  }
  template <class T>
  Ref<T> Instantiate(const Ref<Object>& parent, Vec3 position, Quat rotation) const {
    if (!Get<T>()) ThrowMissing(typeid(T));
    return Instantiate(parent, position, rotation)->Get<T>();
  }

 private:
  static void Survey(std::string_view folder, const ComponentType& type,
                     FunctionRef<void(const std::string& path, const Component& component)> visit);
  [[noreturn]] void ThrowMissing(const std::type_info& type) const;

  std::string path_;
  std::unique_ptr<Object> prototype_;
};

}  // namespace engine

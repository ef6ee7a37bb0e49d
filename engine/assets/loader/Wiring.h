#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

/// Joins the components of one template to what their fields name: objects, components and methods. What can't be
/// joined throws.
class Wiring {
 public:
  /// Lets an object be found by its name. Those inside a used template are never added: only a path reaches them.
  void AddNamed(Object& object) { named_[object.Name()].push_back(&object); }

  /// Fills a reference, or a list of them, that the file left out, from the objects below that bear the field's name.
  /// Tells whether it found any.
  bool BindByName(Component& owner, std::string_view name, Value field) const;
  /// Fills a reference with the component of its kind that stands beside the owner. Tells whether there is one.
  static bool BindOnOwnObject(Component& owner, Value field);
  /// Fills a reference from a path or a name; the empty text is none.
  void BindByPath(Component& owner, std::string_view path, Value field) const;
  /// Adds bindings "[path:]Component.Method [argument]", parted by semicolons; the empty text removes all.
  void BindEvent(Component& owner, std::string_view text, Value event) const;

 private:
  /// The objects of this name below `top`, the shallowest first.
  std::vector<Object*> NamedBelow(const Object& top, std::string_view name) const;
  Entity* FindByName(Component& owner, std::string_view name, const ReferenceType& reference) const;
  Object& Resolve(Object& start, std::string_view path) const;
  Binding ParseBinding(Component& owner, std::string_view text, const Type& event) const;

  std::unordered_map<std::string, std::vector<Object*>> named_;
};

/// The reference that a field of this type is or lists, or null.
const ReferenceType* ReferenceIn(const Type& type);

}  // namespace engine

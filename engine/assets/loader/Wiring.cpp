/*
 * Finds what the text of a field names and stores it there: an object, a component on it, or a
 * method with its argument. BindByName looks only below the owner's object, while paths and events
 * go through Resolve, which also climbs the parents and searches below each. Both rest on named_,
 * which NamedBelow narrows to one part of the tree, nearest first. The names must therefore be
 * added before anything is bound, and the objects must outlive the wiring's use, as it holds plain
 * pointers.
 */
#include "engine/assets/loader/Wiring.h"

#include <algorithm>

#include "engine/assets/XmlFile.h"

namespace engine {
namespace {

/// How many steps lead from `top` down to the object; 0 when it doesn't lie below.
int DepthBelow(const Object& top, const Object& object) {
  // A child gives 1, a grandchild 2. The top itself gives 0 too, so it doesn't count as below
  // itself.
  int depth = 0;
  for (const Object* step = &object; step; step = step->ParentPointer(), ++depth)
    if (step == &top) return depth;
  return 0;
}

/// The object itself or the component on it that the reference accepts, other than the one that asks.
Entity* TargetOn(Object& object, const ReferenceType& reference, const Component& asking) {
  if (reference.target == ReferenceType::Target::Object) return &object;
  // The asking component is passed over, or a field of its own kind would point back at its owner.
  // Of several that fit, the first on the object is taken.
  for (Component* component : object.ComponentPointers())
    if (component != &asking && reference.accepts(*component)) return component;
  return nullptr;
}

// Returned and not thrown, so that ParseBinding can choose between this and another fault in one
// throw.
std::invalid_argument Lacks(const Object& object, std::string_view kind) {
  return Fault("\"{0}\" has no {1}", object.Name(), kind);
}

Component* ComponentOn(const Object& object, const ComponentType& type) {
  for (Component* component : object.ComponentPointers())
    if (component->GetType().IsA(type)) return component;
  return nullptr;
}

/// On the object or above it; else the first below the nearest of those that has one below.
Component* NearestComponent(const Object& start, const ComponentType& type) {
  // The whole climb comes before any search downwards, so a component on the root is taken before
  // one on a direct child.
  for (const Object* object = &start; object; object = object->ParentPointer())
    if (Component* found = ComponentOn(*object, type)) return found;
  for (const Object* object = &start; object; object = object->ParentPointer())
    if (Object* holder = object->Search(Inactive::Include, [&](Object& below) { return ComponentOn(below, type); }))
      return ComponentOn(*holder, type);
  return nullptr;
}

/// Null where the method takes nothing, or the event's own value.
std::shared_ptr<void> FixedArgument(const Method& method, std::string_view text, const Type& event) {
  if (text.empty()) {
    // Types are compared by address: the event's value fits only if it has the very type of the
    // parameter.
    if (method.parameter && !(event.element && &event.element() == method.parameter))
      throw Fault("{0} takes an argument that the event doesn't bring: write one behind it", method.name);
    return nullptr;
  }
  if (!method.parameter) throw Fault("{0} takes no argument", method.name);
  // The type makes a value of its own kind, and the text is then parsed into it through the
  // untyped pointer.
  std::shared_ptr<void> argument = method.parameter->make();
  ParseAttribute({argument.get(), method.parameter}, text);
  return argument;
}

}  // namespace

const ReferenceType* ReferenceIn(const Type& type) {
  return type.kind == Kind::List ? type.element().reference : type.reference;
}

bool Wiring::BindByName(Component& owner, std::string_view name, Value field) const {
  // The field must be a reference or a list of them; for other types there is nothing to
  // dereference here.
  const ReferenceType& reference = *ReferenceIn(*field.type);
  if (field.type->kind == Kind::Reference) {
    Entity* target = FindByName(owner, name, reference);
    // Set even when nothing was found, so the field is then null.
    reference.set(field.address, target);
    return target;
  }
  // List entries are numbered from 0 and end at the first gap: with "slot 0", "slot 1" and "slot
  // 3", a field "slot" gets two. The search comes before the add, so a miss adds no empty entry.
  int count = 0;
  for (; Entity* target = FindByName(owner, Format("{0} {1}", name, count), reference); ++count)
    reference.set(field.type->add(field.address, nullptr).address, target);
  return count > 0;
}

bool Wiring::BindOnOwnObject(Component& owner, Value field) {
  const ReferenceType* reference = field.type->reference;
  // Fields that want an object, or are no reference, are left untouched. For the others the field
  // is set either way, to null when nothing fits.
  if (!reference || reference->target != ReferenceType::Target::Component) return false;
  Entity* target = TargetOn(owner.GetObject(), *reference, owner);
  reference->set(field.address, target);
  return target;
}

void Wiring::BindByPath(Component& owner, std::string_view path, Value field) const {
  const ReferenceType& reference = *field.type->reference;
  // Tested before the empty text, so that even clearing such a field from a file is a fault.
  if (reference.need == Need::Internal) throw Fault("a plain Ref is internal; declare it Needed or Optional");
  if (path.empty()) return reference.set(field.address, nullptr);
  Object& object = Resolve(owner.GetObject(), path);
  Entity* target = TargetOn(object, reference, owner);
  if (!target) throw Lacks(object, TypeName(reference.targetType));
  reference.set(field.address, target);
}

void Wiring::BindEvent(Component& owner, std::string_view text, Value event) const {
  std::vector<Binding>& bindings = event.type->event(event.address).Bindings();
  // Text that isn't empty adds to the bindings already there, such as those a used template
  // brought.
  if (text.empty()) bindings.clear();
  for (const std::string_view binding : Split(text, ';'))
    bindings.push_back(ParseBinding(owner, Trim(binding), *event.type));
}

std::vector<Object*> Wiring::NamedBelow(const Object& top, std::string_view name) const {
  const auto named = named_.find(std::string(name));
  if (named == named_.end()) return {};
  // Serves twice: as the filter, where 0 means not below, and as the sort key. The sort is stable,
  // so objects of equal depth stay in the order in which they were added.
  const auto depth = [&](const Object* object) { return DepthBelow(top, *object); };
  std::vector<Object*> below;
  std::ranges::copy_if(named->second, std::back_inserter(below), depth);
  std::ranges::stable_sort(below, {}, depth);
  return below;
}

Entity* Wiring::FindByName(Component& owner, std::string_view name, const ReferenceType& reference) const {
  const std::vector<Object*> candidates = NamedBelow(owner.GetObject(), name);
  // A nearer object without the wanted component is passed over for a deeper one that has it. It
  // throws only if the name exists but none fits; null means that no object below has the name.
  for (Object* candidate : candidates)
    if (Entity* target = TargetOn(*candidate, reference, owner)) return target;
  if (!candidates.empty()) throw Lacks(*candidates.front(), TypeName(reference.targetType));
  return nullptr;
}

Object& Wiring::Resolve(Object& start, std::string_view path) const {
  if (path == ".") return start;
  // A path that leads straight down from the start wins over any search by name.
  if (Object* found = start.Find(path).Get()) return *found;

  const size_t slash = path.find('/');
  const std::string_view name = path.substr(0, slash);
  // Each round widens the search to all below the next parent, so near relatives win. For
  // "panel/title" it seeks objects named "panel" and follows "title" from each; one that lacks it
  // is passed over.
  for (Object* top = &start; top; top = top->ParentPointer()) {
    std::vector<Object*> candidates = NamedBelow(*top, name);
    // NamedBelow leaves out the top itself, so it is added here, behind those below it.
    if (top->Name() == name) candidates.push_back(top);
    for (Object* candidate : candidates)
      if (Object* found = slash == path.npos ? candidate : candidate->Find(path.substr(slash + 1)).Get()) return *found;
  }
  throw Fault("there is no object \"{0}\"", path);
}

Binding Wiring::ParseBinding(Component& owner, std::string_view text, const Type& event) const {
  // A path may hold spaces and dots, an argument anything: the colon counts only if no method stands before it.
  const size_t colon = text.find(':');
  // In "Label.Method a:b" the text before the first dot is a component, so the colon belongs to
  // the argument. In "menu: Label.Method" it is "menu: Label", which is none, so "menu" is the
  // path.
  const bool hasPath = colon != text.npos && !ComponentType::Find(text.substr(0, text.find('.')));
  const std::string_view call = hasPath ? Trim(text.substr(colon + 1)) : text;
  const std::string_view head = call.substr(0, call.find(' '));
  const std::vector<std::string_view> names = Split(head, '.');
  if (names.size() != 2) throw Fault("expected Component.Method, found \"{0}\"", text);

  const ComponentType* type = ComponentType::Find(names[0]);
  if (!type) throw Fault("there is no component {0}", names[0]);
  Object& start = hasPath ? Resolve(owner.GetObject(), text.substr(0, colon)) : owner.GetObject();
  // A path pins the component to that one object; without a path the nearest around the owner will
  // do.
  Component* target = hasPath ? ComponentOn(start, *type) : NearestComponent(start, *type);
  if (!target) throw hasPath ? Lacks(start, names[0]) : Fault("this template has no {0}", names[0]);
  // Asked of the component found, whose type may derive from the one written.
  const Method* method = target->GetType().FindMethod(names[1]);
  if (!method) throw Fault("{0} describes no method {1}", names[0], names[1]);
  // What follows the head is the argument; it is empty when there is none, and FixedArgument then
  // decides whether that will do.
  return {target, method, FixedArgument(*method, Trim(call.substr(head.size())), event)};
}

}  // namespace engine

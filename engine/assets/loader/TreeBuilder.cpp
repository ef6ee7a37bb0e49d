/*
 * Turns the elements of a template file into a tree of objects with components, in two passes. The
 * first walks the elements, makes objects and components, hands names to the Wiring, and gathers
 * for each component a Mention with all that the file says of it. The second gives each Mention to
 * a FieldReader, by which time whatever a field may name exists. Faults are gathered by the
 * XmlFile and thrown together after a pass, so the second starts only from a whole tree.
 */
#include "engine/assets/loader/TreeBuilder.h"

#include <algorithm>
#include <cctype>

#include "engine/assets/Styles.h"
#include "engine/assets/Template.h"
#include "engine/assets/XmlFile.h"
#include "engine/assets/loader/FieldReader.h"
#include "engine/assets/loader/Placement.h"
#include "engine/assets/loader/Repeat.h"
#include "engine/assets/loader/Wiring.h"
#include "engine/draw/Model.h"

namespace engine {
namespace {

bool IsObjectElement(std::string_view name) {
  return name == "object" || name == "text" || name == "image" || name == "use" || name == "model";
}

// Taking it off matters: whatever is still on the element when ApplyAttributes runs is sought
// among the fields of components. It throws when the attribute is absent, so callers test for
// optional ones first.
XmlAttribute TakeAttribute(XmlElement& element, std::string_view name) {
  const auto found = std::ranges::find(element.attributes, name, &XmlAttribute::name);
  if (found == element.attributes.end()) throw Fault("it needs a {0}", name);
  XmlAttribute taken = std::move(*found);
  element.attributes.erase(found);
  return taken;
}

const ComponentType& TypeNamed(std::string_view name) {
  const ComponentType* type = ComponentType::Find(name);
  if (!type) throw Fault("there is no component {0}", name);
  return *type;
}

/// The one among an object's components that has a field.
Component& OwnerOfField(const std::vector<Component*>& components, std::string_view field) {
  // A sole component is taken unasked, so whether it has the field is not settled here. With
  // several, exactly one must have it.
  if (components.size() == 1) return *components.front();
  Component* owner = nullptr;
  for (Component* component : components) {
    if (!component->GetType().FindField(field)) continue;
    if (owner)
      throw Fault("both {0} and {1} have this field; write it on the element of one", owner->GetType().Name(),
                  component->GetType().Name());
    owner = component;
  }
  if (!owner) throw Fault("the object has no such field");
  return *owner;
}

/// First all objects and components are made, and only then are fields read: they may name anything in the file.
class TreeBuilder {
 public:
  explicit TreeBuilder(XmlFile& file) : file_(file) {}

  std::unique_ptr<Object> Build(std::string_view name) {
    ExpandRepeats(file_);
    XmlElement& element = file_.Root();
    // The name from outside becomes an attribute, so the root is named and added to the wiring
    // like any other object.
    if (!element.Find("name")) element.attributes.push_back({"name", std::string(name), element.line});
    file_.Try(element, [&] { AddObject(nullptr, element); });
    // Fields that name what couldn't be made would only repeat the fault.
    file_.ThrowIfBroken();

    for (const Mention& mention : mentions_) ReadFields(mention);
    file_.ThrowIfBroken();
    return std::move(root_);
  }

 private:
  /// All that the file says of one component.
  struct Mention {
    // Not owned: it lives in the tree under root_.
    Component* component;
    // The first is made by MentionOf and holds attributes from object elements; the component's
    // own elements follow in file order.
    std::vector<XmlElement> elements;
    /// Made by this file, not by a used one.
    bool isOwn = false;
  };

  void AddObject(Object* parent, XmlElement& element) {
    if (!IsObjectElement(element.name)) throw Fault("unknown element");
    // Asked now, because ApplyAttributes takes the name off the element. AddNamed waits until
    // after that, since it files the object under the name it then has.
    const bool isNamed = element.name == "use" || element.name == "model" || element.Find("name");
    Object* object = MakeObject(parent, element);
    if (!object) return;
    // Comes before the element's attributes, so that a layer written there wins over the parent's.
    if (parent && object->Layer() == 0) MoveToLayer(*object, parent->Layer());
    // These components must be there before ApplyAttributes, which looks for the owner of each
    // field among them.
    if (element.name == "text") AddComponent(*object, TypeNamed("Label"), element.line);
    if (element.name == "image") AddComponent(*object, TypeNamed("Image"), element.line);

    ApplyAttributes(*object, element);
    if (isNamed) wiring_.AddNamed(*object);
    AddChildren(*object, element);
  }

  Object* MakeObject(Object* parent, XmlElement& element) {
    if (element.name == "use") return CopyTemplate(parent, element);
    if (element.name == "model") return CopyModel(parent, element);
    return Create(parent, element.name);
  }

  Object* Create(Object* parent, const std::string& name) {
    // Without a parent it is the root of the file, which root_ holds until Build hands it over.
    if (parent) return Object::Create(name, parent).Get();
    root_ = Object::CreatePrototype(name);
    return root_.get();
  }

  /// Null, and reported, when there is no such template.
  Object* CopyTemplate(Object* parent, XmlElement& element) {
    const XmlAttribute path = TakeAttribute(element, "template");
    Ref<Template> used;
    // The fault is caught here and laid to the path; `used` then stays null and AddObject skips
    // the element with its children.
    file_.Try(path, [&] {
      used = Template::Load(path.value);
      if (!used) throw Fault("the Template \"{0}\" is missing or broken", path.value);
    });
    if (!used) return nullptr;
    Object* copy = Copy(parent, used->Prototype());
    bool isOpen = false;
    if (element.Find("open")) ParseAttribute(ValueOf(isOpen), TakeAttribute(element, "open").value);
    // Opening lets the rest of the file find the objects inside by name. The copy itself is left
    // out, as AddObject adds it once its final name is set.
    if (isOpen) AdoptNamesBelow(*copy);
    return copy;
  }

  void AdoptNamesBelow(const Object& object) {
    for (Object* child : object.ChildPointers()) {
      wiring_.AddNamed(*child);
      AdoptNamesBelow(*child);
    }
  }

  /// A model that can't be loaded has said so itself, and leaves a bare object: the page goes on without it.
  Object* CopyModel(Object* parent, XmlElement& element) {
    const std::string path = TakeAttribute(element, "file").value;
    if (const Ref<Model> model = Model::Load(path)) return Copy(parent, model->Prototype());
    // "props/tree.glb" gives "tree.glb". Without a slash, rfind gives npos, and adding 1 wraps it
    // to 0, so the whole path is the name.
    Object* bare = Create(parent, path.substr(path.rfind('/') + 1));
    // ChangeInside looks for this mark, to pass over changes to parts that only the real model
    // would have.
    Object::Create("missing", bare)->Add<MissingModel>();
    return bare;
  }

  Object* Copy(Object* parent, const Object& prototype) {
    if (!parent) root_ = prototype.CloneAsPrototype();
    Object* copy = parent ? prototype.Clone(parent).Get() : root_.get();
    copy->SetName(prototype.Name());
    return copy;
  }

  /// Those that don't speak of the object itself are fields of the components that it has so far.
  void ApplyAttributes(Object& object, XmlElement& element) {
    Styles::Expand(element, file_);
    // Placement goes before the loop, as it takes its attributes off; what is left must be a
    // component's field.
    ApplyPlacement(object, element, file_);
    for (const XmlAttribute& attribute : element.attributes)
      file_.Try(attribute, [&] {
        Mention& mention = MentionOf(OwnerOfField(object.ComponentPointers(), attribute.name), element.line);
        mention.elements.front().attributes.push_back(attribute);
      });
  }

  void AddChildren(Object& object, XmlElement& element) {
    // Each component that is here already can be claimed by one child element. In a text element
    // the first Label child speaks of the Label it came with, and a second adds another.
    std::vector<Component*> unclaimed = object.ComponentPointers();
    for (XmlElement& child : element.children)
      file_.Try(child, [&] {
        // A capital is enough, so a misspelt component is reported as a missing component and not
        // as an unknown element.
        if (std::isupper(static_cast<unsigned char>(child.name.front())) || ComponentType::Find(child.name))
          return NoteComponent(object, child, unclaimed);
        if (child.name == "set") return ChangeInside(object, child);
        AddObject(&object, child);
      });
  }

  void ChangeInside(Object& holder, XmlElement& element) {
    const XmlAttribute path = TakeAttribute(element, "path");
    Ref<Object> target = holder.Find(path.value);
    if (!target) target = holder.FindBelow(path.value);
    // Below a model that failed to load, a path that leads nowhere is no fault of this file.
    if (!target && holder.GetBelow<MissingModel>(Inactive::Include)) return;
    if (!target) return file_.Report(path, Format("there is no object \"{0}\"", path.value));
    // Must be asked before ApplyAttributes takes the name off.
    const bool isRenamed = element.Find("name");
    ApplyAttributes(*target, element);
    if (isRenamed) wiring_.AddNamed(*target);
    AddChildren(*target, element);
  }

  /// A component's element speaks of one that the object brought along, or else adds one.
  void NoteComponent(Object& object, XmlElement& element, std::vector<Component*>& unclaimed) {
    const ComponentType& type = TypeNamed(element.name);
    // IsA lets an element named after a base type claim a component of a derived one.
    const auto brought = std::ranges::find_if(unclaimed, [&](Component* other) { return other->GetType().IsA(type); });
    Mention& mention =
        brought == unclaimed.end() ? AddComponent(object, type, element.line) : MentionOf(**brought, element.line);
    std::erase(unclaimed, mention.component);
    // Where the component has a field called style, the attribute belongs to that field and is
    // left alone.
    if (!mention.component->GetType().FindField("style")) Styles::Expand(element, file_);
    // The element is moved away, so nothing may read it from here on.
    mention.elements.push_back(std::move(element));
  }

  Mention& AddComponent(Object& object, const ComponentType& type, int line) {
    if (!type.CanBeMade()) throw Fault("{0} is only a base of other components", type.Name());
    Mention& mention = MentionOf(object.Add(type.Make()), line);
    mention.isOwn = true;
    return mention;
  }

  /// Its first element gathers the fields that stand on the object's own element.
  Mention& MentionOf(Component& component, int line) {
    // The size is the index that a new mention will get; for a known component emplace changes
    // nothing and the old index is used. Indexes are kept, not pointers, because the vector moves
    // its mentions as it grows. For the same reason the returned reference holds only until the
    // next new mention.
    const auto [entry, isNew] = mentionIndexes_.emplace(&component, mentions_.size());
    if (isNew) mentions_.push_back({&component, {{.line = line}}});
    return mentions_[entry->second];
  }

  // Attributes from object elements are read first, then the component's own elements. The binding
  // of the rest comes last, when it is known which fields were written.
  void ReadFields(const Mention& mention) {
    FieldReader reader(*mention.component, wiring_, file_);
    for (const XmlElement& element : mention.elements) reader.Read(element);
    reader.BindTheRest(mention.elements.front().line, mention.isOwn);
  }

  XmlFile& file_;
  std::unique_ptr<Object> root_;
  Wiring wiring_;
  std::vector<Mention> mentions_;
  std::unordered_map<const Component*, size_t> mentionIndexes_;
};

}  // namespace

std::unique_ptr<Object> BuildPrototype(XmlFile& file, std::string_view name) { return TreeBuilder(file).Build(name); }

}  // namespace engine

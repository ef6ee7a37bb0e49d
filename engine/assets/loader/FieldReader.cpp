/*
 * Fills the fields of one component in two steps. Read takes what elements spell out and notes in
 * `given_` the references among it; BindTheRest then looks up by name those that are neither noted
 * nor filled. So every element that speaks of the component has to be read before the rest is
 * bound. Faults go to the XmlFile, mostly by exceptions caught around a single attribute, child or
 * item, so that its neighbours are still read.
 */
#include "engine/assets/loader/FieldReader.h"

#include <algorithm>

#include "engine/assets/loader/Wiring.h"

namespace engine {
namespace {

using Target = ReferenceType::Target;

/// Whether a reference, or a list of them, holds none.
bool IsEmpty(Value field) {
  if (field.type->kind == Kind::Reference) return !field.type->reference->get(field.address);
  bool empty = true;
  // One entry is enough, even if that entry refers to nothing.
  field.type->each(field.address, [&](const void*, Value) { empty = false; });
  return empty;
}

/// Whether an element can spell it out in attributes or children of its own.
bool IsCompound(const Type& type) {
  // An optional is judged by what it holds.
  if (type.kind == Kind::Optional) return IsCompound(type.element());
  return type.kind == Kind::Record || type.kind == Kind::List || type.kind == Kind::Map;
}

std::string DescribeMissing(std::string_view name, const Type& type) {
  const ReferenceType& reference = *ReferenceIn(type);
  const std::string kind = TypeName(reference.targetType);
  if (reference.target == Target::Resource) return Format("needs the path of a {0}", kind);
  // For a list the message names its first object: a field `rows` is missing "rows 0".
  return Format("found no {0} named \"{1}{2}\" below", kind, name, type.kind == Kind::List ? " 0" : "");
}

}  // namespace

FieldReader::FieldReader(Component& component, const Wiring& wiring, XmlFile& file)
    : component_(component), wiring_(wiring), file_(file) {
  const std::vector<ComponentField>& described = component.GetType().Fields();
  fields_.reserve(described.size());
  // The addresses taken here are used by both steps, so the component must stay where it is as
  // long as the reader is in use.
  for (const ComponentField& field : described) fields_.push_back({field.name, field.In(component)});
}

void FieldReader::Read(const XmlElement& element) { ReadFields(fields_, element, component_.GetType().Name()); }

void FieldReader::BindTheRest(int line, bool checkNeeded) {
  for (const Field& field : fields_) Bind(field, line, checkNeeded);
}

FieldReader::Fields FieldReader::FieldsOf(Value record) {
  Fields fields;
  record.type->describe(record.address, [&](std::string_view name, Value value) { fields.push_back({name, value}); });
  return fields;
}

void FieldReader::ReadFields(const Fields& fields, const XmlElement& element, std::string_view ownerName) {
  const auto find = [&](std::string_view name) {
    // From the back, since a derived class hides its base's.
    const auto found = std::ranges::find(fields.rbegin(), fields.rend(), name, &Field::name);
    if (found == fields.rend()) throw Fault("{0} has no such field", ownerName);
    // Noted before the value is read. When reading it fails, Bind still leaves the field alone and
    // doesn't report it a second time as missing.
    if (ReferenceIn(*found->value.type)) given_.push_back(found->value.address);
    return found->value;
  };
  // The lookup runs inside Try as well, so an unknown name is reported at its own attribute or
  // child.
  for (const XmlAttribute& attribute : element.attributes)
    file_.Try(attribute, [&] { ReadText(find(attribute.name), attribute.value); });
  for (const XmlElement& child : element.children) file_.Try(child, [&] { ReadElement(find(child.name), child); });
}

void FieldReader::ReadText(Value value, std::string_view text) {
  const Type& type = *value.type;
  const ReferenceType* reference = ReferenceIn(type);
  if (type.kind == Kind::Event) return wiring_.BindEvent(component_, text, value);
  if (!reference) return ParseAttribute(value, text);
  if (type.kind == Kind::List) {
    type.clear(value.address);
    // "Controls/Row, Controls/Head" becomes two entries, each read as a single reference; Trim
    // removes the space after the comma.
    for (const std::string_view path : Split(text, ',')) ReadText(type.add(value.address, nullptr), Trim(path));
    return;
  }
  if (text.empty() && reference->need == Need::Needed) throw Fault("it is needed, so it can't be empty");
  if (reference->target != Target::Resource) return wiring_.BindByPath(component_, text, value);
  if (text.empty()) return reference->set(value.address, nullptr);
  if (!reference->load || !reference->load(value.address, text))
    throw Fault("the {0} \"{1}\" is missing or broken", TypeName(reference->targetType), text);
}

void FieldReader::ReadElement(Value value, const XmlElement& element) {
  if (!IsCompound(*value.type)) throw Fault("this field is written as an attribute");
  // A record is filled in place and keeps the fields that the element doesn't mention, whereas a
  // list or map is cleared first.
  if (value.type->kind == Kind::Record) return ReadFields(FieldsOf(value), element, "<" + element.name + ">");
  if (value.type->kind != Kind::Optional) return ReadItems(value, element);
  const Value held = value.type->add(value.address, nullptr);
  ReadElement(held, element);
  // Bind enters plain records only, not what an optional holds, so the needed fields are checked
  // here.
  CheckNeeded(held, element);
}

void FieldReader::ReadItems(Value container, const XmlElement& element) {
  if (!element.attributes.empty()) throw Fault("a list holds <item> elements, and has no attributes itself");
  container.type->clear(container.address);
  for (const XmlElement& item : element.children) file_.Try(item, [&] { ReadItem(container, item); });
}

// Takes a copy, because the key is removed from it before the other attributes are read as fields.
void FieldReader::ReadItem(Value container, XmlElement item) {
  if (item.name != "item") throw Fault("expected <item>");
  std::shared_ptr<void> key;
  if (container.type->kind == Kind::Map) {
    if (!item.Find("key")) throw Fault("it needs a key");
    // The key is parsed before anything is added, so a bad one leaves no entry behind. For a list
    // it stays null.
    key = container.type->key().make();
    ParseAttribute({key.get(), &container.type->key()}, item.Find("key")->value);
    std::erase_if(item.attributes, [](const XmlAttribute& attribute) { return attribute.name == "key"; });
  }

  const Value added = container.type->add(container.address, key.get());
  if (added.type->kind == Kind::Record || !item.children.empty()) {
    ReadElement(added, item);
    CheckNeeded(added, item);
  } else {
    // A plain value is read as if it were a record with the one field `value`: <item value="3"/>
    // sets the entry to 3, and any other attribute is reported as unknown.
    ReadFields({{"value", added}}, item, "<item>");
  }
}

void FieldReader::Bind(const Field& field, int line, bool checkNeeded) {
  const Type& type = *field.value.type;
  if (type.kind == Kind::Record) {
    // Fields of a nested record are looked up by their own name, without that of the record.
    for (const Field& inner : FieldsOf(field.value)) Bind(inner, line, checkNeeded);
    return;
  }
  const ReferenceType* reference = ReferenceIn(type);
  if (!reference || reference->need == Need::Internal) return;
  // A reference may be filled without being in `given_`, and what it holds is then kept.
  if (std::ranges::count(given_, field.value.address) > 0 || !IsEmpty(field.value)) return;

  const bool needed = checkNeeded && reference->need == Need::Needed;
  // Only std::invalid_argument, the type that Fault makes, becomes a report. Other exceptions go
  // on to the caller.
  try {
    if (reference->target != Target::Resource && wiring_.BindByName(component_, field.name, field.value)) return;
    // The component's own object is tried last, and only for a needed reference. One that isn't
    // needed stays empty without a report.
    if (needed && !Wiring::BindOnOwnObject(component_, field.value))
      throw Fault("{0}", DescribeMissing(field.name, type));
  } catch (const std::invalid_argument& fault) {
    file_.Report(line, Format("{0}.{1}", component_.GetType().Name(), field.name), fault.what());
  }
}

/// Items aren't bound by name, since all would find the same object.
void FieldReader::CheckNeeded(Value record, const XmlElement& element) {
  if (record.type->kind != Kind::Record) return;
  for (const Field& field : FieldsOf(record)) {
    const ReferenceType* reference = field.value.type->reference;
    // Asks whether the attribute was written, not whether it worked, so a faulty value isn't
    // reported as missing too.
    if (reference && reference->need == Need::Needed && !element.Find(field.name))
      file_.Report(element.line, field.name, Format("<{0}> needs it", element.name));
  }
}

}  // namespace engine

/*
 * Builds templates from XML, either cached by path or straight from a text, and surveys a folder
 * by reading just the plain fields of root components. Load and the survey keep the paths being
 * read on a stack per app, so that a template which leads back to itself throws instead of
 * recursing without end. The survey follows the root's `template` attribute first, then lets the
 * using file's values overwrite what came from there.
 */
#include "engine/assets/Template.h"

#include <algorithm>

#include "engine/assets/XmlFile.h"
#include "engine/assets/loader/TreeBuilder.h"
#include "engine/assets/loader/Wiring.h"
#include "engine/core/App.h"

namespace engine {
namespace {

/// Marks a template as being read for as long as it lives, and throws when that one is being read already.
class Reading {
 public:
  explicit Reading(std::string_view path) {
    // The chain starts at the earlier use: with X, A and B on the stack, reading A again gives "A
    // uses itself: A > B > A".
    const auto first = std::ranges::find(paths_, path);
    if (first != paths_.end()) throw Fault("{0} uses itself: {1} > {0}", path, Join({first, paths_.end()}, " > "));
    paths_.emplace_back(path);
  }
  Reading(const Reading&) = delete;
  // Takes off the last path unseen, so these objects must end in the reverse order of their
  // making, as locals do. A constructor that throws has pushed nothing, and no destructor runs for
  // it.
  ~Reading() { paths_.pop_back(); }

 private:
  struct Stack {
    std::vector<std::string> paths;
  };

  std::vector<std::string>& paths_ = PerApp<Stack>().paths;
};

Ref<Template> Build(XmlFile& file, std::string_view path) {
  // "Controls/Row" names the root "Row". Without a slash, rfind gives npos, which wraps to 0 when
  // 1 is added, so the whole path is the name.
  return Make<Template>(std::string(path), BuildPrototype(file, path.substr(path.rfind('/') + 1)));
}

/// Unknown fields are left for the full load to report.
void ReadPlainFields(Component& component, const XmlElement& element, XmlFile& file) {
  for (const XmlAttribute& attribute : element.attributes) {
    const ComponentField* field = component.GetType().FindField(attribute.name);
    if (!field || field->type->kind == Kind::Event || ReferenceIn(*field->type)) continue;
    file.Try(attribute, [&] { ParseAttribute(field->In(component), attribute.value); });
  }
}

std::unique_ptr<Component> ReadRootComponent(const std::string& path, const ComponentType& type) {
  const Reading reading(path);
  std::unique_ptr<Component> component;
  const bool isSound = XmlFile::Read(path + ".xml", [&](XmlFile& file) {
    const XmlElement& root = file.Root();
    if (const XmlAttribute* used = root.Find("template"))
      file.Try(*used, [&] { component = ReadRootComponent(used->value, type); });
    if (component) ReadPlainFields(*component, root, file);

    for (const XmlElement& child : root.children) {
      const ComponentType* named = ComponentType::Find(child.name);
      if (!component && named && named->IsA(type) && named->CanBeMade()) component = named->Make();
      // An element may also name a base class of the component. The first one that fits ends the
      // search.
      if (component && named && component->GetType().IsA(*named)) return ReadPlainFields(*component, child, file);
    }
  });
  // Reading goes on past faults, so a half-filled component can exist here; it is dropped with the
  // file.
  return isSound ? std::move(component) : nullptr;
}

}  // namespace

Ref<Template> Template::Load(std::string_view path) {
  // Set before the cache is asked, so a cycle throws here.
  const Reading reading(path);
  return XmlFile::Load<Template>(path, [&](XmlFile& file) { return Build(file, path); });
}

Ref<Template> Template::Parse(std::string_view xml, std::string_view path) {
  XmlFile file(std::string(path) + ".xml", std::string(xml));
  return Build(file, path);
}

void Template::Survey(std::string_view folder, const ComponentType& type,
                      FunctionRef<void(const std::string& path, const Component& component)> visit) {
  for (const std::string& path : Assets::List(folder, ".xml", true))
    if (const std::unique_ptr<Component> component = ReadRootComponent(path, type)) visit(path, *component);
}

void Template::ThrowMissing(const std::type_info& type) const {
  throw std::logic_error(Format("The template {0} has no {1} on its root", path_, TypeName(type)));
}

}  // namespace engine

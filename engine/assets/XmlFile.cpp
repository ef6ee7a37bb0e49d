/*
 * Turns XML text into a tree of elements and gathers faults as lines, which are thrown together as
 * one BrokenAsset. The constructor parses, and throws when that alone found faults. Later readers
 * report into the same list, which Read checks again when they are done and then logs. The tree
 * owns copies of its strings, so the parser and its buffer needn't outlive the constructor. The
 * free functions turn attribute texts into values; what they throw becomes a report when they run
 * inside Try.
 */
#include "engine/assets/XmlFile.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/assets/Styles.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

// Bounds the recursion of Convert, and with it the depth of the tree that later readers walk. The
// root has depth 0, so an element at depth 200 is kept and its children are reported.
constexpr int kDeepestNesting = 200;

/// Parses a text where it lies, so that the address of each name tells its line.
class Parser {
 public:
  Parser(XmlFile& file, std::string text) : file_(file), text_(std::move(text)) {
    // Must run before the parse, which writes into the buffer and may change its line ends.
    for (size_t at = text_.find('\n'); at != std::string::npos; at = text_.find('\n', at + 1)) lineEnds_.push_back(at);
  }

  XmlElement Parse() {
    const pugi::xml_parse_result result =
        document_.load_buffer_inplace(text_.data(), text_.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) {
      file_.Report(LineOf(text_.data() + result.offset), "malformed XML", result.description());
      // The empty element is never seen by a reader, since the constructor of XmlFile throws on
      // the fault just reported.
      return {};
    }
    const pugi::xml_node root = document_.document_element();
    if (const pugi::xml_node second = root.next_sibling())
      file_.Report(LineOf(second), "malformed XML", "a file has only one root element");
    return Convert(root, 0);
  }

 private:
  int LineOf(const char* address) const {
    const size_t offset = address - text_.data();
    return 1 + static_cast<int>(std::ranges::lower_bound(lineEnds_, offset) - lineEnds_.begin());
  }

  int LineOf(pugi::xml_node node) const { return LineOf(text_.data() + node.offset_debug()); }

  XmlElement Convert(pugi::xml_node node, int depth) {
    XmlElement element{node.name(), LineOf(node)};
    for (const pugi::xml_attribute attribute : node.attributes()) {
      XmlAttribute converted{attribute.name(), attribute.value(), LineOf(attribute.name())};
      if (element.Find(converted.name)) file_.Report(converted, "given twice");
      element.attributes.push_back(std::move(converted));
    }
    for (const pugi::xml_node child : node.children()) {
      // The default flags drop comments and blank text, so an indented file doesn't get here.
      if (child.type() != pugi::node_element)
        file_.Report(element, "text between elements means nothing here; values are attributes");
      else if (depth == kDeepestNesting)
        file_.Report(element, "nested too deeply");
      else
        element.children.push_back(Convert(child, depth + 1));
    }
    return element;
  }

  XmlFile& file_;
  std::string text_;
  std::vector<size_t> lineEnds_;
  pugi::xml_document document_;
};

}  // namespace

const XmlAttribute* XmlElement::Find(std::string_view attribute) const {
  const auto found = std::ranges::find(attributes, attribute, &XmlAttribute::name);
  return found == attributes.end() ? nullptr : &*found;
}

XmlFile::XmlFile(std::string name, std::string text) : name_(std::move(name)) {
  // Done in the body because the parser calls Report, which needs `faults_`, a member that is
  // built after `root_`.
  root_ = Parser(*this, std::move(text)).Parse();
  ThrowIfBroken();
}

bool XmlFile::Read(const std::string& name, FunctionRef<void(XmlFile&)> read) {
  std::optional<std::string> text = Assets::Read(name);
  // A missing file logs nothing; the caller learns of it by the result alone.
  if (!text) return false;
  try {
    XmlFile file(name, std::move(*text));
    read(file);
    // Faults that `read` only reported haven't thrown yet. Without this check such a file would
    // count as sound.
    file.ThrowIfBroken();
    return true;
  } catch (const BrokenAsset& broken) {
    for (const std::string_view line : Split(broken.what(), '\n')) Log::Error(std::string(line));
    return false;
  }
}

XmlElement& XmlFile::Root(std::string_view expectedName) {
  if (root_.name != expectedName) {
    Report(root_, Format("expected <{0}>", expectedName));
    ThrowIfBroken();
  }
  return root_;
}

void XmlFile::Report(int line, std::string_view subject, std::string_view fault) {
  std::string text = Format("{0}:{1}: {2}: {3}", name_, line, subject, fault);
  // Keeps each fault on one line, since Read splits the joined text at line breaks to log it.
  std::ranges::replace(text, '\n', ' ');
  // What is repeated would otherwise be reported for every row.
  if (std::ranges::find(faults_, text) == faults_.end()) faults_.push_back(std::move(text));
}

void XmlFile::Report(const XmlElement& element, std::string_view fault) {
  Report(element.line, "<" + element.name + ">", fault);
}

void XmlFile::ThrowIfBroken() const {
  if (!faults_.empty()) throw BrokenAsset(Join(faults_, "\n"));
}

void XmlFile::ReadAttributes(const XmlElement& element, Value record,
                             std::initializer_list<std::string_view> required) {
  for (const XmlAttribute& attribute : element.attributes) {
    bool known = false;
    record.type->describe(record.address, [&](std::string_view name, Value field) {
      if (name != attribute.name) return;
      // Set before the value is parsed, so a bad value is reported as such and not as an unknown
      // field too.
      known = true;
      Try(attribute, [&] { ParseAttribute(field, attribute.value); });
    });
    if (!known) Report(attribute, Format("<{0}> has no such field", element.name));
  }
  for (const std::string_view name : required)
    if (!element.Find(name)) Report(element.line, name, Format("<{0}> needs it", element.name));
}

void ParseAttribute(Value value, std::string_view text) {
  const Type& type = *value.type;
  const bool holdsColors =
      (type.kind == Kind::List || type.kind == Kind::Optional) && &type.element() == &TypeOf<Color>();
  if (&type == &TypeOf<Color>()) {
    value.As<Color>() = Styles::Color(text);
  } else if (holdsColors) {
    // The text replaces what the field held instead of adding to it. "red,blue" then adds two
    // entries, each parsed by a call of its own.
    type.clear(value.address);
    for (const std::string_view color : Split(text, ',')) ParseAttribute(type.add(value.address, nullptr), color);
  } else {
    ParseInto(value, text);
  }
}

std::vector<float> ParseNumbers(std::string_view text, std::initializer_list<std::size_t> counts,
                                std::string_view expected) {
  const std::vector<std::string_view> words = Words(text);
  std::vector<float> numbers;
  for (const std::string_view word : words)
    if (const std::optional<double> number = ParseNumber(word)) numbers.push_back(static_cast<float>(*number));
  // A word that is no number is left out above, so the sizes differ: "1 x" has two words but one
  // number, and throws even where one number would do.
  if (numbers.size() != words.size() || std::ranges::count(counts, numbers.size()) == 0)
    throw Fault("expected {0}, found \"{1}\"", expected, text);
  return numbers;
}

}  // namespace engine

#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Reflection.h"
#include "engine/core/Text.h"

namespace engine {

struct XmlAttribute {
  std::string name;
  std::string value;
  int line = 0;
};

struct XmlElement {
  std::string name;
  int line = 0;
  std::vector<XmlAttribute> attributes;
  std::vector<XmlElement> children;

  /// Null when it has none of this name.
  const XmlAttribute* Find(std::string_view attribute) const;
};

/// What is wrong with an asset file: a line "file:line: subject: what" for each fault.
struct BrokenAsset : std::runtime_error {
  using std::runtime_error::runtime_error;
};

/// An asset written in XML, and the faults that its reader finds. Reading goes on past a fault, so that the author
/// learns of all of them at once.
class XmlFile {
 public:
  /// `name` is what faults call the file. Throws BrokenAsset when the text is malformed.
  XmlFile(std::string name, std::string text);

  /// Hands the asset of this name to `read`, if there is one. Faults are logged, a line each. Tells whether the file
  /// was there and sound.
  static bool Read(const std::string& name, FunctionRef<void(XmlFile&)> read);
  /// The cached resource that `build` makes of the file `path` + ".xml"; none when that is missing or broken.
  template <class T>
  static Ref<T> Load(std::string_view path, FunctionRef<Ref<T>(XmlFile&)> build) {
    return Assets::Cached<T>(path, [&] {
      Ref<T> built;
      return Read(std::string(path) + ".xml", [&](XmlFile& file) { built = build(file); }) ? built : Ref<T>();
    });
  }

  XmlElement& Root() { return root_; }
  /// Throws BrokenAsset when the root is called otherwise.
  XmlElement& Root(std::string_view expectedName);

  void Report(int line, std::string_view subject, std::string_view fault);
  void Report(const XmlAttribute& attribute, std::string_view fault) { Report(attribute.line, attribute.name, fault); }
  void Report(const XmlElement& element, std::string_view fault);
  /// Reports what `step` throws as a fault of the attribute or element, and tells whether it ran to its end.
  template <class Part>
  bool Try(const Part& part, FunctionRef<void()> step) {
    try {
      step();
      return true;
    } catch (const std::exception& failure) {
      Report(part, failure.what());
      return false;
    }
  }
  void ThrowIfBroken() const;

  /// Fills a described record from an element's attributes. Reports those it doesn't know, and `required` ones that
  /// are left out.
  template <class Record>
  Record Attributes(const XmlElement& element, std::initializer_list<std::string_view> required = {}) {
    Record record;
    ReadAttributes(element, ValueOf(record), required);
    return record;
  }

 private:
  void ReadAttributes(const XmlElement& element, Value record, std::initializer_list<std::string_view> required);

  std::string name_;
  XmlElement root_;
  std::vector<std::string> faults_;
};

/// `ParseInto`, but colours may be named as in the colour table.
void ParseAttribute(Value value, std::string_view text);

/// The numbers between white space. Throws, saying what was `expected`, when there are others than `counts` of them.
std::vector<float> ParseNumbers(std::string_view text, std::initializer_list<std::size_t> counts,
                                std::string_view expected);

/// A failure whose message is put together as by `Format`.
template <class... Arguments>
std::invalid_argument Fault(std::string_view pattern, const Arguments&... arguments) {
  return std::invalid_argument(Format(pattern, arguments...));
}

}  // namespace engine

/*
 * Turns text from asset files into typed values, and C++ type names into short readable ones.
 * ParseInto switches on the kind in a value's Type and hands over to a parser that writes through
 * the value's address. For optionals and lists it first adds an element and then calls itself on
 * that. The parsers here refuse bad text with std::invalid_argument.
 */
#include "engine/core/Reflection.h"

#include <cxxabi.h>

#include <cstdlib>
#include <limits>
#include <stdexcept>
#include <utility>

#include "engine/core/Text.h"

namespace engine {

template const Type& TypeOf<bool>();
template const Type& TypeOf<std::int32_t>();
template const Type& TypeOf<std::int64_t>();
template const Type& TypeOf<float>();
template const Type& TypeOf<std::string>();
template const Type& TypeOf<std::optional<bool>>();
template const Type& TypeOf<std::optional<std::int32_t>>();
template const Type& TypeOf<std::optional<std::int64_t>>();
template const Type& TypeOf<std::optional<float>>();
template const Type& TypeOf<std::optional<std::string>>();

namespace {

[[noreturn]] void Refuse(std::string_view expected, std::string_view text) {
  throw std::invalid_argument(Format("expected {0}, found \"{1}\"", expected, text));
}

template <class Integer>
void ParseIntegerInto(Value value, std::string_view text) {
  const std::optional<std::int64_t> number = ParseInteger(Trim(text));
  // The range is checked before the cast, which would otherwise change the value: 300 is a whole
  // number, but is refused for a byte.
  if (!number || !std::in_range<Integer>(*number)) Refuse("a whole number", text);
  value.As<Integer>() = static_cast<Integer>(*number);
}

template <class Number>
void ParseNumberInto(Value value, std::string_view text) {
  const std::optional<double> number = ParseNumber(Trim(text));
  // The text is read as a double, which may exceed the target: 1e300 is refused for a float and
  // kept for a double.
  if (!number || std::abs(*number) > std::numeric_limits<Number>::max()) Refuse("a number", text);
  value.As<Number>() = static_cast<Number>(*number);
}

void ParseEnumInto(Value value, std::string_view text) {
  const EnumType& enumeration = value.type->enumeration();
  // Files may write TopLeft as "top-left".
  std::optional<int> member = enumeration.Find(text, Case::Exact);
  if (!member) member = enumeration.Find(ReplaceAll(text, "-", ""), Case::Ignored);
  if (!member) Refuse(Format("a member of {0}", enumeration.Name()), text);
  value.As<int>() = *member;
}

void LoadInto(Value value, std::string_view path) {
  const ReferenceType& reference = *value.type->reference;
  // An empty path clears the reference. This comes before the check for a loader, so it works for
  // types that have none.
  if (path.empty()) return reference.set(value.address, nullptr);
  if (!reference.load) throw std::invalid_argument(TypeName(reference.targetType) + " doesn't come from a file");
  if (!reference.load(value.address, path))
    throw std::invalid_argument(Format("there is no {0} \"{1}\"", TypeName(reference.targetType), path));
}

}  // namespace

void ParseInto(Value value, std::string_view text) {
  const Type& type = *value.type;
  switch (type.kind) {
    case Kind::Bool:
      if (text != "true" && text != "false") Refuse("true or false", text);
      value.As<bool>() = text == "true";
      return;
    case Kind::Byte: return ParseIntegerInto<std::uint8_t>(value, text);
    case Kind::Int32: return ParseIntegerInto<std::int32_t>(value, text);
    case Kind::Int64: return ParseIntegerInto<std::int64_t>(value, text);
    case Kind::Float: return ParseNumberInto<float>(value, text);
    case Kind::Double: return ParseNumberInto<double>(value, text);
    case Kind::Text: value.As<std::string>() = text; return;
    case Kind::Enum: return ParseEnumInto(value, text);
    case Kind::Parsed: return type.parse(text, value.address);
    case Kind::Reference: return LoadInto(value, text);
    case Kind::Optional: return ParseInto(type.add(value.address, nullptr), text);
    case Kind::List:
      // The text replaces the old elements. If an element is refused, the list is not restored: it
      // keeps the elements parsed before it.
      type.clear(value.address);
      for (std::string_view element : Split(Trim(text), ','))
        ParseInto(type.add(value.address, nullptr), Trim(element));
      return;
    case Kind::Json:
    case Kind::Record:
    case Kind::Map:
    case Kind::Event: throw std::invalid_argument("this kind of field can't be written as one text");
  }
}

// Cuts after the last scope before the first angle bracket, so scopes inside template arguments
// don't count: engine::Ref<engine::Object> gives Ref<engine::Object>.
std::string TypeName(const std::type_info& type) {
  // The demangler allocates with malloc, so the result must go to free. It returns null on
  // failure, and the raw name is used then.
  const std::unique_ptr<char, decltype(&std::free)> full(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                         std::free);
  const std::string_view name = full ? full.get() : type.name();
  const size_t lastScope = name.substr(0, name.find('<')).rfind("::");
  return std::string(lastScope == std::string_view::npos ? name : name.substr(lastScope + 2));
}

}  // namespace engine

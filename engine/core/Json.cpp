/*
 * Parses JSON text into documents and reads these into reflected values. `ParseJson` feeds the
 * library's parser events to `DocumentBuilder`, which stacks finished values until their container
 * closes. `ReadValue` picks a reader by the target's kind; the readers for records, lists and maps
 * call it again for what they hold. Problems in the data are thrown as `JsonError`, and the levels
 * on the way out put their key or index in front through `ThrowWithin`. Null counts as absent: it
 * leaves a target as it was, and the lookup functions treat it as empty.
 */
#include "engine/core/Json.h"

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr size_t kDeepestNesting = 100;

/// Builds the document from the parser's events. The library's own builder copies an object's members each time it
/// grows, and has no limit on depth.
class DocumentBuilder {
 public:
  bool null() { return Add(nullptr); }
  bool boolean(bool value) { return Add(value); }
  bool number_integer(std::int64_t value) { return Add(value); }
  bool number_unsigned(std::uint64_t value) { return Add(value); }
  bool number_float(double value, const std::string&) { return Add(value); }
  bool string(std::string& value) { return Add(value); }
  // Only the library's binary formats send this, never JSON text.
  bool binary(Json::binary_t&) { return false; }
  bool key(std::string& name) {
    keys_.push_back(name);
    return true;
  }
  bool start_array(size_t) { return Open(); }
  bool start_object(size_t) { return Open(); }

  bool end_array() {
    // In `[1, [2, 3]]` the inner list opens at mark 1: 2 and 3 are moved out, 1 stays, and the
    // inner list is then added after it.
    const auto first = values_.begin() + opened_.back();
    return Close(Json::array_t(std::make_move_iterator(first), std::make_move_iterator(values_.end())));
  }

  bool end_object() {
    const size_t count = values_.size() - opened_.back();
    Json::object_t members;
    members.reserve(count);
    // `left` is the distance from the end of both stacks, which pairs the first key with the first
    // value. A repeated name isn't looked for: both members stay, and `Member` finds the first.
    for (size_t left = count; left > 0; --left)
      members.emplace_back(std::move(*(keys_.end() - left)), std::move(*(values_.end() - left)));
    keys_.resize(keys_.size() - count);
    return Close(std::move(members));
  }

  bool parse_error(size_t position, const std::string&, const Json::exception&) {
    // The library's message quotes the text, which may hold anything.
    throw JsonError("", Format("no valid JSON at byte {0}", position));
  }

  Json Take() { return std::move(values_.back()); }

 private:
  bool Add(Json value) {
    values_.push_back(std::move(value));
    return true;
  }

  bool Open() {
    // The 100th open container passes, the 101st throws.
    if (opened_.size() == kDeepestNesting) throw JsonError("", Format("nested deeper than {0}", kDeepestNesting));
    opened_.push_back(values_.size());
    return true;
  }

  bool Close(Json container) {
    // The container was built before this call, so what is cut off here has already been moved
    // from.
    values_.resize(opened_.back());
    opened_.pop_back();
    return Add(std::move(container));
  }

  std::vector<Json> values_;
  std::vector<std::string> keys_;
  std::vector<size_t> opened_;
};

std::string_view KindOf(const Json& value) {
  if (value.is_null()) return "null";
  if (value.is_boolean()) return "a flag";
  // Fractions come before numbers, because `is_number` holds for them too.
  if (value.is_number_float()) return "a fraction";
  if (value.is_number()) return "a whole number";
  if (value.is_string()) return "text";
  return value.is_array() ? "a list" : "an object";
}

void Expect(bool holds, std::string_view expected, const Json& found) {
  if (!holds) throw JsonError("", Format("expected {0}, found {1}", expected, KindOf(found)));
}

[[noreturn]] void RefuseRange(const Json& number) { throw JsonError("", number.dump() + " is out of range"); }

void ReadField(std::string_view name, const Json& source, Value target, Case keys) {
  try {
    ReadValue(source, target, keys);
  } catch (const JsonError& error) {
    ThrowWithin(std::string(name), error);
  }
}

template <class Integer>
Integer ReadInteger(const Json& source) {
  const auto fitted = [&](auto number) {
    // `in_range` compares without converting, so -1 and 300 are both refused for a byte instead of
    // wrapping to 255 and 44.
    if (!std::in_range<Integer>(number)) RefuseRange(source);
    return static_cast<Integer>(number);
  };
  // Unsigned comes first: `is_number_integer` holds for it too, and reading 2^63 as signed would
  // make it negative.
  if (source.is_number_unsigned()) return fitted(source.get<std::uint64_t>());
  if (source.is_number_integer()) return fitted(source.get<std::int64_t>());

  // 3.0 and 1e3 pass as whole numbers, 3.5 doesn't.
  const bool whole = source.is_number() && std::trunc(source.get<double>()) == source.get<double>();
  Expect(whole, "a whole number", source);
  // Beyond this a fraction no longer says which whole number was meant.
  if (std::abs(source.get<double>()) > 0x1p53) RefuseRange(source);
  return fitted(source.get<std::int64_t>());
}

template <class Number>
Number ReadNumber(const Json& source) {
  Expect(source.is_number(), "a number", source);
  const Number number = static_cast<Number>(source.get<double>());
  // Checked after the conversion, because 1e39 is finite as a double but beyond a float.
  if (!std::isfinite(number)) RefuseRange(source);
  return number;
}

const std::string& ReadText(const Json& source) {
  Expect(source.is_string(), "text", source);
  return source.get_ref<const std::string&>();
}

void ReadFromText(std::string_view text, Value target) {
  try {
    ParseInto(target, text);
  } catch (const std::invalid_argument& error) {
    // Turned into a `JsonError` so that the callers above can add the place.
    throw JsonError("", error.what());
  }
}

void ReadRecord(const Json& source, Value target, Case keys) {
  Expect(source.is_object(), "an object", source);
  const auto& object = source.get_ref<const Json::object_t&>();
  const std::span members(object.data(), object.size());
  // Keys mostly come in the order of the fields, so each search goes on from the last find.
  size_t at = 0;
  target.type->describe(target.address, [&](std::string_view name, Value field) {
    // With keys a, b, c and fields a, c, the search for c starts at b, finds c next and wraps `at`
    // to 0. A field without a key tries every member once, leaves `at` where it was and keeps its
    // value.
    for (size_t tried = 0; tried < members.size(); ++tried) {
      const auto& [key, value] = members[at];
      at = at + 1 == members.size() ? 0 : at + 1;
      if (keys == Case::Exact ? key == name : EqualIgnoringCase(key, name)) return ReadField(name, value, field, keys);
    }
  });
}

void ReadList(const Json& source, Value target, Case keys) {
  Expect(source.is_array(), "a list", source);
  // The list is replaced, not extended. A null element still gets its place, as `add` made it.
  target.type->clear(target.address);
  for (size_t index = 0; index < source.size(); ++index) {
    try {
      ReadValue(source[index], target.type->add(target.address, nullptr), keys);
    } catch (const JsonError& error) {
      ThrowWithin(Format("[{0}]", index), error);
    }
  }
}

void ReadMap(const Json& source, Value target, Case keys) {
  const Type& keyType = target.type->key();
  const std::shared_ptr<void> key = keyType.make();
  // Comes before the clearing, so that a source of the wrong kind throws while the target is still
  // whole.
  const auto members = Members(source);
  target.type->clear(target.address);
  for (const auto& [name, value] : members) {
    ReadFromText(name, {key.get(), &keyType});
    ReadField(name, value, target.type->add(target.address, key.get()), keys);
  }
}

}  // namespace

template <>
const Type& TypeOf<Json>() {
  static constexpr Type type = reflection::MakeType<Json>();
  return type;
}

template <>
const Type& TypeOf<SharedJson>() {
  static constexpr Type type = reflection::MakeType<SharedJson>();
  return type;
}

// The message is built before the members take over the strings, since a base class is initialized
// first.
JsonError::JsonError(std::string field, std::string problem)
    : std::runtime_error(field.empty() ? problem : field + ": " + problem),
      field_(std::move(field)),
      problem_(std::move(problem)) {}

SharedJson ParseJson(std::string_view text) {
  DocumentBuilder builder;
  // The result needs no check, since the builder throws on a parse error. Further text after the
  // document is one as well.
  Json::sax_parse(text, &builder);
  return std::make_shared<const Json>(builder.Take());
}

SharedJson Share(const Json& value) { return std::make_shared<const Json>(value); }

bool IsNull(const Json& value) { return value.is_null(); }
bool IsObject(const Json& value) { return value.is_object(); }
bool IsArray(const Json& value) { return value.is_array(); }
bool IsText(const Json& value) { return value.is_string(); }

void ThrowWithin(std::string field, const JsonError& error) {
  // `name` within `[2]` within `items` becomes `[2].name` and then `items[2].name`: an index
  // follows without a dot.
  if (!error.Field().empty() && !error.Field().starts_with('[')) field += '.';
  throw JsonError(field + error.Field(), error.Problem());
}

const Json& Member(const Json& object, std::string_view key) {
  // Static, so the reference outlives the call; as null has no members either, lookups can be
  // chained through absent objects.
  static const Json missing;
  if (object.is_null()) return missing;
  if (!object.is_object()) throw JsonError(std::string(key), Format("looked for in {0}", KindOf(object)));
  for (const auto& [name, value] : object.get_ref<const Json::object_t&>())
    if (name == key) return value;
  return missing;
}

const Json& RequiredMember(const Json& object, std::string_view key) {
  const Json& member = Member(object, key);
  if (member.is_null()) throw JsonError(std::string(key), "missing");
  return member;
}

std::vector<std::reference_wrapper<const Json>> Elements(const Json& array) {
  if (array.is_null()) return {};
  Expect(array.is_array(), "a list", array);
  const auto& elements = array.get_ref<const Json::array_t&>();
  // These refer into `array`, which must outlive them.
  return {elements.begin(), elements.end()};
}

std::vector<std::pair<std::string, std::reference_wrapper<const Json>>> Members(const Json& object) {
  std::vector<std::pair<std::string, std::reference_wrapper<const Json>>> members;
  // An empty list passes as an object without members; one with elements fails below.
  if (object.is_null() || (object.is_array() && object.empty())) return members;
  Expect(object.is_object(), "an object", object);
  for (const auto& [name, value] : object.get_ref<const Json::object_t&>())
    members.emplace_back(name, std::cref(value));
  return members;
}

bool WithMember(const Json& object, std::string_view key, JsonReader read) {
  // Stays outside the `try`, because an error from `Member` already carries the key.
  const Json& member = Member(object, key);
  if (member.is_null()) return false;
  try {
    read(member);
  } catch (const JsonError& error) {
    ThrowWithin(std::string(key), error);
  }
  return true;
}

void WithElements(const Json& array, JsonReader read) {
  size_t index = 0;
  for (const Json& element : Elements(array)) {
    try {
      read(element);
    } catch (const JsonError& error) {
      ThrowWithin(Format("[{0}]", index), error);
    }
    ++index;
  }
}

bool WithElements(const Json& object, std::string_view key, JsonReader read) {
  return WithMember(object, key, [&](const Json& array) { WithElements(array, read); });
}

std::string TextOf(const Json& value) {
  if (value.is_null()) return "";
  // Text comes without quotes, so the text "5" and the number 5 give the same.
  return value.is_string() ? ReadText(value) : ToJsonText(value);
}

void ReadValue(const Json& source, Value target, Case keys) {
  // Fields thus keep their defaults, and an optional its former value.
  if (source.is_null()) return;
  switch (target.type->kind) {
    case Kind::Bool:
      Expect(source.is_boolean(), "true or false", source);
      target.As<bool>() = source.get<bool>();
      return;
    case Kind::Byte: target.As<std::uint8_t>() = ReadInteger<std::uint8_t>(source); return;
    case Kind::Int32: target.As<std::int32_t>() = ReadInteger<std::int32_t>(source); return;
    case Kind::Int64: target.As<std::int64_t>() = ReadInteger<std::int64_t>(source); return;
    case Kind::Float: target.As<float>() = ReadNumber<float>(source); return;
    case Kind::Double: target.As<double>() = ReadNumber<double>(source); return;
    case Kind::Text: target.As<std::string>() = ReadText(source); return;
    case Kind::Enum:
      if (source.is_string()) return ReadFromText(ReadText(source), target);
      // A number is stored whether or not a member has it.
      target.As<int>() = ReadInteger<int>(source);
      return;
    case Kind::Parsed: return ReadFromText(ReadText(source), target);
    case Kind::Json: target.As<Json>() = source; return;
    case Kind::Record: return ReadRecord(source, target, keys);
    case Kind::List: return ReadList(source, target, keys);
    case Kind::Optional: return ReadValue(source, target.type->add(target.address, nullptr), keys);
    case Kind::Map: return ReadMap(source, target, keys);
    // A mistake in the program, not in the data, hence no `JsonError`, which the handlers above
    // would catch.
    case Kind::Reference:
    case Kind::Event: throw std::logic_error("References and events aren't read from JSON");
  }
}

void ReadMemberValue(const Json& object, std::string_view key, Value target) {
  // An absent key gives null, which leaves the target unchanged.
  ReadField(key, Member(object, key), target, Case::Exact);
}

}  // namespace engine

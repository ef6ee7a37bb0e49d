#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Reflection.h"

// Reading and writing JSON without the library's own header, which costs a second in every file that includes it.
// Include <nlohmann/json.hpp> only to build a document by hand or to hold a `Json` by value.

namespace engine {

/// What was wrong, and with which field: "players[3].age: expected a whole number, found text".
class JsonError : public std::runtime_error {
 public:
  JsonError(std::string field, std::string problem);

  const std::string& Field() const { return field_; }
  const std::string& Problem() const { return problem_; }

 private:
  std::string field_;
  std::string problem_;
};

/// Throws `error` anew as a failure within `field`.
[[noreturn]] void ThrowWithin(std::string field, const JsonError& error);

/// A document that can be kept and handed on without knowing the library's class. As a field it takes any value.
using SharedJson = std::shared_ptr<const Json>;

/// Throws `JsonError` for text that is no JSON or is nested deeper than 100. Safe on any thread.
SharedJson ParseJson(std::string_view text);
SharedJson Share(const Json& value);

bool IsNull(const Json& value);
bool IsObject(const Json& value);
bool IsArray(const Json& value);
bool IsText(const Json& value);
/// The member of this key; null when it is missing or `object` is null. Throws when `object` is of another kind.
const Json& Member(const Json& object, std::string_view key);
/// The same, but throws when the member is missing or null.
const Json& RequiredMember(const Json& object, std::string_view key);
/// None for null; throws for anything but an array.
std::vector<std::reference_wrapper<const Json>> Elements(const Json& array);
/// In the order they came. None for null and for an empty array; throws for anything else but an object.
std::vector<std::pair<std::string, std::reference_wrapper<const Json>>> Members(const Json& object);
/// A text as it is, null as the empty text, anything else as compact JSON.
std::string TextOf(const Json& value);

// For readers that go field by field: a `JsonError` from inside `read` comes out with the whole path to its field.
using JsonReader = FunctionRef<void(const Json&)>;
/// Hands the member of this key to `read` unless it is missing or null, and tells whether it did.
bool WithMember(const Json& object, std::string_view key, JsonReader read);
/// Hands each element to `read`, null ones too.
void WithElements(const Json& array, JsonReader read);
/// The same for the list under this key; tells whether there is one.
bool WithElements(const Json& object, std::string_view key, JsonReader read);

/// Null and missing keys leave what is there, unknown keys are ignored, a wrong kind or a number out of range throws.
/// An enumeration comes as a member's name, in any case, or as a number.
void ReadValue(const Json& source, Value target, Case keys = Case::Exact);
void ReadMemberValue(const Json& object, std::string_view key, Value target);

template <class T>
T Read(const Json& source, Case keys = Case::Exact) {
  T target{};
  ReadValue(source, ValueOf(target), keys);
  return target;
}

/// The member of this key, or the type's default when it is missing or null.
template <class T>
T Read(const Json& object, std::string_view key) {
  T target{};
  ReadMemberValue(object, key, ValueOf(target));
  return target;
}

/// Overwrites `target` with the member of this key, if that is present.
template <class T>
void ReadInto(T& target, const Json& object, std::string_view key) {
  ReadMemberValue(object, key, ValueOf(target));
}

enum class JsonLayout { Compact, Indented };

/// Writes every field in declared order: an empty optional as null, an enumeration as its number, a fraction with the
/// fewest digits that read back the same and at least one decimal. Cache names are hashes of this text, so it must
/// never change.
std::string WriteValue(Value source, JsonLayout layout = JsonLayout::Compact);

template <class T>
std::string ToJsonText(const T& source, JsonLayout layout = JsonLayout::Compact) {
  return WriteValue(ValueOf(source), layout);
}

template <class T>
T FromJsonText(std::string_view text) {
  return Read<T>(*ParseJson(text));
}

}  // namespace engine

/*
 * Tests a record type with a document made from the type's own description. Sample builds the JSON
 * and notes a Place for the values below its root; Table reads and writes the whole, then goes
 * through the places with null, wrong kinds and limits. Each case changes one value of the same
 * sample through a Swapped, and relies on the old value being back before the next. A refusal must
 * name the path that Sample worked out for that place.
 */
#include "tests/game/support/RecordTable.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "tests/game/support/Swapped.h"

namespace vexa {

namespace {

/// One value of the sample, and what the record expects there.
struct Place {
  Json::json_pointer pointer;
  std::string path;  // as a `JsonError` names it
  Kind kind;
  bool isField;  // of a record, and no element of a list or map
};

/// A document with a value of its own in every field of a record, and one entry in every list and map.
class Sample {
 public:
  // Make runs in the body because it uses places, open_ and made_, which are declared after whole
  // and would not be initialised yet in the initialiser list.
  explicit Sample(const Type& type) { whole = Make(type, {Json::json_pointer()}); }

  Json whole;
  std::vector<Place> places;

 private:
  Json Make(const Type& type, Place place) {
    // An optional gets no place of its own: its element's kind is noted instead. If the element
    // would lead back into an open record, null ends the recursion here.
    if (type.kind == Kind::Optional) return IsOpen(type) ? Json() : Make(type.element(), place);
    place.kind = type.kind;
    // The root has an empty path and so is no place; Run tries its empty document and its unknown
    // key by itself.
    if (!place.path.empty()) places.push_back(place);
    const int number = ++made_;
    switch (type.kind) {
      case Kind::Bool: return true;
      // Bytes start again at 0 after 255, so in a large sample two of them can be equal.
      case Kind::Byte: return number % 256;
      case Kind::Float:
      // Halves of such small numbers are exact in float and double, so they come back equal after
      // a round trip.
      case Kind::Double: return number + 0.5;
      case Kind::Text: return Format("\"Ünïcode\" {0}\n", number);
      case Kind::Enum: return type.enumeration().Members().back().value;
      case Kind::Json: return {{"1", number}};
      case Kind::Record: return MakeRecord(type, place);
      case Kind::List:
        return IsOpen(type) ? Json::array()
                            : Json::array({Make(type.element(), {place.pointer / 0, place.path + "[0]"})});
      case Kind::Map: return IsOpen(type) ? Json::object() : MakeMap(type, place);
      default: return number;
    }
  }

  Json MakeRecord(const Type& type, const Place& place) {
    Json record = Json::object();
    open_.push_back(&type);
    // The record is made just so that describe can walk its fields. The temporary lives until the
    // whole call ends, which keeps the raw pointer valid.
    type.describe(type.make().get(), [&](std::string_view name, Value field) {
      const std::string key(name);
      EXPECT_FALSE(record.contains(key)) << key << " is listed twice";
      record[key] = Make(*field.type, {place.pointer / key, PathOf(place, key), {}, true});
    });
    open_.pop_back();
    return record;
  }

  Json MakeMap(const Type& type, const Place& place) {
    // An enum goes by its member's name as a key, though by its value elsewhere. The "1" for other
    // kinds of key reads as text and as a number.
    const std::string key(type.key().kind == Kind::Enum ? type.key().enumeration().Members().back().name : "1");
    return Json::object({{key, Make(type.element(), {place.pointer / key, PathOf(place, key)})}});
  }

  /// Whether this would hold a record of a kind that it lies in, as a team's players hold their team.
  bool IsOpen(const Type& type) const {
    // Types are compared by address. Lists, maps and optionals are followed down to their
    // innermost element; a kind without an element is not open.
    return type.kind == Kind::Record ? std::ranges::count(open_, &type) > 0 : type.element && IsOpen(type.element());
  }

  static std::string PathOf(const Place& parent, const std::string& key) {
    return parent.path.empty() ? key : parent.path + "." + key;
  }

  std::vector<const Type*> open_;
  int made_ = 0;
};

// A whole number is not wrong for Float and Double, nor is anything for Json. The default covers
// enums and whole numbers, which refuse a fraction. Optional doesn't come here, as Make notes its
// element's kind.
std::vector<Json> WrongKindsFor(Kind kind) {
  const Json flag = true, whole = 7, fraction = 0.5, text = "?", list = Json::array({1}), object = {{"?", 1}};
  switch (kind) {
    case Kind::Json: return {};
    case Kind::Bool: return {whole, fraction, text, list, object};
    case Kind::Float:
    case Kind::Double: return {flag, text, list, object};
    case Kind::Text: return {flag, whole, fraction, list, object};
    case Kind::List: return {flag, whole, fraction, text, object};
    case Kind::Record:
    case Kind::Map: return {flag, whole, fraction, text, list};
    default: return {flag, fraction, text, list, object};
  }
}

struct Limits {
  std::vector<Json> within;
  std::vector<Json> beyond;
};

Limits LimitsOf(Kind kind) {
  switch (kind) {
    case Kind::Byte: return {{0, 255}, {-1, 256}};
    // The LL widens the sum to 64 bits; in plain int it would overflow.
    case Kind::Int32: return {{INT32_MIN, INT32_MAX}, {INT32_MIN - 1LL, INT32_MAX + 1LL}};
    // One above the maximum still fits an unsigned 64-bit number, but no integer type reaches
    // below the minimum, so a double stands in there.
    case Kind::Int64: return {{INT64_MIN, INT64_MAX}, {-1e19, INT64_MAX + 1ULL}};
    case Kind::Float: return {{-3.4028235e38, 3.4028235e38}, {-1e39, 1e39}};
    case Kind::Double: return {{-1e308, 1e308}, {}};
    default: return {};
  }
}

int ShirtsIn(std::string_view text) {
  int shirts = 0;
  // Stepping on by one gets past the last find; without it the same one would be found without
  // end.
  for (std::size_t at = 0; (at = text.find("\"CanvasColor\"", at)) != text.npos; ++at) ++shirts;
  return shirts;
}

class Table {
 public:
  Table(const Type& type, const RecordUse& use) : type_(type), use_(use), sample_(type) {}

  void Run() {
    const std::string written = ReadAndWrite(sample_.whole);
    // Compared as JSON, so the order of keys doesn't matter. The later checks compare text, since
    // both sides come from the same writer.
    EXPECT_EQ(*ParseJson(written), sample_.whole) << "whole";
    // Has to be set before the places are tried, as ExpectRefused measures against it.
    shirts_ = ShirtsIn(written);
    EXPECT_EQ(ReadAndWrite(*ParseJson(written)), written) << "written and read back";
    // A record that nothing was read into shows the defaults, which an empty document must leave
    // as they are.
    const std::string fresh = WriteValue({type_.make().get(), &type_});
    EXPECT_EQ(ReadAndWrite(Json::object()), fresh) << "empty";
    EXPECT_EQ(ReadAndWrite(*ParseJson(fresh)), fresh) << "empty, written and read back";
    EXPECT_EQ(ReadAndWrite(WithUnknownKey(sample_.whole)), written) << "an unknown key";

    for (const Place& place : sample_.places) {
      SCOPED_TRACE(place.path);
      TryNull(place);
      for (const Json& wrong : WrongKindsFor(place.kind)) ExpectRefused(place, wrong);
      TryLimits(place);
      if (place.kind != Kind::Record) continue;
      EXPECT_EQ(ReadAndWrite(place.pointer, WithUnknownKey(sample_.whole[place.pointer])), written) << "an unknown key";
    }
  }

 private:
  static Json WithUnknownKey(Json object) {
    object["added next year"] = {{"id", "7"}};
    return object;
  }

  void TryNull(const Place& place) {
    // For an entry of a list or map this is the whole test: null there must be read without an
    // exception. A field's null must also give the same text as a missing key.
    const std::string withNull = ReadAndWrite(place.pointer, nullptr);
    if (!place.isField) return;
    Json without = sample_.whole[place.pointer.parent_pointer()];
    without.erase(place.pointer.back());
    EXPECT_EQ(withNull, ReadAndWrite(place.pointer.parent_pointer(), without)) << "null is not as good as missing";
  }

  void TryLimits(const Place& place) {
    const Limits limits = LimitsOf(place.kind);
    for (const Json& number : limits.within)
      EXPECT_EQ(ParseJson(ReadAndWrite(place.pointer, number))->at(place.pointer), number);
    for (const Json& number : limits.beyond) ExpectRefused(place, number);
  }

  void ExpectRefused(const Place& place, Json value) {
    const Swapped swapped(sample_.whole[place.pointer], value);
    const std::shared_ptr<void> record = type_.make();
    try {
      ReadValue(sample_.whole, {record.get(), &type_});
      // A wrong value may be taken only if it costs a shirt: where the whole sample writes 2, this
      // must write 1 or 0. With no shirts in the sample, any value that is taken fails.
      EXPECT_LT(ShirtsIn(WriteValue({record.get(), &type_})), shirts_) << sample_.whole[place.pointer] << " was taken";
    } catch (const JsonError& error) {
      EXPECT_EQ(error.Field(), place.path);
    }
  }

  /// The sample with `value` in one place.
  std::string ReadAndWrite(const Json::json_pointer& pointer, Json value) {
    const Swapped swapped(sample_.whole[pointer], value);
    return ReadAndWrite(sample_.whole);
  }

  std::string ReadAndWrite(const Json& document) {
    const std::shared_ptr<void> record = type_.make();
    ReadValue(document, {record.get(), &type_});
    const std::string written = WriteValue({record.get(), &type_});
    // Comes after the writing, so that whatever use does to the record can't change the text that
    // is compared.
    use_(record);
    return written;
  }

  const Type& type_;
  const RecordUse& use_;
  Sample sample_;
  /// A club's shirt is spared: one that can't be read counts as none.
  int shirts_ = 0;
};

}  // namespace

void ExpectSoundRecord(const Type& type, const RecordUse& use) { Table(type, use).Run(); }

}  // namespace vexa

#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/FunctionRef.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

// A type lists its fields once, with DESCRIBE. The same list reads it from JSON, writes it, and fills it from a
// template. Whoever walks the fields sees each as an address and a `Type`, so that code is compiled only once.

namespace engine {

class Component;
class EventBase;
class Object;
struct Type;

using Json = nlohmann::ordered_json;

/// A variable of any described type.
struct Value {
  void* address;
  const Type* type;

  template <class T>
  T& As() const {
    return *static_cast<T*>(address);
  }
};

using FieldVisitor = FunctionRef<void(std::string_view name, Value field)>;

enum class Kind {
  Bool,
  Byte,
  Int32,
  Int64,
  Float,
  Double,
  Text,
  Enum,       ///< declared with ENUM; stored as an int
  Parsed,     ///< has `ParseValue(text, value)`: vectors, colours, curves
  Json,       ///< kept as it came
  Record,     ///< has DESCRIBE
  List,       ///< std::vector or std::deque (take that for bools)
  Optional,   ///< std::optional or std::shared_ptr
  Map,        ///< std::map, or a vector of pairs where the order matters
  Reference,  ///< Ref, Needed or Optional
  Event,
};

/// What a reference field points to, and how it is read and written.
struct ReferenceType {
  enum class Target { Object, Component, Resource };

  Target target;
  Need need;
  const std::type_info& targetType;
  Entity* (*get)(const void* field);
  bool (*accepts)(Entity& candidate);
  /// `target` is null or accepted.
  void (*set)(void* field, Entity* target);
  /// For resources that come from files: fills the field, and tells whether the file gave one.
  bool (*load)(void* field, std::string_view path);
};

/// What can be done with a value without knowing its C++ type. There is one for each type: compare their addresses.
struct Type {
  Kind kind;
  std::shared_ptr<void> (*make)();
  void (*assign)(void* to, const void* from);

  const EnumType& (*enumeration)();                    ///< Enum
  void (*parse)(std::string_view text, void* value);   ///< Parsed
  void (*describe)(void* record, FieldVisitor visit);  ///< Record
  const ReferenceType* reference;                      ///< Reference
  EventBase& (*event)(void* field);                    ///< Event

  // List, Optional and Map.
  const Type& (*element)();
  const Type& (*key)();  ///< Map
  void (*clear)(void* container);
  /// Adds an element with its default value. `key` is null but for maps.
  Value (*add)(void* container, const void* key);
  void (*each)(void* container, FunctionRef<void(const void* key, Value element)> visit);
};

template <class T>
const Type& TypeOf();

template <class T>
Value ValueOf(T& variable) {
  return {const_cast<std::remove_const_t<T>*>(&variable), &TypeOf<std::remove_const_t<T>>()};
}

/// Fills a flag, number, text, enumeration, parsed value or resource from the way an asset file writes it; also an
/// optional one, or a list of them parted by commas. Throws with what was expected.
void ParseInto(Value value, std::string_view text);

/// A C++ type's name without its namespaces.
std::string TypeName(const std::type_info& type);

/// A field's name on the wire and in templates: without the final underscore of a private or reserved name.
constexpr std::string_view FieldName(std::string_view name) {
  return name.ends_with('_') ? name.substr(0, name.size() - 1) : name;
}

}  // namespace engine

/// Lists a record's fields, in the order in which they are written. It stands after the record, in its namespace.
#define DESCRIBE(Record, ...)                                                                                  \
  inline void DescribeFields([[maybe_unused]] Record& record, [[maybe_unused]] ::engine::FieldVisitor visit) { \
    ENGINE_FOR_EACH(ENGINE_VISIT_FIELD, __VA_ARGS__)                                                           \
  }

/// The same for a record whose base is described: the base's fields come first.
#define DESCRIBE_FROM(Record, Base, ...)                                     \
  inline void DescribeFields(Record& record, ::engine::FieldVisitor visit) { \
    DescribeFields(static_cast<Base&>(record), visit);                       \
    ENGINE_FOR_EACH(ENGINE_VISIT_FIELD, __VA_ARGS__)                         \
  }

/// DESCRIBE in a .cpp file, for records that hold each other. The header declares `DescribeFields`.
#define DESCRIBE_APART(Record, ...) \
  void DescribeFields(Record& record, ::engine::FieldVisitor visit) { ENGINE_FOR_EACH(ENGINE_VISIT_FIELD, __VA_ARGS__) }

#define ENGINE_VISIT_FIELD(field) visit(::engine::FieldName(#field), ::engine::ValueOf(record.field));

// Applies a macro to each of up to some 300 names: every rescan unfolds one more.
#define ENGINE_FOR_EACH(macro, ...) __VA_OPT__(ENGINE_RESCAN_256(ENGINE_FOR_NEXT(macro, __VA_ARGS__)))
#define ENGINE_FOR_NEXT(macro, first, ...) macro(first) __VA_OPT__(ENGINE_FOR_AGAIN ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_FOR_AGAIN() ENGINE_FOR_NEXT
#define ENGINE_PARENS ()
#define ENGINE_RESCAN_256(...) ENGINE_RESCAN_64(ENGINE_RESCAN_64(ENGINE_RESCAN_64(ENGINE_RESCAN_64(__VA_ARGS__))))
#define ENGINE_RESCAN_64(...) ENGINE_RESCAN_16(ENGINE_RESCAN_16(ENGINE_RESCAN_16(ENGINE_RESCAN_16(__VA_ARGS__))))
#define ENGINE_RESCAN_16(...) ENGINE_RESCAN_4(ENGINE_RESCAN_4(ENGINE_RESCAN_4(ENGINE_RESCAN_4(__VA_ARGS__))))
#define ENGINE_RESCAN_4(...) ENGINE_RESCAN_1(ENGINE_RESCAN_1(ENGINE_RESCAN_1(ENGINE_RESCAN_1(__VA_ARGS__))))
#define ENGINE_RESCAN_1(...) __VA_ARGS__

#include "engine/core/TypeOf.h"

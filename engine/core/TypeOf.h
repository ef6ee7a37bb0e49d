/*
 * Lets code that knows a value only by address and Type clear, fill, copy and walk it. TypeOf<T>()
 * holds one constant table for each type; MakeType() builds it from the kind that TypeByKind()
 * picks and adds how to make and assign a T. The functions in a table cast a void* back to T
 * unchecked, so the address must be that of exactly such a value. Containers name their element's
 * TypeOf as a function to call later, so building one table doesn't need the other.
 */
#pragma once

// How `TypeOf<T>()` fills the table of each kind of type. Reflection.h includes this; nobody else needs to read it.

#include "engine/core/Reflection.h"

namespace engine::reflection {

template <class T, template <class...> class Family>
constexpr bool isA = false;
template <template <class...> class Family, class... Arguments>
constexpr bool isA<Family<Arguments...>, Family> = true;

template <class T>
concept Sequence = isA<T, std::vector> || isA<T, std::deque>;
// A list of pairs counts as keyed too; unlike a std::map it keeps its order and may hold a key
// twice.
template <class T>
concept Keyed = isA<T, std::map> || (Sequence<T> && isA<typename T::value_type, std::pair>);
template <class T>
concept Nullable = isA<T, std::optional> || isA<T, std::shared_ptr>;

// Has no general definition, so that asking for `need` fails for other types and TypeByKind() can
// use that as its test.
template <class T>
struct ReferenceTraits;
template <class T>
struct ReferenceTraits<Ref<T>> {
  using Target = T;
  static constexpr Need need = Need::Internal;
};
template <class T, Need declared>
struct ReferenceTraits<TemplateRef<T, declared>> {
  using Target = T;
  static constexpr Need need = declared;
};

template <class Field>
constexpr ReferenceType MakeReferenceType() {
  using T = ReferenceTraits<Field>::Target;
  using enum ReferenceType::Target;
  // `set` casts without a check, so ask `accepts` first. A target that is neither Object itself
  // nor derived from Resource counts as a component.
  ReferenceType type{
      .target =
          std::same_as<T, engine::Object> ? Object : (std::derived_from<T, engine::Resource> ? Resource : Component),
      .need = ReferenceTraits<Field>::need,
      .targetType = typeid(T),
      .get = [](const void* field) -> Entity* { return static_cast<const Field*>(field)->Get(); },
      .accepts = [](Entity& candidate) { return dynamic_cast<T*>(&candidate) != nullptr; },
      .set = [](void* field, Entity* target) { *static_cast<Field*>(field) = Ref<T>(static_cast<T*>(target)); },
  };
  // Targets without a Load() that takes a path leave `load` at its default.
  if constexpr (requires { Ref<T>(T::Load(std::string_view())); })
    type.load = [](void* field, std::string_view path) {
      // The field is assigned before the test, so a load that yields nothing still replaces the
      // old reference.
      return bool(*static_cast<Field*>(field) = Ref<T>(T::Load(path)));
    };
  return type;
}

template <class Field>
inline constexpr ReferenceType referenceType = MakeReferenceType<Field>();

template <class T>
constexpr Type SequenceType() {
  // `add` appends a default element and returns it to be filled in place. Do that before the next
  // `add`, since a growing vector moves its elements. Lists have no keys, hence the ignored
  // parameter and the nullptr for the visitor.
  return {.kind = Kind::List,
          .element = &TypeOf<typename T::value_type>,
          .clear = [](void* list) { static_cast<T*>(list)->clear(); },
          .add = [](void* list, const void*) { return ValueOf(static_cast<T*>(list)->emplace_back()); },
          .each =
              [](void* list, FunctionRef<void(const void*, Value)> visit) {
                for (auto& element : *static_cast<T*>(list)) visit(nullptr, ValueOf(element));
              }};
}

template <class T>
constexpr Type KeyedType() {
  using Key = std::remove_const_t<typename T::value_type::first_type>;
  using Element = T::value_type::second_type;
  return {.kind = Kind::Map,
          .element = &TypeOf<Element>,
          .key = &TypeOf<Key>,
          .clear = [](void* map) { static_cast<T*>(map)->clear(); },
          .add =
              [](void* map, const void* key) {
                T& entries = *static_cast<T*>(map);
                // This call fits both families. For a map, end() is a hint that makes keys in
                // ascending order cheap, and a key that is already there gives back its old entry
                // with the element unchanged. A list of pairs gets a new entry at its end
                // regardless.
                return ValueOf(entries.insert(entries.end(), {*static_cast<const Key*>(key), Element()})->second);
              },
          .each =
              [](void* map, FunctionRef<void(const void*, Value)> visit) {
                for (auto& [key, element] : *static_cast<T*>(map)) visit(&key, ValueOf(element));
              }};
}

template <class T>
constexpr Type NullableType() {
  using Element = std::remove_cvref_t<decltype(*std::declval<T&>())>;
  return {.kind = Kind::Optional,
          .element = &TypeOf<Element>,
          .clear = [](void* holder) { static_cast<T*>(holder)->reset(); },
          .add =
              [](void* holder, const void*) {
                // A shared_ptr gets a new object instead of a reset one, so other owners of the
                // old object don't see a change.
                if constexpr (isA<T, std::optional>)
                  return ValueOf(static_cast<T*>(holder)->emplace());
                else
                  return ValueOf(*(*static_cast<T*>(holder) = std::make_shared<Element>()));
              },
          .each =
              [](void* holder, FunctionRef<void(const void*, Value)> visit) {
                // Tests the holder, not what it holds: an optional<bool> with false in it is
                // visited, and an empty one isn't.
                if (T& held = *static_cast<T*>(holder)) visit(nullptr, ValueOf(*held));
              }};
}

template <class T>
constexpr Type TypeByKind() {
  // The numeric branches match exact types without conversion, so a short, say, fits none of them.
  if constexpr (std::same_as<T, bool>) {
    return {.kind = Kind::Bool};
  } else if constexpr (std::same_as<T, std::uint8_t>) {
    return {.kind = Kind::Byte};
  } else if constexpr (std::same_as<T, std::int32_t>) {
    return {.kind = Kind::Int32};
  } else if constexpr (std::same_as<T, std::int64_t>) {
    return {.kind = Kind::Int64};
  } else if constexpr (std::same_as<T, float>) {
    return {.kind = Kind::Float};
  } else if constexpr (std::same_as<T, double>) {
    return {.kind = Kind::Double};
  } else if constexpr (std::same_as<T, std::string>) {
    return {.kind = Kind::Text};
  } else if constexpr (std::same_as<T, Json>) {
    return {.kind = Kind::Json};
  } else if constexpr (NamedEnum<T>) {
    return {.kind = Kind::Enum, .enumeration = &EnumTypeOf<T>};
  } else if constexpr (requires { ReferenceTraits<T>::need; }) {
    return {.kind = Kind::Reference, .reference = &referenceType<T>};
  } else if constexpr (Keyed<T>) {
    // Must be tested before Sequence, because a list of pairs fits both and would come out as a
    // plain list.
    return KeyedType<T>();
  } else if constexpr (Sequence<T>) {
    return SequenceType<T>();
  } else if constexpr (Nullable<T>) {
    return NullableType<T>();
  } else if constexpr (std::derived_from<T, EventBase>) {
    // The cast to T has to come first: from there the compiler finds the EventBase inside it,
    // which a direct cast from void* could miss.
    return {.kind = Kind::Event,
            .event = [](void* field) -> EventBase& { return *static_cast<T*>(field); },
            .element = T::ArgumentType()};
  } else if constexpr (requires(T& value) { ParseValue(std::string_view(), value); }) {
    return {.kind = Kind::Parsed,
            .parse = [](std::string_view text, void* value) { ParseValue(text, *static_cast<T*>(value)); }};
  } else {
    // The condition depends on T, so it is checked only for a type that reaches this last branch.
    static_assert(
        requires(T& record, FieldVisitor visit) { DescribeFields(record, visit); },
        "This type needs a DESCRIBE (a record), an ENUM (an enumeration) or a ParseValue.");
    return {.kind = Kind::Record,
            .describe = [](void* record, FieldVisitor visit) { DescribeFields(*static_cast<T*>(record), visit); }};
  }
}

template <class T>
constexpr Type MakeType() {
  Type type = TypeByKind<T>();
  // The parentheses in `new T()` make a plain number start at 0. The deleter casts back to T so
  // that its destructor runs, although the owner sees only void.
  type.make = [] { return std::shared_ptr<void>(new T(), +[](void* made) { delete static_cast<T*>(made); }); };
  type.assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
  return type;
}

}  // namespace engine::reflection

namespace engine {

template <class T>
const Type& TypeOf() {
  // Built by the compiler, so it is ready before any static object is constructed, and the
  // reference stays valid for the whole run.
  static constexpr Type type = reflection::MakeType<T>();
  return type;
}

// The common ones are compiled once, in Reflection.cpp.
extern template const Type& TypeOf<bool>();
extern template const Type& TypeOf<std::int32_t>();
extern template const Type& TypeOf<std::int64_t>();
extern template const Type& TypeOf<float>();
extern template const Type& TypeOf<std::string>();
extern template const Type& TypeOf<std::optional<bool>>();
extern template const Type& TypeOf<std::optional<std::int32_t>>();
extern template const Type& TypeOf<std::optional<std::int64_t>>();
extern template const Type& TypeOf<std::optional<float>>();
extern template const Type& TypeOf<std::optional<std::string>>();
// A specialisation must be declared before a use that would instantiate the general template. For
// the shared_ptr below, that template would choose Kind::Optional.
template <>
const Type& TypeOf<Json>();
template <>
const Type& TypeOf<std::shared_ptr<const Json>>();

}  // namespace engine

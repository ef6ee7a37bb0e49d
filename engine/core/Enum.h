#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// Declares an enumeration whose members know their names: `ENUM(Status, None, Played = 5, Live);`.
/// Values are plain decimal numbers.
#define ENUM(Name, ...)                                                                                      \
  enum class Name : int { __VA_ARGS__ };                                                                     \
  [[maybe_unused]] constexpr ::engine::EnumDeclaration DeclarationOf(Name) { return {#Name, #__VA_ARGS__}; } \
  static_assert(true)

/// The same inside a class.
#define MEMBER_ENUM(Name, ...)                                                                                      \
  enum class Name : int { __VA_ARGS__ };                                                                            \
  [[maybe_unused]] friend constexpr ::engine::EnumDeclaration DeclarationOf(Name) { return {#Name, #__VA_ARGS__}; } \
  static_assert(true)

namespace engine {

struct EnumDeclaration {
  std::string_view name;
  std::string_view members;
};

enum class Case { Exact, Ignored };

/// The names and values of one enumeration, in declared order. A name's final underscore is dropped.
class EnumType {
 public:
  struct Member {
    std::string_view name;
    int value;
  };

  explicit EnumType(EnumDeclaration declaration);

  std::string_view Name() const { return name_; }
  const std::vector<Member>& Members() const { return members_; }
  bool Has(int value) const;
  /// The first member's name with this value, or the number when none has it.
  std::string NameOf(int value) const;
  std::optional<int> Find(std::string_view name, Case letterCase) const;

 private:
  std::string_view name_;
  std::vector<Member> members_;
};

template <class T>
concept NamedEnum = std::is_enum_v<T> && requires(T value) { DeclarationOf(value); };

template <NamedEnum E>
const EnumType& EnumTypeOf() {
  static const EnumType type(DeclarationOf(E{}));
  return type;
}

template <NamedEnum E>
std::string NameOf(E value) {
  return EnumTypeOf<E>().NameOf(static_cast<int>(value));
}

/// The member of this name, if there is one.
template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view name, Case letterCase = Case::Exact) {
  const std::optional<int> value = EnumTypeOf<E>().Find(name, letterCase);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <NamedEnum E>
std::vector<E> MembersOf() {
  std::vector<E> members;
  for (const auto& member : EnumTypeOf<E>().Members()) members.push_back(static_cast<E>(member.value));
  return members;
}

}  // namespace engine

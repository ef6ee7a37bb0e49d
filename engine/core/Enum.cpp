/*
 * Builds an enumeration's names and values from the text of its declaration, and looks them up in
 * declared order, so the first match wins.
 */
#include "engine/core/Enum.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Reflection.h"
#include "engine/core/Text.h"

namespace engine {

EnumType::EnumType(EnumDeclaration declaration) : name_(declaration.name) {
  // The next value follows C++'s own rule: `None, Played = 5, Live` gives 0, 5 and 6.
  std::int64_t next = 0;
  for (std::string_view member : Split(declaration.members, ',')) {
    const std::vector<std::string_view> sides = Split(Trim(member), '=');
    if (sides.empty()) continue;
    const std::optional<std::int64_t> value = sides.size() > 1 ? ParseInteger(Trim(sides[1])) : next;
    // A value that C++ accepts, such as another member's name, can still fail here, because
    // `ParseInteger` sees just the text.
    if (!value) throw std::logic_error(Format("{0}: \"{1}\" needs a plain decimal number", name_, Trim(member)));
    members_.push_back({FieldName(Trim(sides[0])), static_cast<int>(*value)});
    next = *value + 1;
  }
}

bool EnumType::Has(int value) const { return std::ranges::find(members_, value, &Member::value) != members_.end(); }

std::string EnumType::NameOf(int value) const {
  const auto member = std::ranges::find(members_, value, &Member::value);
  return member == members_.end() ? std::to_string(value) : std::string(member->name);
}

std::optional<int> EnumType::Find(std::string_view name, Case letterCase) const {
  for (const Member& member : members_)
    if (letterCase == Case::Exact ? member.name == name : EqualIgnoringCase(member.name, name)) return member.value;
  return std::nullopt;
}

}  // namespace engine

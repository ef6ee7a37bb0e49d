// The organisation's level and its staff's talents.

#include "server/wire/Records.h"
#include "server/world/Talents.h"

namespace server {
namespace {

Json TalentJson(const Staff& staff, int member, int talent) {
  Json replacements;
  for (int level = 1; level <= Staff::kTopTalentLevel; ++level)
    replacements[std::to_string(level)] = {{"[amount]", PerkOf(member, talent, level - 1).amount}};
  return {{"talent", talent + 1},
          {"level", staff.talents[member][talent]},
          {"max", Staff::kTopTalentLevel},
          {"text_replace", std::move(replacements)}};
}

Json MemberJson(const Staff& staff, int member) {
  Json talents = Json::array();
  for (int talent = 0; talent < Staff::kTalents; ++talent) talents.push_back(TalentJson(staff, member, talent));
  return {{"id", member + 1},
          {"points", staff.Points(member)},
          {"points_available", staff.UnspentPoints(member)},
          {"talents", std::move(talents)}};
}

Json GetStaff(const Call& call) {
  const Staff& staff = call.Caller().staff;
  Json members;
  for (int member = 0; member < Staff::kMembers; ++member)
    members[std::to_string(member + 1)] = MemberJson(staff, member);
  return {{"level", staff.Level()},
          {"xp", staff.xp},
          {"level_xp", Staff::LevelXp(staff.Level())},
          {"next_level_xp", Staff::LevelXp(staff.Level() + 1)},
          {"staff", std::move(members)}};
}

/// The place, from 0, that a field names by a number from 1 to `count`.
int PlaceOf(const Call& call, std::string_view field, int count) {
  const std::int64_t number = call.Number(field);
  if (number < 1 || number > count) throw HttpError{400};
  return static_cast<int>(number) - 1;
}

Json AddTalent(const Call& call) {
  Staff& staff = call.Caller().staff;
  const int member = PlaceOf(call, "staff", Staff::kMembers);
  const int talent = PlaceOf(call, "talent", Staff::kTalents);
  int& level = staff.talents[member][talent];
  if (staff.UnspentPoints(member) < 1 || level >= Staff::kTopTalentLevel) return {{"success", false}};
  ++level;
  FitTokensToTalents(call.Caller(), call.now);
  AdvanceMission(call.world, call.Caller(), Mission::Type::AddTalent, call.now);
  return {{"success", true},
          {"points_available", staff.UnspentPoints(member)},
          {"talent", TalentJson(staff, member, talent)}};
}

const Paths paths = {{"staff/get", GetStaff}, {"staff/add-talent", AddTalent}};

}  // namespace
}  // namespace server

#include "game/talents/TalentTree.h"

#include <algorithm>

#include "engine/core/Json.h"
#include "engine/core/Text.h"

namespace vexa::TalentTree {
namespace {

/// The reply says how many sets of texts there are, so a damaged one must not ask for two billion.
constexpr int kMostLevels = 1000;

std::vector<LocalizeHelper::TextReplace> ReplacementsOf(const Json& byLevel, int maxLevel) {
  std::vector<LocalizeHelper::TextReplace> sets(std::max(maxLevel, 0));
  if (Members(byLevel).empty()) return sets;
  for (int level = 1; level <= maxLevel; ++level)
    WithMember(byLevel, std::to_string(level),
               [&](const Json& set) { sets[level - 1] = LocalizeHelper::TextReplace::FromToken(set); });
  return sets;
}

}  // namespace

Talent Talent::TalentFromToken(const Json& token, int staffID) {
  Talent read{.staffID = staffID};
  ReadInto(read.talent, token, "talent");
  ReadInto(read.level, token, "level");
  ReadInto(read.maxLevel, token, "max");
  if (read.maxLevel > kMostLevels) throw JsonError("max", Format("{0} is out of range", read.maxLevel));
  WithMember(token, "text_replace",
             [&](const Json& byLevel) { read.replace = ReplacementsOf(byLevel, read.maxLevel); });
  return read;
}

int Talent::sortOrder() const {
  constexpr int kNown = 6;
  constexpr int kOfFirstMember[kNown] = {0, 3, 1, 4, 2, 5};
  constexpr int kOfSecondMember[kNown] = {0, 1, 5, 3, 4, 2};
  if (talent < 0 || talent >= kNown) return kNown;
  if (staffID == 1) return kOfFirstMember[talent];
  if (staffID == 2) return kOfSecondMember[talent];
  return talent;
}

Staff Staff::TalentTreeStaffFromToken(const Json& token) {
  Staff staff;
  ReadInto(staff.id, token, "id");
  ReadInto(staff.points, token, "points");
  ReadInto(staff.pointsAvailable, token, "points_available");
  WithElements(token, "talents",
               [&](const Json& talent) { staff.talents.push_back(Talent::TalentFromToken(talent, staff.id)); });
  return staff;
}

void Staff::UpdateDataOnLevelUp(int pointsAvailable, const Talent& updatedTalent) {
  this->pointsAvailable = pointsAvailable;
  for (Talent& talent : talents)
    if (talent.talent == updatedTalent.talent) talent.LevelUp(updatedTalent.level);
}

}  // namespace vexa::TalentTree

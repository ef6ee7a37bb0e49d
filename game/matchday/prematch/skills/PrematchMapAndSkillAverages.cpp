/*
 * Reduces each team to four role values, hands them to the role displays in pairs of left and
 * right, and later reveals the displays one after another. Init sets the map's name at once, but
 * leaves the values to a task that works out one team per frame. The part stays transparent until
 * FadeInSequence.
 */
#include "game/matchday/prematch/skills/PrematchMapAndSkillAverages.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/matchday/prematch/PrematchComparison.h"
#include "game/matchday/prematch/PrematchRoles.h"

namespace vexa {

namespace {

// In a team of five, three are left once the sniper and the support are taken.
constexpr float kRiflersOfATeam = 3;
constexpr float kMaximumDelta = 40;
constexpr float kUnitsPerPoint = 3;

struct RoleValues {
  float rifler = 0, support = 0, sniper = 0, leader = 0;
};

// The order counts: the best sniper is taken out first, then the best support of those left, and
// the rest are riflers. The leader is sought among all players, because he also fills one of the
// other roles. A role that nobody fills stays 0.
RoleValues RoleValuesOf(const std::vector<Player>& players) {
  RoleValues values;
  std::vector<Player> remaining = PrematchRoles::ByRating(players);
  if (const auto sniper = PrematchRoles::TakeBest(remaining, PrematchRoles::Sniper))
    values.sniper = sniper->awperRoleSkillSum();
  if (const auto support = PrematchRoles::TakeBest(remaining, PrematchRoles::Support))
    values.support = support->supportRoleSkillSum();
  for (const Player& rifler : remaining) values.rifler += rifler.riflerRoleSkillSum();
  // The divisor is fixed, so a missing rifler counts as 0: two riflers at 60 and 45 give 105 / 3 =
  // 35.
  values.rifler /= kRiflersOfATeam;
  if (const auto leader = PrematchRoles::Best(players, PrematchRoles::Leader))
    values.leader = leader->iglRoleSkillSum();
  return values;
}

}  // namespace

DESCRIBE_COMPONENT(PrematchMapAndSkillAverages, PrematchPart, fadeCanvasGroup, mapNameTxt, riflerSkillAverage,
                   supportSkillAverage, sniperSkillAverage, iglSkillAverage)

void PrematchMapAndSkillAverages::Init(const Team& leftTeam, const Team& rightTeam,
                                       const std::vector<std::string>& maps) {
  fadeCanvasGroup->SetAlpha(0);
  mapNameTxt->SetText(GetTextFromMapIdentifier(FirstOf(maps)));
  Run(InitializeSkillAverages(leftTeam.players, rightTeam.players));
}

// The lists are taken by value, because the task goes on after Init has returned and needs copies
// of its own.
Task PrematchMapAndSkillAverages::InitializeSkillAverages(std::vector<Player> leftPlayers,
                                                          std::vector<Player> rightPlayers) {
  co_await EndOfFrame();
  const RoleValues left = RoleValuesOf(leftPlayers);
  co_await EndOfFrame();
  const RoleValues right = RoleValuesOf(rightPlayers);
  PrematchComparison::InitAll({{riflerSkillAverage, {left.rifler, right.rifler}},
                               {supportSkillAverage, {left.support, right.support}},
                               {sniperSkillAverage, {left.sniper, right.sniper}},
                               {iglSkillAverage, {left.leader, right.leader}}},
                              kMaximumDelta, kUnitsPerPoint);
}

void PrematchMapAndSkillAverages::FadeInSequence() {
  Fade(fadeCanvasGroup, 1);
  // The delays all count from this call, so the displays follow each other in steps of 0.25.
  Later(0.75f, [this] { sniperSkillAverage->ShowSkillAverageSequence(); });
  Later(1, [this] { supportSkillAverage->ShowSkillAverageSequence(); });
  Later(1.25f, [this] { riflerSkillAverage->ShowSkillAverageSequence(); });
  Later(1.5f, [this] { iglSkillAverage->ShowSkillAverageSequence(); });
}

void PrematchMapAndSkillAverages::PrepareToRedoSequence() {
  for (const auto& display : {riflerSkillAverage, supportSkillAverage, sniperSkillAverage, iglSkillAverage})
    display->PrepareToRedoSequence();
}

}  // namespace vexa

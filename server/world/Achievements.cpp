#include "server/world/Achievements.h"

#include <algorithm>

#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Knowledge.h"

namespace server {

int Achievement::Level() const { return static_cast<int>(std::ranges::upper_bound(goals, count) - goals.begin()); }

void CountDeed(World& world, const Team& team, Deed deed) { ++world.deeds[team.id][deed]; }

std::vector<Achievement> AchievementsOf(World& world, const Team& team, Time now) {
  LadderRecordOf(world, team);
  TournamentsOf(world, team, now);

  std::map<Deed, int> done = world.deeds[team.id];
  for (const auto& [id, match] : world.matches)
    if (IsSecretTo(world, match, team.id, now) && match.Winner() == team.id) --done[Deed::WinMatch];
  int cardUpgrades = 0;
  for (const Card& card : team.cards) cardUpgrades += card.level - 1;
  return {{"play_match", {5, 50, 500}, done[Deed::PlayMatch]},
          {"powerhouse", {3, 25, 250}, done[Deed::WinMatch]},
          {"ladder", {3, 30, 300}, done[Deed::PlayLadderMatch]},
          {"up_rising", {1, 7, 15}, LadderStanding::TierOf(team.ladder.HighestPoints()) - 1},
          {"team_training", {3, 30, 300}, done[Deed::Train]},
          {"youth_bias", {5, 50, 500}, done[Deed::SpinYouth]},
          {"youth", {1, 5, 25}, done[Deed::HireYouth]},
          {"sponsor", {1, 5, 25}, done[Deed::SignSponsor]},
          {"upgrade_tactics_card", {5, 50, 150}, cardUpgrades},
          {"entrepreneur", {5, 20, 50}, team.staff.Level() - 1}};
}

}  // namespace server

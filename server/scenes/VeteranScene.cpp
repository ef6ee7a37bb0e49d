// The player's team after two years of daily play: all that can be had, and the largest figures that a screen meets.

#include <algorithm>
#include <set>

#include "server/world/Scenes.h"
#include "server/world/Talents.h"
#include "server/world/World.h"
#include "server/world/competitions/Rivals.h"

namespace server {
namespace {

constexpr Time kAge = 2 * 365 * kDay;
constexpr int kSkins = 2'000;

void CollectSkins(World& world, Dice& dice, Team& team) {
  // Skins that the team has already count too, so it ends with exactly 2,000 unless it had more
  // before.
  while (team.skins.size() < kSkins)
    team.skins.push_back(MakeSkin(world, dice, RollRarity(dice), world.madeAt - dice.Between(0, kAge)));
}

/// Everybody wears the best that is left in each slot.
void DressSquad(Team& team) {
  std::vector<Skin*> bestFirst;
  for (Skin& skin : team.skins) {
    // A playerId of 0 marks a skin as free below, so former wearers have to be cleared first. The
    // pointers stay valid because team.skins doesn't grow in here.
    skin.playerId = 0;
    bestFirst.push_back(&skin);
  }
  std::ranges::stable_sort(bestFirst, std::greater(), &Skin::Value);
  for (const Player& player : team.players) {
    std::set<std::string_view> dressed;
    // The order of the two tests matters: if insert came first, a skin that another player wears
    // would mark the slot as filled. With skins worth 9, 7 and 4 for one slot, the first player
    // gets 9, the second 7 and the third 4.
    for (Skin* skin : bestFirst)
      if (skin->playerId == 0 && dressed.insert(skin->type->weapon->slot).second) skin->playerId = player.id;
  }
}

void TrainSquad(Team& team) {
  constexpr int kCareersOfANewWorld = 100;
  for (Player& player : team.players) {
    player.skills.fill(100);
    player.signedAt = team.created;
    player.views = 18'000'000;
    player.subscriptions = 1'300'000;
    // A copy, because adding the career to itself would double it at each step. The loop adds the
    // copy 99 times, which makes 100 times the first figures.
    const Stats before = player.career;
    for (int more = 1; more < kCareersOfANewWorld; ++more) player.career += before;
  }
}

/// All cards, with copies that no level needs any more.
void CompleteCards(Dice& dice, Team& team, Time now) {
  for (const CardType& type : CardTypes())
    if (std::ranges::count(team.cards, &type, &Card::type) == 0) team.cards.push_back({.type = &type});
  for (Card& card : team.cards) {
    card.level = Card::kTopLevel;
    card.amount = dice.Between(100, 2'000);
    card.active = card.type->side == "CT" || card.type->rarity >= 3;  // three attacks on each map
    card.lastUpgraded = now - dice.Between(100, 600) * kDay;
  }
}

/// The top level's points don't reach for all talents.
void SpendTalentPoints(Staff& staff) {
  staff.xp = 2 * Staff::LevelXp(Staff::kTopLevel);
  // Cleared first, so that all points can be handed out anew. Each talent in turn then takes what
  // is left, up to its top level, so the later ones may get nothing.
  staff.talents = {};
  for (int member = 0; member < Staff::kMembers; ++member)
    for (int& talent : staff.talents[member]) talent = std::min(Staff::kTopTalentLevel, staff.UnspentPoints(member));
}

// The order of the steps matters: TrainSquad reads the date of the team's creation, DressSquad
// needs the collected skins, and the tokens are fitted to talents that must be set by then.
void Veteran(World& world) {
  Team& team = world.teams.front();
  const Time now = world.madeAt;
  Dice dice = world.DiceFor("veteran");
  team.created = now - kAge;
  TrainRivals(world, static_cast<int>(kAge / LadderSeason(world, now).length));
  TrainSquad(team);
  CollectSkins(world, dice, team);
  DressSquad(team);
  CompleteCards(dice, team, now);
  SpendTalentPoints(team.staff);
  FitTokensToTalents(team, now);

  team.cash = 8'765'432'109'876;
  team.credits = 1'234'567;
  // Gifts pass the caps.
  for (Tokens* tokens : {&team.trainingTokens, &team.youthTokens, &team.ladderTokens}) tokens->Add(400, now);
  team.academy.youth.skills.fill(100);
  team.academy.acceptedSpins = Academy::kSpins - 1;
  for (int more = Bonus(team, Perk::Columns); more > 0; --more) team.academy.spin.push_back(Academy::RollColumn(dice));
  team.ladder.points = team.ladder.seasonHigh = 2'950;
  world.deeds[team.id] = {{Deed::PlayMatch, 12'000}, {Deed::WinMatch, 6'500},  {Deed::PlayLadderMatch, 11'000},
                          {Deed::Train, 9'000},      {Deed::SpinYouth, 4'500}, {Deed::HireYouth, 600},
                          {Deed::SignSponsor, 150}};
}

const Scenes scenes = {{"veteran", Veteran}};

}  // namespace
}  // namespace server

#include "server/world/World.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "server/wire/Records.h"
#include "server/world/looks/Faces.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

constexpr Time kNow = 1'780'000'000;

class EveryWorld : public testing::TestWithParam<std::uint32_t> {
 protected:
  World world = MakeWorld(GetParam(), kNow);
};
INSTANTIATE_TEST_SUITE_P(Seeds, EveryWorld, testing::Values(0, 1, 4'000'000'000));

TEST_P(EveryWorld, GivesNoIdAndNoNameTwice) {
  std::set<Id> ids;
  std::set<std::string> names;
  const auto expectNew = [&](Id id) { EXPECT_TRUE(id > 0 && ids.insert(id).second) << id; };
  for (const Team& team : world.teams) {
    expectNew(team.id);
    EXPECT_TRUE(names.insert(team.name).second) << team.name;
    for (const Skin& skin : team.skins) expectNew(skin.id);
    std::vector<Player> players = team.players;
    players.push_back(team.academy.youth);
    for (const Player& player : players) {
      expectNew(player.id);
      for (const std::string_view slot : kWeaponSlots) expectNew(player.SlotId(slot));
      EXPECT_TRUE(names.insert(player.nickname).second) << player.nickname;
    }
  }
  expectNew(world.NextId());
  for (int i = 0; i < 3000; ++i) EXPECT_TRUE(names.insert(world.NextNickname()).second);
}

TEST_P(EveryWorld, EveryTeamIsReadyToPlayEveryMap) {
  ASSERT_GE(world.teams.size(), 60);
  for (const Team& team : world.teams) {
    SCOPED_TRACE(team.name);
    std::vector<Id> lineUp;
    for (const Player* player : team.LineUp()) lineUp.push_back(player->id);
    ASSERT_EQ(lineUp.size(), 5);
    for (const MapTactics& tactics : team.tactics) {
      EXPECT_TRUE(std::ranges::is_permutation(tactics.attackers, lineUp));
      EXPECT_TRUE(std::ranges::is_permutation(tactics.defenders, lineUp));
    }
    for (const std::string_view map : kMaps) {
      for (const std::string_view side : {"T", "CT"}) {
        const auto inUse = [&](const Card& card) {
          return card.active && card.type->map == map && card.type->side == side;
        };
        EXPECT_EQ(std::ranges::count_if(team.cards, inUse), 3) << map << " " << side;
      }
    }
    for (int member = 0; member < Staff::kMembers; ++member) EXPECT_GE(team.staff.UnspentPoints(member), 0);
  }
}

TEST_P(EveryWorld, SkinsAreWornByTheOwnersPlayersOneToASlot) {
  for (const Team& team : world.teams) {
    for (const Skin& skin : team.skins) {
      if (skin.playerId == 0) continue;
      const auto wearer = std::ranges::find(team.players, skin.playerId, &Player::id);
      ASSERT_NE(wearer, team.players.end());
      EXPECT_EQ(team.Equipped(*wearer, skin.type->weapon->slot), &skin);
    }
  }
}

TEST_P(EveryWorld, NoTwoLogosShareMascotAndColourAndEachShowsWhatItsTeamIsCalled) {
  std::set<std::pair<int, int>> seen;
  int colors = 0, mascots = 0;
  for (const Team& team : world.teams) {
    const Json logo = Json::parse(team.logo);
    const int mascot = logo["IllustrationData"]["Illustration"], ramp = logo["GradientData"]["Ramp"];
    EXPECT_TRUE(seen.emplace(mascot, ramp).second) << team.name;
    if (team.name.starts_with("Scarlet ")) EXPECT_EQ(ramp, 0) << team.name;
    if (team.name.ends_with(" Wolves")) EXPECT_EQ(mascot, 1) << team.name;
    colors += team.name.starts_with("Scarlet ");
    mascots += team.name.ends_with(" Wolves");
  }
  EXPECT_TRUE(colors > 0 && mascots > 1);
}

TEST_P(EveryWorld, AYouthLooksHisAge) {
  for (const Team& team : world.teams) {
    const Json looks = Json::parse(MakeAppearance(team.academy.youth.looksSeed));
    EXPECT_EQ(looks["accessoryIds"]["beardId"], 0);
    EXPECT_EQ(looks["bodyTextureIds"]["armsId"], 0);
    EXPECT_NE(looks["accessoryIds"]["hairAndHatsId"], 0);
    EXPECT_NE(looks["decalIds"]["hairRampId"], 7);
  }
}

TEST_P(EveryWorld, EveryLadderRankIsHeldByOneTeam) {
  world.teams[5].ladder = world.teams[9].ladder;
  std::set<int> ranks;
  for (const Team& team : world.teams) {
    const Json rating = LadderRatingJson(world, team);
    ranks.insert(rating["global_rank"].get<int>());
    EXPECT_LE(rating["country_rank"], rating["region_rank"]);
    EXPECT_LE(rating["region_rank"], rating["global_rank"]);
    EXPECT_LE(rating["next_tier"], 17);
  }
  EXPECT_EQ(ranks.size(), world.teams.size());
  const Team& best = *std::ranges::max_element(world.teams, {}, [](const Team& team) { return team.ladder.points; });
  EXPECT_EQ(LadderRatingJson(world, best)["global_rank"], 1);
}

TEST(World, TheSeedAloneDecidesWhoIsInIt) {
  const auto lastTeam = [](std::uint32_t seed, Time now) {
    const World world = MakeWorld(seed, now);
    const Team& team = world.teams.back();
    const Json player = PlayerJson(world, &team, team.players[2], now);
    return Json{team.name, team.logo, team.shirt, player["nickname"], player["skills"], player["appearance"]};
  };
  EXPECT_EQ(lastTeam(5, kNow), lastTeam(5, kNow + 1000 * kDay));
  EXPECT_NE(lastTeam(5, kNow), lastTeam(6, kNow));
}

TEST(Tokens, RefillOneByOneUpToTheCap) {
  const struct {
    const char* what;
    int added;
    Time addedAt, askedAt;
    int count;
    Time nextIn;
  } cases[] = {
      {"part of a period", 0, 0, 99, 1, 1},
      {"a whole period", 0, 0, 100, 2, 100},
      {"long after", 0, 0, 10'000, 3, 0},
      {"spending keeps the refill under way", -1, 130, 150, 1, 50},
      {"spending from a full store starts a refill", -1, 950, 960, 2, 90},
      {"a gift passes the cap", 5, 10, 10'000, 6, 0},
      {"a clock set back takes nothing away", 0, 0, -500, 1, 100},
  };
  for (const auto& c : cases) {
    Tokens tokens{.max = 3, .period = 100, .counted = 1, .countedAt = 0};
    tokens.Add(c.added, c.addedAt);
    EXPECT_EQ(tokens.Count(c.askedAt), c.count) << c.what;
    EXPECT_EQ(tokens.NextIn(c.askedAt), c.nextIn) << c.what;
  }
}

TEST(Names, AreThoseOfTheCountryOrOfOneWherePeopleBearTheSame) {
  for (const auto& [country, named] :
       {std::pair{"se", "se"}, {"kr", "kr"}, {"at", "de"}, {"cl", "mx"}, {"is", "en"}, {"xx", "en"}})
    EXPECT_EQ(NationOf(country).country, named) << country;
}

}  // namespace
}  // namespace server

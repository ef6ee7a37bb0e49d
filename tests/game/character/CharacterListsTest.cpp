/*
 * Checks the lists that characters are put together from: item groups against the master list, the
 * sample server's looks against the lists and weight ranges, and the accessories and lattices
 * against the meshes they produce. ForEachItemId carries much of this, as it visits the id fields
 * of a record by name together with the matching lists. The tests at the end cover resource paths,
 * weighted draws and shuffling on their own.
 */
#include <map>
#include <set>

#include "engine/core/Json.h"
#include "engine/draw/MeshRenderer.h"
#include "game/character/random/CharacterCreatorTemplateCollection.h"
#include "game/character/random/Extensions.h"
#include "server/world/World.h"
#include "server/world/looks/Faces.h"
#include "tests/game/character/CharacterTest.h"

namespace vexa {
namespace {

class CharacterListsTest : public CharacterTest {};

TEST_F(CharacterListsTest, EveryItemOfAGroupIsFoundInTheMasterAndTheFirstGroupKeepsItsIds) {
  const CustomizationItemsRepository& repository = Creator().Repository();
  for (int place = 0; place < repository.GetCount(); ++place) {
    const CharacterCustomizationItems& group = repository.GetStartItems(place);
    // Counts as far as the master's hair list reaches and wraps around in shorter lists: in a list
    // of 5, entry 7 stands for id 2.
    for (int entry = 0; entry < std::ssize(Master().accessorySettings.hairAndHats); ++entry) {
      CharacterAppearanceSettings drawn{.characterCustomizationItemsListId = place, .logoJSON = "{}", .playerID = 4};
      ForEachItemId(drawn, [&](std::string_view, int& id, const auto& list) { id = entry % list.size(); }, group);
      CharacterAppearanceSettings converted = repository.ConvertSettingsToMasterList(drawn);
      // The id now points into the master's list and must name the same item that the drawn id
      // named in the group's. The check for a negative id comes first, because at() would throw.
      const auto expectSameItem = [&](std::string_view name, int id, const auto& ofGroup, const auto& ofMaster) {
        EXPECT_TRUE(id >= 0 && ofMaster.at(id) == ofGroup[entry % ofGroup.size()]) << name << " of group " << place;
        // In group 0 the conversion must leave the ids as they were.
        EXPECT_TRUE(place > 0 || id == entry % std::ssize(ofMaster)) << name;
      };
      ForEachItemId(converted, expectSameItem, group, Master());
      // The result belongs to the master list, number 0, and the logo and player id of the input
      // are not carried over.
      EXPECT_TRUE(converted.characterCustomizationItemsListId == 0 && !converted.logoJSON && converted.playerID == 0);
    }
  }
  // Settings that do not fit are refused by throwing: here a group number of 4, and below a weight
  // list of only three values.
  EXPECT_ANY_THROW(repository.ConvertSettingsToMasterList({.characterCustomizationItemsListId = 4}));
  EXPECT_ANY_THROW(repository.ConvertSettingsToMasterList({.blendShapeSettings = {{1, 2, 3}}}));
}

TEST_F(CharacterListsTest, TheSampleServerDrawsAllThatTheListsHoldAndNothingElse) {
  constexpr int kPeople = 1500;
  std::map<std::string_view, std::multiset<int>> drawn;
  const auto ranges = Master().blendShapeWeightRanges.InOrder();
  std::vector<float> greatest(ranges.size());
  CharacterAppearanceSettings looks;
  // The seeds are fixed, so the same 1500 people are drawn in every run and the shares below do
  // not vary by chance.
  for (int seed = 0; seed < kPeople; ++seed) {
    looks = *CharacterAppearanceSettings::Parse(server::MakeAppearance(seed));
    ForEachItemId(looks, [&](std::string_view name, int id) { drawn[name].insert(id); });
    for (std::size_t shape = 0; shape < ranges.size(); ++shape)
      greatest[shape] = std::max(greatest[shape], looks.blendShapeSettings.headBlendShapeWeights.at(shape));
  }

  // The multiset is sorted, so its ends are the smallest and the greatest id drawn. With 0 and
  // size - 1 there, both ends of the list are reached and no id lies outside it.
  const auto expectWholeList = [&](std::string_view name, int, const auto& list) {
    EXPECT_EQ(*drawn[name].begin(), 0) << name;
    EXPECT_EQ(*drawn[name].rbegin(), list.size() - 1) << name;
  };
  ForEachItemId(looks, expectWholeList, Master());
  // An exact match is meant: at least one person must get the full weight, and nobody more.
  for (std::size_t shape = 0; shape < ranges.size(); ++shape) EXPECT_EQ(greatest[shape], ranges[shape].max) << shape;

  const auto share = [&](std::string_view name, int id) {
    return static_cast<double>(drawn[name].count(id)) / kPeople;
  };
  // Id 0 means that nothing is worn, so the rest is the share of wearers: about 375 of 1500, give
  // or take 60.
  EXPECT_NEAR(1 - share("eyeWearId", 0), 0.25, 0.04);
  EXPECT_NEAR(1 - share("accessoryIds.beardId", 0), 0.33, 0.04);
  EXPECT_LT(share("hairRampId", 8) + share("hairRampId", 9), 0.08);
}

TEST_F(CharacterListsTest, NoTwoOfANewSquadShareAHairStyle) {
  for (const server::Team& team : server.Snapshot().teams) {
    // A style that occurs twice is stored once, which leaves the set smaller than the team.
    std::set<int> styles;
    for (const server::Player& player : team.players)
      styles.insert(
          CharacterAppearanceSettings::Parse(server::MakeAppearance(player.looksSeed))->accessoryIds.hairAndHatsId);
    EXPECT_EQ(styles.size(), team.players.size()) << team.name;
  }
}

TEST_F(CharacterListsTest, AFreeAgentKeepsHisFaceInHisNewTeam) {
  const std::int64_t teamId = server.AddTeam("buyer");
  server.Change([&](server::World& world) {
    // Gives the team money and, below, a free place, so that the purchase does not fail for want
    // of either.
    world.FindTeam(teamId)->cash = 100'000'000;
    world.FindTeam(teamId)->players.pop_back();
  });
  // Takes the last player of a reply. This works for the signing because a new player is expected
  // at the end of the team's list.
  const auto lastPlayerOf = [&](const char* path) {
    return Share(
        Elements(Member(Member(*ParseJson(server.Ask(path, {{"token", "buyer"}})), "data"), "players")).back());
  };
  const SharedJson agent = lastPlayerOf("transfer/get-daily-free-agents");
  server.Ask("transfer/buy-free-agent", {{"token", "buyer"}, {"free_agent_id", TextOf(Member(*agent, "id"))}});
  const SharedJson signing = lastPlayerOf("player/get-players");
  EXPECT_EQ(TextOf(Member(*signing, "id")), TextOf(Member(*agent, "id")));
  // The texts are compared whole, so not one value of the appearance may change with the move.
  EXPECT_EQ(TextOf(Member(*signing, "appearance")), TextOf(RequiredMember(*agent, "appearance")));
}

TEST_F(CharacterListsTest, TheNeutralLatticeLeavesEveryAccessoryAsItWasModelled) {
  const AccessorySettings& lists = Master().accessorySettings;
  using Ids = AccessoryIdSettings;
  // Pairs each id field with its list through a pointer to the member, so that one loop can set
  // any slot.
  for (const auto& [slot, list] : {std::pair(&Ids::hairAndHatsId, &lists.hairAndHats),
                                   {&Ids::eyeWearId, &lists.eyeWear},
                                   {&Ids::beardId, &lists.beards},
                                   {&Ids::headphonesId, &lists.headphones},
                                   {&Ids::scarfId, &lists.scarfs},
                                   {&Ids::earringsId, &lists.earrings},
                                   {&Ids::nosePiercingId, &lists.nosePiercings},
                                   {&Ids::eyePiercingId, &lists.eyePiercings}}) {
    // The first place of each list is empty and stands for wearing nothing, which is why the loop
    // below starts at 1.
    EXPECT_FALSE(list->front());
    const float mayMove = slot == &Ids::beardId ? 0.02f : 0.0005f;  // beards follow the cheeks
    for (int id = 1; id < std::ssize(*list); ++id) {
      CharacterAppearanceSettings looks;
      looks.accessoryIds.*slot = id;
      // Only this slot is set, so the first mesh found below the head is the accessory in
      // question.
      const Bounds worn = Creator().CreateCharacter(looks)->FindBelow("Head")->GetBelow<MeshRenderer>()->LocalBounds();
      const Bounds modelled = list->at(id)->Prototype().GetBelow<MeshRenderer>()->LocalBounds();
      // Compares the two opposite corners of the bounding boxes, not the single vertices.
      EXPECT_LT(glm::distance(worn.min, modelled.min) + glm::distance(worn.max, modelled.max), mayMove)
          << list->at(id)->Path();
    }
  }
}

TEST_F(CharacterListsTest, EveryLatticeChangesTheSkullAndLeavesTheNeckInItsCollar) {
  const auto headOf = [](int lattice) {
    const Ref<Object> person = Creator().CreateCharacter({.latticeDeformId = lattice});
    return person->FindBelow("head_lp_base")->Get<MeshRenderer>()->GetMesh()->Vertices();
  };
  const std::vector<Vec3> neutral = headOf(0);
  for (int lattice = 1; lattice < Master().latticeRepository.GetLatticeCount(); ++lattice) {
    const std::vector<Vec3> bent = headOf(lattice);
    float skull = 0, neck = 0;
    for (std::size_t index = 0; index < bent.size(); ++index) {
      // The height is read from the neutral head, so the same vertices count as skull or neck
      // whatever the lattice does to them. This relies on the vertices keeping their order.
      const float moved = glm::distance(bent[index], neutral[index]), height = neutral[index].y;
      if (height > 1.5f) skull = std::max(skull, moved);
      if (height > 1.41f && height < 1.45f) neck = std::max(neck, moved);
    }
    // One vertex that moves far enough is sufficient for the skull, while in the neck no vertex
    // may move further than the limit.
    EXPECT_GT(skull, 0.01f) << lattice;
    EXPECT_LT(neck, 0.006f) << lattice;
  }
}

TEST(ResourceReferenceTest, GivesThePathBelowTheResourcesFolder) {
  // The extension is dropped along with everything up to the folder. A path outside the folder, or
  // the bare folder, gives an empty text.
  for (const auto& [path, below] : {std::pair("Assets/Resources/Shirts/red.png", "Shirts/red"),
                                    {"Resources/a.jpg", "a"},
                                    {"Assets/Shirts/red.png", ""},
                                    {"Resources", ""}})
    EXPECT_EQ(ResourceReference{path}.GetResourcePath(), below) << path;
}

TEST(LootTableTest, DrawsByWeight) {
  App app;
  Random::Shared().Seed(1);
  const LootTable<char> table{{{'a', 1}, {'b', 3}}};
  int firsts = 0;
  for (int draw = 0; draw < 2000; ++draw) firsts += table.GetRandomItem() == 'a';
  // Weight 1 of a total of 4 gives 2000 / 4 = 500 draws of 'a'. The tolerance of 60 is about three
  // standard deviations.
  EXPECT_NEAR(firsts, 500, 60);
  EXPECT_EQ(LootTable<char>().GetRandomItem(), std::nullopt);
  // With no weight at all the first item is given, whereas an empty table gives none.
  EXPECT_EQ((LootTable<char>{{{'a', 0}, {'b', 0}}}).GetRandomItem(), 'a');

  const auto collection = FromJsonText<CharacterCreatorTemplateCollection>(
      R"({"templates": [{"subRacialGroups": {"_lootTableItems": [{"weight": 2}, {"weight": 3}]}}]})");
  EXPECT_EQ(collection.templates.at(0).subRacialGroups.CalculateTotalWeight(), 5);
}

TEST(ExtensionsTest, ShufflesWithoutTheSharedGenerator) {
  App app;
  // A copy to compare with afterwards: the next number of both agrees only if the shuffle drew
  // nothing from the shared generator.
  Random untouched = Random::Shared();
  const std::string letters = "abcdefghijklmnopqrstuvwxyz";
  std::string shuffled = letters;
  character::Extensions::Shuffle(shuffled);
  // All letters must still be there, in another order. With 26 of them, a shuffle that happens to
  // change nothing is practically impossible.
  EXPECT_TRUE(shuffled != letters && std::ranges::is_permutation(shuffled, letters));
  EXPECT_EQ(Random::Shared().Fraction(), untouched.Fraction());
}

}  // namespace
}  // namespace vexa

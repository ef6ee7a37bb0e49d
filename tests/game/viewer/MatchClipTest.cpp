/*
 * Checks the data behind a highlight clip without playing it. A clip is read from JSON, its needs
 * are worked out (players on each side, fighters before and after the bomb, weapon classes), and
 * its actors get their health and weapons from the round. Most of the cases feed in something
 * unknown or absent and pin what takes its place. The last test covers the random helpers in
 * MatchUtil.
 */
#include "game/viewer/clips/MatchClip.h"

#include <numeric>
#include <set>

#include "engine/core/Object.h"
#include "game/viewer/MapRoundInfoDAO.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/clips/MatchClipInfo.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;
using MatchClipTest = DrivenTest;

// The parsed result is used without a check, so the text has to be valid JSON.
MatchClip ClipOf(std::string_view text) { return MatchClip::MatchClipFromToken(*ParseJson(text)); }

ClipAction Shot(int by, int at, WeaponId weapon) {
  return ShootingDamageAction{{by}, at, 10, static_cast<int>(weapon)};
}

TEST_F(MatchClipTest, KeepsOnlyShotsAndForgivesTheAreasCase) {
  // Of the four actions only the last is kept: the type must be exactly "shoot", in small letters.
  // The clip names no grenades and the shot no kill, so those two expected values are defaults.
  const MatchClip clip = ClipOf(R"({"seed": -4, "pov": 1, "area": "Mid", "ct_ids": [1], "t_ids": [3, 2], "actions": [
      {"type": "plant"}, {"type": "Shoot"}, null,
      {"type": "shoot", "player_id": 1, "target_id": 2, "damage": 90, "weapon_id": 7, "headshot": true}]})");
  EXPECT_THAT(std::tuple(clip.seed, clip.povId, clip.mapArea, clip.ct.size(), clip.t.at(1).playerId, clip.grenades),
              FieldsAre(-4, 1, MapAreas::M, 1, 2, ElementsAre(GrenadeEffect::Smoke, GrenadeEffect::Molotov)));
  ASSERT_EQ(clip.actions.size(), 1);
  const auto& shot = std::get<ShootingDamageAction>(clip.actions[0]);
  EXPECT_THAT(std::tuple(shot.playerId, shot.targetId, shot.damage, shot.weaponId, shot.headshot, shot.kill),
              FieldsAre(1, 2, 90, 7, true, false));

  // The area is read in either case, and an unknown one such as "C" becomes A. Without a seed each
  // reading draws its own, so two clips from the same text differ.
  EXPECT_EQ(ClipOf(R"({"area": "b"})").mapArea, MapAreas::B);
  EXPECT_EQ(ClipOf(R"({"area": "C"})").mapArea, MapAreas::A);
  EXPECT_NE(ClipOf("{}").seed, ClipOf("{}").seed);
}

TEST_F(MatchClipTest, AsksForThoseWhoFightBeforeAndAfterTheBomb) {
  MatchClip clip = ClipOf(R"({"pov": 1, "area": "B", "t_ids": [1, 2], "ct_ids": [3, 4, 5]})");
  // Player 9 is on neither side, and the plant in the middle divides the shots into before and
  // after.
  clip.actions = {Shot(1, 3, WeaponId::Ak47), Shot(1, 3, WeaponId::Bayonet), Shot(9, 2, WeaponId::Negev),
                  TryPlantBombAction(),       Shot(4, 1, WeaponId::AWP),     Shot(2, 5, WeaponId::Glock18)};
  const MatchClipInfo info = MatchClipInfo::GetRequirementFromMatchClip(clip);
  EXPECT_THAT(std::tuple(info.mapArea, info.terroristCount, info.counterTerroristCount, info.bombPlacement,
                         info.bombDeffusement, info.povTerrorist, info.povCounterTerrorist),
              FieldsAre(MapAreas::B, 2, 3, true, false, true, false));
  // The numbers fit counting each player once, where he first fights as shooter or target: 1 and 3
  // before the plant, then 2, 4 and 5 after it. The shot by the unknown 9 brings in nobody, or
  // player 2 would already count before.
  EXPECT_THAT(std::tuple(info.tCountBeforeKeyEvent, info.tCountAfterKeyEvent, info.ctCountBeforeKeyEvent,
                         info.ctCountAfterKeyEvent),
              FieldsAre(1, 1, 1, 2));
  EXPECT_THAT(info.terroristWeaponsAllowed, FieldsAre(true, false, false, true, false, false));
  EXPECT_THAT(info.counterTerroristWeaponsAllowed, FieldsAre(false, false, false, false, false, true));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("No team with player id 9")));

  const MatchClipInfo empty = MatchClipInfo::GetRequirementFromMatchClip(ClipOf("{}"));
  // Without a viewpoint neither side is marked as his, and the only error is the one about him.
  // That of player 9 was already taken above.
  EXPECT_FALSE(empty.povTerrorist || empty.povCounterTerrorist);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Could not find pov player!")));
}

TEST_F(MatchClipTest, AnActorGetsTheLastWeaponOfEachClass) {
  const Ref<MatchUtil> util = Show("<object><MatchUtil/></object>")->Get<MatchUtil>();
  // Id 2 appears twice on purpose, and the round also lists 99, which has no reference at all.
  util->weaponRef = WrapAll<WeaponReference>(FromJsonText<Records<WeaponReferenceDTO>>(R"([{"id": 1, "type": "ak47"},
      {"id": 2, "type": "nova"}, {"id": 2, "type": "scout", "skin": {"id": 77}}, {"id": 3, "type": "kni"}, {"id": 4, "type": "he"}])"));
  const MapRoundInfoDAO round(
      FromJsonText<std::shared_ptr<MapRoundInfoDTO>>(R"({"player_weapons": {"7": [1, 2, 3, 4, 99]}})"));

  ActorStartConfig actor = ActorStartConfig::ActorStartConfigFromToken(7);
  actor.SetDataBeforeRun(63.9f, round, *util);
  // Health is cut, not rounded: 63.9 gives 63. In slot 0 the scout replaces the ak47 because it
  // comes later in the list, and it brings skin 77. Slot 1 stays None as nothing in the list
  // belongs there, and neither "he" nor 99 disturbs the others.
  EXPECT_THAT(std::tuple(actor.health, actor.weapons[0].weaponId, actor.weapons[0].skinData.value().id(),
                         actor.weapons[1].weaponId, actor.weapons[2].weaponId),
              FieldsAre(63, WeaponId::SSG08, 77, WeaponId::None, WeaponId::Bayonet));
  // Player 8 has no weapons in this round, so setting them again must clear what player 7 left in
  // the slot.
  actor.playerId = 8;
  actor.SetWeapons(round, *util);
  EXPECT_EQ(actor.weapons[0].weaponId, WeaponId::None);
}

TEST_F(MatchClipTest, RandomValuesKeepTheirBounds) {
  std::set<int> drawn;
  for (int turn = 0; turn < 200; ++turn) {
    drawn.insert(MatchUtil::RandomExclude(0, 4, 2));
    const std::vector<int> values = MatchUtil::GetValuesWithinSum(10, 1 + turn % 4);
    // The values must add up to exactly 10 for one to four parts, so a single part has to be 10
    // itself.
    EXPECT_THAT(std::tuple(values.size(), std::reduce(values.begin(), values.end())), FieldsAre(1 + turn % 4, 10));
    EXPECT_GE(std::ranges::min(values), 0);
  }
  // The upper bound 4 is never drawn and 2 is excluded. All three others must turn up, which 200
  // draws make practically certain.
  EXPECT_THAT(drawn, ElementsAre(0, 1, 3));
}

}  // namespace
}  // namespace vexa

// What each kind of action does to the feed, the rows, the clock and the cash.

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/feed/FeedEntryHandlerV2.h"
#include "game/viewer/feed/ViewerFeed.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::StartsWith;

// The colours belong to the side a team plays in the round, not to the team, so a change of sides
// swaps them.
constexpr const char *kAttack = "#FFC857", *kDefence = "#4D9BFF";

/// An exchange of fire between a1, who has a rifle, and b1, who has a pistol.
std::string Damage(std::string_view more) {
  // Only {0} is filled in here. Names such as @a1 are not JSON and have to be replaced by ids
  // before the text is parsed.
  return Format(R"({"type": "PLAYER_DAMAGE", "player_id": @a1, "enemy_player_id": @b1, "weapon_id": @ak47,
                    "enemy_weapon_id": @glock, {0}})",
                more);
}
// Wounds both: b1 falls from 100 to 70 and a1 to 90. Nobody dies, so no row is expected for it.
const std::string kHit = Damage(R"("damage": 30, "return_damage": 10)");
// The damage exceeds full health on purpose: b1 must end at 0, not at -20.
const std::string kKill = Damage(R"("damage": 120, "is_kill": true, "hit_area": "HEAD")");
// Here the player who is named as the enemy wins the exchange, so b1 comes first in the expected
// row.
const std::string kReturnKill = Damage(R"("return_damage": 100, "is_return_kill": true)");
const std::string kControl = R"({"type": "MAP_CTRL", "team_id": 1, "area": "mid"})";

// The results become the sub-actions in the given order. What is passed as more lands right behind
// that list, so it has to begin with a comma unless it is empty.
std::string Duel(std::string_view type, std::vector<std::string> results, std::string_view more = "") {
  return Format(R"({"type": "{0}", "player_id": @a1, "enemy_player_id": @b1, "sub_actions": [{1}]{2}})", type,
                Join(results, ","), more);
}

class ViewerActionsTest : public ViewerTest {
 protected:
  /// What each row shows from left to right: texts as they read, pictures in brackets.
  std::vector<std::string> Feed() const {
    std::vector<std::string> rows;
    for (const Ref<Object>& row : driver.FindAll("FeedEntry")) {
      std::vector<std::string> parts;
      // Takes labels and images together in the order they are found below the row, which is what
      // lets the result read from left to right.
      for (const Ref<Graphic>& part : row->GetAllBelow<Graphic>()) {
        const std::string& name = part->GetObject().Name();
        // Decoration carries no meaning for the reader of a row and would only clutter the
        // expected texts.
        if (name == "bracket" || name == "backgroundImage" || name == "rule") continue;
        const Ref<Label> label = part.As<Label>();
        // A graphic that is no label is taken to be an image with a sprite. A new kind of graphic
        // in a row must be skipped by name above, or this dereferences null.
        std::string text = label ? label->TextWithoutTags() : "[" + part.As<Image>()->GetSprite()->Name() + "]";
        // The longer prefixes go first. Removing "icon_" at the start would turn
        // skill_icon_calling into skill_calling, which no later prefix matches.
        for (const char* prefix : {"skill_icon_", "weapon_icon_", "icon_"}) text = ReplaceAll(text, prefix, "");
        // Empty labels are left out, so a row that shows nothing at all reads as an empty string
        // and still counts as a row.
        if (!text.empty()) parts.push_back(text);
      }
      rows.push_back(Join(parts, " "));
    }
    return rows;
  }

  // The previous round may still be showing its end. Waiting for that to pass first keeps the
  // second wait from being satisfied by the same round again.
  void NextRoundsEnd() {
    driver.WaitUntil([&] { return !RoundIsOver(); });
    WaitForRoundEnd();
  }
};

TEST_F(ViewerActionsTest, EachActionMakesItsRowsAndWounds) {
  struct Case {
    std::string action;
    std::vector<std::string> rows;
    // A case that names no health expects both players unhurt. As health is compared at the end of
    // a round, these values also show that it starts at 100 again in the next.
    float healthOfA1 = 100, healthOfB1 = 100;
  };
  // Passed to Duel as the extra part. With the weapon the row shows its own icon, without it the
  // general grenades icon.
  const std::string grenade = R"(, "weapon_id": @he)";
  // Rows follow the flags and health follows the numbers: a double kill without damage makes two
  // rows and no wounds. In the CONTROL case with a control, a hit and a return kill, b1 goes to 70
  // and a1 to 90 and then to 0. With a hit, a kill and the control last, nothing is shown and
  // nobody is hurt. Player 4 is in neither team, yet his kill still takes b1 to 0 and leaves an
  // empty row.
  const Case cases[] = {
      {kKill, {"a1 [ak47] [headshot] b1"}, 100, 0},
      {Damage(R"("is_kill": true, "is_return_kill": true)"), {"a1 [ak47] b1", "b1 [glock] a1"}},
      {R"({"type": "PLAYER_DAMAGE", "player_id": @a1, "enemy_player_id": @b1, "is_kill": true})", {}},
      {R"({"type": "PLAYER_DAMAGE", "damage_type": "BOMB_EXPLOSION", "player_id": @b1, "damage": 60})",
       {"b1 died to  [explosion]"},
       100,
       40},
      {R"({"type": "PLAYER_DAMAGE", "damage_type": "BOMB_EXPLOSION"})", {"[explosion]"}},
      {Duel("REFLEX", {kHit}), {}, 90, 70},
      {Duel("REFLEX", {kKill}, R"(, "outcome": "CRITICAL_SUCCESS")"),
       {"[reflexes] [sparkle] a1 [ak47] [headshot] b1"},
       100,
       0},
      {Duel("MORALE", {kReturnKill}), {"b1 [glock] a1 [morale]"}, 0, 100},
      {Duel("CALLING", {kControl}), {"[calling] a1 controls MID"}},
      {Duel("CALLING", {kHit, kControl}), {"[calling] a1 controls MID"}, 90, 70},
      {Duel("CONTROL", {kControl, kKill}), {"[control] a1 [ak47] [headshot] b1 controls MID"}, 100, 0},
      {Duel("CONTROL", {kControl, kHit, kReturnKill}),
       {"[control] a1 controls MID", "[control] b1 [glock] a1 [control]"},
       0,
       70},
      {Duel("CONTROL", {kHit, kKill, kControl}), {}},
      {Duel("GRENADE", {kKill}, grenade), {"[he] a1 [ak47] b1"}, 100, 0},
      {Duel("GRENADE", {kControl}), {"[grenades] a1 controls MID"}},
      {R"({"type": "CONTROL", "player_id": @a1, "enemy_player_id": @a1, "sub_actions": [)" + kKill + "]}", {}},
      {R"({"type": "BOMB_PLANT", "player_id": @a2}, {"type": "BOMB_DEFUSE", "player_id": @b2})",
       {"a2 [plant]", "b2 [defuse]"}},
      {R"({"type": "BOMB_PLANT", "player_id": @a2, "outcome": "FAIL", "sub_actions": [)" + kHit + "]}", {}, 90, 70},
      {R"({"type": "MAP_CTRL", "team_id": 2, "area": "<b>"})", {"<i>Foxes takes control of <b>"}},
      {R"({"type": "PLAYER_DAMAGE", "player_id": 4, "enemy_player_id": @b1, "weapon_id": 4, "damage": 100, "is_kill": true})",
       {""},
       100,
       0},
      {R"({"type": "CARD_PICK", "card_id": [1], "players": [{"player_id": @a1, "role": "SNIPER"}, {"player_id": 4},
           {"player_id": @a3, "role": "SMOKE"}], "sub_actions": [)" +
           kReturnKill + "," + kControl + "]}",
       {"[role_sniper] a1 [smo] a3 b1 [glock] a1 Site control mid"},
       0,
       100},
  };
  std::vector<GivenRound> rounds;
  // One round for each case, in the same order, so a single playback serves the whole table and
  // the loop below stays in step with it.
  for (const Case& test : cases) rounds.push_back({test.action});
  // The name looks like a markup tag. It has to reach the screen as typed, as the MAP_CTRL case
  // expects.
  Match()["team2"]["name"] = "<i>Foxes";
  Watch(rounds);
  for (const Case& test : cases) {
    SCOPED_TRACE(test.action);
    NextRoundsEnd();
    // Kept in a variable because the span below only points into it.
    const std::vector<std::string> feed = Feed();
    // Cuts off the row that opens the round and the one that closes it. Of three rows, the part
    // from index 1 with length 1 remains.
    EXPECT_THAT(std::span(feed).subspan(1, feed.size() - 2), ElementsAreArray(test.rows));
    EXPECT_EQ(Row("a1")->health, test.healthOfA1);
    EXPECT_EQ(Row("b1")->health, test.healthOfB1);
  }
}

TEST_F(ViewerActionsTest, ARoundEndsWithHowItWasWonAndTheScoreFromThePlayersSide) {
  SwapTeams();
  // With the teams swapped, team 2's score comes first: 0 - 1, 1 - 1, 2 - 1, 2 - 2. SURRENDER has
  // no text or icon of its own, so the last row is the score alone.
  Watch({{.winType = "BOMB_EXPLODE"}, {.winner = 2, .winType = "AVERTED"}, {.winner = 2}, {.winType = "SURRENDER"}});
  for (const char* row : {"Bomb detonated [explosion] 0 - 1", "Threat averted [defuse] 1 - 1",
                          "Attackers eliminated [skull] 2 - 1", "2 - 2"}) {
    NextRoundsEnd();
    EXPECT_EQ(Feed().back(), row);
  }
  // Feed strips the tags, so the colour has to be checked in the raw entry.
  EXPECT_THAT(Entries().back().pName2, StartsWith(Format("<color={0}>2", kDefence)));
}

TEST_F(ViewerActionsTest, MapControlNamesATeamByNumberOrIdInItsColourOfThisRound) {
  // Writing the value back as JSON lets the same text take a number or an id, with quotes where
  // the id is a string.
  const auto control = [](const Json& team) {
    return Format(R"({"type": "MAP_CTRL", "area": "A", "team_id": {0}})", team.dump());
  };
  // Team 2 attacks in this round, so team 1 must appear in the defenders' colour.
  Watch(
      {{.actions = Join(std::vector{control(1), control(Match()["team1"]["id"]), control(Match()["team2"]["id"])}, ","),
        .terrorist = 2}});
  WaitForRoundEnd();
  const auto text = [&](const char* color, const char* team) {
    return Format("<color={0}>{1} takes control of A</color>", color, TextOf(Match()[team]["name"]));
  };
  // Entry 0 opens the round. Entries 1 and 2 name team 1 by number and by id and must read the
  // same.
  EXPECT_EQ(Entries()[1].middle, text(kDefence, "team1"));
  EXPECT_EQ(Entries()[2].middle, text(kDefence, "team1"));
  EXPECT_EQ(Entries()[3].middle, text(kAttack, "team2"));
}

TEST_F(ViewerActionsTest, TheClockStopsAtAPlantAndAtZero) {
  // The clock starts at 1:55, which is 115 seconds. Time 6 leaves 109, or 1:49, and the shot
  // without a time does not set it back. A plant at 50 freezes it at 1:05 despite the later 70. A
  // failed plant does not freeze it, and 130 is held at 0:00.
  Watch({{R"({"type": "SHOT", "time": 6}, {"type": "SHOT"})"},
         {R"({"type": "BOMB_PLANT", "time": 50}, {"type": "SHOT", "time": 70})"},
         {R"({"type": "BOMB_PLANT", "time": 50, "outcome": "CRITICAL_FAIL"}, {"type": "SHOT", "time": 130})"},
         {}});
  for (const char* clock : {"1:49", "1:05", "0:00", "1:55"}) {
    NextRoundsEnd();
    EXPECT_EQ(driver.Text("TimeElapsed"), clock);
  }
}

TEST_F(ViewerActionsTest, RowsShowTheRifleOverThePistolAndWhatIsBoughtFoundAndThrown) {
  // Player 4 belongs to no team and his purchase must be passed over. The grenade a2 buys is
  // thrown in the next action, so his icon has to be gone again, while a1 keeps his even after
  // dying in the last action.
  Watch({{.actions = R"({"type": "TEAMBUY", "equipment": [{"player_id": @a1, "id": @he}, {"player_id": @a1, "id": @kev},
                           {"player_id": @a2, "id": @he}, {"player_id": 4, "id": @he}]},
                        {"type": "GRENADE", "player_id": @a2, "weapon_id": @he},
                        {"type": "PICKUP", "player_id": @a3, "weapon_id": @awp}, )" +
                     kReturnKill,
          .info = R"("player_cash": {"@a1": 1, "@a2": 2, "@a3": 4, "@b1": 8}, "equipment_value": {"1": 300, "2": 100},
                     "player_weapons": {"@a1": [@ak47, @glock], "@a2": [@glock], "@a3": [@glock]})"}});
  WaitForRoundEnd();
  const auto icons = [&](const char* player) {
    const Object& row = Row(player)->GetObject();
    return std::vector{IconOf(row, "Weapon"), IconOf(row, "Armour"), IconOf(row, "he")};
  };
  EXPECT_THAT(icons("a1"), ElementsAre("weapon_icon_ak47", "armour_icon_kev", "weapon_icon_he"));
  EXPECT_THAT(icons("a2"), ElementsAre("weapon_icon_glock", "", ""));
  // The rifle that was picked up replaces the pistol from the summary.
  EXPECT_THAT(icons("a3"), ElementsAre("weapon_icon_awp", "", ""));
  EXPECT_THAT(icons("b1"), ElementsAre("", "", ""));
  EXPECT_EQ(driver.Text("BottomSectionSBUI"), "300$ Equipment value 100$");
  // The bar shows the left team's share: 300 / (300 + 100) = 0.75.
  EXPECT_EQ(driver.Get("eqBalanceFill")->Get<Image>()->FillAmount(), 0.75f);
}

TEST_F(ViewerActionsTest, EveryWeaponSkillAndRoleHasItsIcon) {
  OpenGiven();
  const MatchUtil& util = *Page()->util;
  // Runs up to and including the last value, so even none needs a sprite. It relies on the values
  // being numbered without gaps and on none staying last; a weapon added behind it would go
  // unchecked.
  for (int kind = 0; kind <= static_cast<int>(MatchTypes::Weapon_Type::none); ++kind)
    EXPECT_TRUE(util.GetElementFromWeaponReference(static_cast<MatchTypes::Weapon_Type>(kind)).sprite) << kind;
  // Types that are not skills have no icon to ask for and are filtered out. NOTHING has to remain
  // the last type for the loop to reach them all.
  for (int type = 0; type <= static_cast<int>(MatchTypes::Type::NOTHING); ++type)
    if (MatchTypes::IsSkillAction(static_cast<MatchTypes::Type>(type)))
      EXPECT_TRUE(util.GetSkillSpriteFromID(static_cast<MatchTypes::Type>(type))) << type;
  for (int role = 0; role <= static_cast<int>(MatchTypes::Player_Role::NOTHING); ++role)
    EXPECT_TRUE(util.GetRoleSpriteFromID(NameOf(static_cast<MatchTypes::Player_Role>(role)))) << role;
}

TEST_F(ViewerActionsTest, AFullFeedFollowsItsNewestRowAndHoldsWhatIsTooLongOrTooMuch) {
  // Seven players and eight results go into a single card row, more than it has room for; five
  // role icons are expected to remain.
  std::vector<std::string> crowd(7, R"({"player_id": @a1, "role": "RIFLE"})"), kills(7, kKill);
  kills.push_back(kControl);
  // Twenty rows come before the interesting ones, so the feed is over its limit and has to drop
  // old rows and scroll.
  std::vector<std::string> actions(20, kControl);
  actions.insert(
      actions.end(),
      {Format(R"({"type": "CARD_PICK", "players": [{0}], "sub_actions": [{1}]})", Join(crowd, ","), Join(kills, ",")),
       Duel("CONTROL", {kControl, kKill}, R"(, "outcome": "CRITICAL_SUCCESS")"),
       Duel("GRENADE", {kControl}, R"(, "weapon_id": @he)"), kControl, kReturnKill,
       R"({"type": "BOMB_PLANT", "player_id": @a2})",
       R"({"type": "PLAYER_DAMAGE", "damage_type": "BOMB_EXPLOSION", "player_id": @b2, "damage": 100})"});
  Give({{{.actions = Join(actions, ","), .winType = "BOMB_EXPLODE"}}});
  // Tests two things at once: the tag must be shown as text instead of enlarging the letters, and
  // the wide letters must still fit their labels.
  Match()["team1"]["players"][0]["nickname"] = "<size=90>WWWWWWWWWW";
  OpenGiven();
  Begin();
  WaitForRoundEnd();
  driver.Wait(1.4);
  Picture("full-feed");

  EXPECT_EQ(driver.Get("feed/container")->ChildCount(), 21) << "the cards' row pushes none out";
  EXPECT_THAT(Feed(), testing::Contains("b1 [glock] <size=90>WWWWWWWWWW"));
  EXPECT_EQ(driver.FindAll("tacticParent/icon").size(), 5);
  const float lastRow = driver.PointOf(driver.FindAll("FeedEntry").back()).y;
  const Ref<Object> view = driver.Get("KillFeedScrollRect");
  // Heights grow upwards, so the view's lower edge is its centre minus half its height. The newest
  // row must not lie below it.
  EXPECT_GE(lastRow - 17, driver.PointOf(view).y - view->Height() / 2);
  // Goes through the whole page, since the name appears outside the feed too. One unit is allowed
  // for rounding.
  for (const Ref<Label>& label : Page()->GetObject().GetAllBelow<Label>())
    if (Contains(label->Text(), "WWW")) EXPECT_LE(label->RenderedSize().x, label->GetObject().Width() + 1);
}

TEST_F(ViewerActionsTest, TheFeedStaysUnderTheFingerThatHoldsIt) {
  Watch({{Join(std::vector<std::string>(18, kControl), ",")}});
  const auto rows = [this] { return driver.FindAll("FeedEntry"); };
  // The feed must already be moving while more rows are still to come: 18 actions and the opening
  // row make 19.
  driver.WaitUntil([&] { return rows().size() == 14; });
  driver.Press("KillFeedScrollRect");
  // The finger is not lifted after this, so the feed is still held while three more rows arrive.
  driver.Move(driver.PointOf("KillFeedScrollRect") - Vec2(0, 40));
  const Ref<Object> held = rows().at(9);
  const float place = driver.PointOf(held).y;
  driver.WaitUntil([&] { return rows().size() == 17; });
  // New rows may be added below, but the row under the finger may not move by more than one unit.
  EXPECT_NEAR(driver.PointOf(held).y, place, 1);
}

TEST_F(ViewerActionsTest, ADoubleLineNeedsThreeNamesAndAMessageWithoutATypeMakesNoRow) {
  Watch({{R"({"type": "CARD_PICK"})"}});
  FeedEntryData entry;
  // The entry has no type yet, so this call must leave no trace in the feed.
  Page()->feed->AddMessage(entry);
  entry.feedEntryType = FeedEntryData::FeedEntryType::DoubleLine;
  entry.msgTypeID = MatchTypes::Type::REFLEX;
  entry.pName1 = "one", entry.pName2 = "two";
  entry.weaponID = entry.weaponID2 = MatchUtil::GetWinSpriteFromID("skull");
  // Two names are not enough for a double line. The same entry is accepted below once the third
  // name is set.
  Page()->feed->AddMessage(entry);
  entry.pName3 = "three";
  Page()->feed->AddMessage(entry);
  // The empty text is the row of the card pick, which came without cards or players.
  EXPECT_THAT(Feed(), ElementsAre("Round 1 begins", "", "one [skull] two [skull] three"));
}

}  // namespace
}  // namespace vexa

#include "game/home/inbox/InboxTexts.h"

#include <set>

#include "game/economy/achievements/AchievementsConfig.h"
#include "game/home/inbox/frames/RarityConfig.h"
#include "game/home/inbox/frames/StaffConfig.h"
#include "game/ui/toolkit/language/Localization.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class InboxTextsTest : public GameTest {};

TEST_F(InboxTextsTest, FillsPlaceholders) {
  using Values = LocalizeHelper::TextReplace;
  const struct {
    std::string text;
    std::optional<Values> values;
    std::string filled;
  } cases[] = {
      {"[credits] [cash] [cash=5]", {}, "<sprite=1> [cash] [cash=5]"},
      {"[credits] [cash]", Values(), "<sprite=1> <sprite=4>"},
      {"[credits=2500]", Values(), "<nobr><sprite=1> 2,500</nobr>"},
      {"[cash=abc] [cash=+1] [cash=99999999999999999999] [cash=[cash=-250] [cash=", Values(),
       "[cash=abc] [cash=+1] [cash=99999999999999999999] [cash=<nobr><sprite=4> -250</nobr> [cash="},
      {"<b>[a]</b>", Values{{{"", "x"}, {"[a]", "<i>[cash=12345678]"}}}, "<b><lt>i><nobr><sprite=4> 12.3M</nobr></b>"},
      {"[tournament]", Values{{{"[tournament]", "Tournaments/TourneyNames/Cup"}}}, "\"Cup\""},
      {"[tournament]", Values{{{"[tournament]", "<b>"}}}, "\"<lt>b>\""},
      {"[tournament]", Values{{{"[tournament]", ""}}}, "\"(MISSING: )\""},
      {"[achievement]", Values{{{"[achievement]", "powerhouse"}}}, "\"Powerhouse\""},
      {"[amount], [team]", Values{{{"[amount]", "[cash=2500] [team]"}, {"[team]", "[credits=9999]"}}},
       "<nobr><sprite=4> 2,500</nobr> [team], [credits=9999]"},
  };
  for (const auto& [text, values, filled] : cases) EXPECT_EQ(InboxTexts::Fill(text, values), filled);

  Localization::Instance().SetLanguage("German");
  EXPECT_EQ(InboxTexts::Fill("[tournament]", Values{{{"[tournament]", "Tournaments/Major"}}}), "„Major“");
}

TEST_F(InboxTextsTest, LettersNameTheAchievementsThatTheyTellOf) {
  using server::Deed;
  server.Change([](server::World& world) {
    const server::Team& team = world.teams.front();
    server::InboxOf(world, team, kStartUtc);
    for (const Deed deed : {Deed::PlayMatch, Deed::WinMatch, Deed::PlayLadderMatch, Deed::Train, Deed::SpinYouth,
                            Deed::HireYouth, Deed::SignSponsor})
      world.deeds[team.id][deed] = 500;
    std::set<std::string> told;
    for (const server::Message& letter : server::InboxOf(world, team, kStartUtc).messages)
      if (letter.time == kStartUtc && letter.text == server::StaffText::Achievement)
        told.insert(letter.values.at("[achievement]"));
    EXPECT_GE(told.size(), 3);
    for (const std::string& key : told)
      EXPECT_EQ(AchievementsConfig::GetAchievementInfo(key).title, LocalizeHelper::AchievementsTitle(key));
  });
}

TEST_F(InboxTextsTest, ValuesThatHoldEachOthersKeysDontMultiply) {
  LocalizeHelper::TextReplace values;
  for (const char key : std::string("etaonisr"))
    values.keyValuePairs.emplace_back(std::string(1, key), "etaonisretaonisr");
  EXPECT_EQ(InboxTexts::Fill("net", values), "etaonisretaonisretaonisretaonisretaonisretaonisr");
  values.keyValuePairs = {{"n", std::string(9'999'999, 'x')}};
  EXPECT_EQ(InboxTexts::Fill("ännnn", values), "ä" + std::string(9'999, 'x'));
}

TEST_F(InboxTextsTest, NamesPages) {
  const std::array<const char*, 3> cases[] = {{"CLUB", "", "Club"}, {"CLUB", "Staff", "Staff"},
                                              {"30", "", "Ladder"}, {"TOURNAMENTS_LADDER", "", "Ladder"},
                                              {"shop", "", "shop"}, {"3", "", "3"}};
  for (const auto& [page, slide, name] : cases) EXPECT_EQ(InboxTexts::PageNameTranslate(page, slide), name);
}

TEST_F(InboxTextsTest, EveryStaffMemberAndRarityHasPicturesOfItsOwn) {
  std::vector<Ref<Sprite>> pictures = {RarityConfig::GetChest(5, true), StaffConfig::GetStaffSpriteLarge(0, false)};
  for (int staff = 1; staff <= 8; ++staff)
    pictures.insert(pictures.end(),
                    {StaffConfig::GetStaffSpriteLarge(staff, false), StaffConfig::GetStaffSpriteSmall(staff, false)});
  for (int rarity = 0; rarity <= 6; ++rarity)
    pictures.insert(pictures.end(), {RarityConfig::GetIcon(rarity), RarityConfig::GetIconFramed(rarity),
                                     RarityConfig::GetChest(rarity, false)});
  for (const Ref<Sprite>& picture : pictures) EXPECT_TRUE(picture && std::ranges::count(pictures, picture) == 1);

  EXPECT_EQ(StaffConfig::GetStaffSpriteSmall(9, false), StaffConfig::GetStaffSpriteLarge(0, false));
  EXPECT_EQ(StaffConfig::GetStaffTitle(StaffConfig::StaffType::CRYO_SPECIALIST, false), "Physio");
  EXPECT_EQ(StaffConfig::GetStaffTitle(5, true), "President");
  EXPECT_EQ(RarityConfig::GetIcon(10), RarityConfig::GetIcon(RarityConfig::Rarity::MYTHICAL));
  EXPECT_EQ(RarityConfig::GetIcon(static_cast<RarityConfig::Rarity>(9)), RarityConfig::GetIcon(-3));
  EXPECT_NE(RarityConfig::GetFontMaterial(4), RarityConfig::GetFontMaterial(6));
}

}  // namespace
}  // namespace vexa

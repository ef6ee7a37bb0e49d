#include "game/ui/toolkit/colors/ColorUtility.h"

#include <gmock/gmock.h>

#include "engine/assets/Styles.h"
#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/colors/ColorUtilityCacheDebugger.h"
#include "game/ui/toolkit/colors/UIColorPresets.h"
#include "tests/engine/support/AssetTest.h"

namespace vexa {
namespace {

using ColorRegistry = AssetTest;

TEST_F(ColorRegistry, IsFilledAtItsFirstUse) {
  EXPECT_EQ(ColorUtility::Instance().GetColor("ButtonOrange"), Styles::Color("button-orange"));
  EXPECT_EQ(UIColorPresets::GetColor(ColorPresets::TOPBAR_QUENCOINS), Styles::Color("credits"));
  EXPECT_EQ(UIColorPresets::GetColor(ColorPresets(7)), Styles::Color("HeaderGrey"));
}

// A missing key is silently white, so nothing else would notice one.
TEST_F(ColorRegistry, HoldsEveryKeyThatScreensAskFor) {
  constexpr std::string_view kEys =
      "Black ButtonBlue ButtonGreen ButtonGreyDisabled ButtonGreyUndecided ButtonOrange ButtonPurple ButtonRed "
      "ButtonTypeActive ButtonTypeCash ButtonTypeDisabled ButtonTypeHighlight ButtonTypeNormal "
      "ButtonTypeUnimportant CompleteStage CurrentStage DOZHUBMatchFade DarkGrey FullTransparentWhite FullWhite "
      "FullWhite25 GameRoomPlayerStreamGlow80 GameRoomPlayerTrainGlow80 Grey HeaderGrey LightGrey LighterGrey "
      "MajorHUBMatchFade MajorSwissStandingAdvanced MajorSwissStandingContender MajorSwissStandingEliminated "
      "MajorSwissStandingHighlightedAdvanced MajorSwissStandingHighlightedContender "
      "MajorSwissStandingHighlightedEliminated MatchScrollerElementHighlight MatcheElementLoser "
      "MatcheElementLoser30 MatcheElementWinner MatcheElementWinner30 NextFreeAgentGreen "
      "PlayerRolesElementHighlight PresetBlue PresetGreen PresetOrange PresetPurple PresetRed PresetYellow "
      "RarityCommon RarityExceptional RarityLegendary RarityRare RarityUncommon TalentHolderNextLevel "
      "TeamStatComparerHighestAmount TeamStatComparerLowestAmount TopBarPageName TopBarQuenCoins "
      "TournamentPanelEliminationRed TournamentPanelEliminationRed40 TournamentPanelGreenFill "
      "TournamentPanelNextMajorGreen TypeRankPanelDefaultText TypeRankPanelHighlightedText UIFormsBlue "
      "VureduruvHUBMatchFade VuverozivarHUBMatchFade White40 YouthBonusStatGreen ZAVEZHUBMatchFade";
  EXPECT_THAT(ColorUtility::Instance().GetKeys(), testing::IsSupersetOf(Words(kEys)));
}

TEST_F(ColorRegistry, FallsBackAndReplacesAlpha) {
  ColorUtility& colors = ColorUtility::Instance();
  colors.AddOrReplaceColor("Test", {1, 0.5f, 10 / 255.f, 1});
  EXPECT_EQ(colors.GetColorHex("Test"), "ff7f0aff");
  EXPECT_EQ(colors.GetColorHex("Test", 0.f, Color::Black()), "ff7f0a00");
  EXPECT_EQ(colors.GetColorHex("test"), "ffffffff");
  EXPECT_EQ(colors.GetColor("Missing", 0.5f, Color::Black()), Color::Black().WithAlpha(0.5f));
}

TEST_F(ColorRegistry, ReadsHexadecimalText) {
  const std::pair<Color, Color> cases[] = {
      {ColorUtility::HexToColor("#FF8000"), Color::FromBytes(255, 128, 0)},
      {ColorUtility::HexToColor("ff800080"), Color::FromBytes(255, 128, 0, 128)},
      {ColorUtility::HexToColor("#FF800080", 0.25f), Color::FromBytes(255, 128, 0).WithAlpha(0.25f)},
      {ColorUtility::HexToColor("#1020"), Color::White()},
      {ColorUtility::HexToColor("10203z"), Color::White()},
      {UtilityFunctions::HexToColor("#F80"), Color::FromBytes(255, 136, 0)},
      {UtilityFunctions::HexToColor("10203040"), Color::FromBytes(16, 32, 48)},
      {UtilityFunctions::HexToColor(""), Color::White()},
  };
  for (const auto& [actual, expected] : cases) EXPECT_EQ(actual.Hex(true), expected.Hex(true));
}

TEST_F(ColorRegistry, KeepsWhatAManagerWroteLast) {
  Write("Colors.xml", R"(<object>
      <ColorManager><ColorBank>
        <item VaultKey="ButtonOrange" VaultValue="#111111"/><item VaultKey="Own" VaultValue="#222222"/>
      </ColorBank></ColorManager>
      <HexColorManager><ColorBank>
        <item VaultKey="ButtonOrange" VaultValue="#33333380" NoneHexAlpha="true" AlphaValue="0"/>
        <item VaultKey="Hex" VaultValue="44444480" AlphaValue="0"/>
      </ColorBank></HexColorManager>
      <ColorUtilityCacheDebugger/>
    </object>)");
  const Ref<Object> managers = Template::Load("Colors")->Instantiate();
  app.Run(0.1);
  const ColorUtility& colors = ColorUtility::Instance();
  EXPECT_EQ(colors.GetColorHex("ButtonOrange"), "33333300");
  EXPECT_EQ(colors.GetColorHex("Own"), "222222ff");
  EXPECT_EQ(colors.GetColorHex("Hex"), "44444480");
  EXPECT_EQ(managers->Get<ColorUtilityCacheDebugger>()->ColorEntries.size(), colors.GetKeys().size());
}

}  // namespace
}  // namespace vexa

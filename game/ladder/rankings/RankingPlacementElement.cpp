/*
 * Fills one row of a ranking and opens the team's page on a tap. `SetData` keeps a copy of the
 * entry, because the tap comes later and `EnterTeamPage` takes the team's ID from it. The place is
 * passed separately, since an entry holds both a country and a global rank.
 */
#include "game/ladder/rankings/RankingPlacementElement.h"

#include "game/identity/LogoShootRequester.h"
#include "game/ladder/LadderLeague.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(RankingPlacementElement, Component, visualsParent, backgroundYou, backgroundNotYou, teamLogo,
                   teamFlag, placementGlow, tierEmblem, placementTxt, teamNameTxt, ptsTxt, tierTxt, clickTrigger)

namespace {

// Tested from the best place down, so an upper bound is enough: 3 gives "RarityExceptional", 4
// "RarityRare", 30 "RarityUncommon" and 31 "RarityCommon". A place of 0 would pass as one of the
// first 3, so the caller rules it out.
std::string_view ColorKeyOf(int placement) {
  if (placement == 1) return "RarityLegendary";
  if (placement <= 3) return "RarityExceptional";
  if (placement <= 10) return "RarityRare";
  return placement <= 30 ? "RarityUncommon" : "RarityCommon";
}

}  // namespace

void RankingPlacementElement::SetData(const LadderRanking& ladderRanking, int placementNumber) {
  ladderRankingData = ladderRanking;
  // Undoes an earlier `Hide`, which switches off this parent alone.
  visualsParent->SetActive(true);
  backgroundYou->SetActive(ladderRanking.isYourTeam);
  backgroundNotYou->SetActive(!ladderRanking.isYourTeam);
  placementTxt->SetText(std::to_string(placementNumber));
  ptsTxt->SetText(LadderRating::PointsText(ladderRanking.rating));
  tierTxt->SetText(LadderRating::GetTierName(ladderRanking.tier));
  tierEmblem->SetSprite(LadderLeague::EmblemOf(ladderRanking.tier));
  SetPlacementTextAndGlowColor(placementNumber);
  ShowTeam(ladderRanking.team);
}

void RankingPlacementElement::SetPlacementTextAndGlowColor(int placementNumber) {
  if (placementNumber > 0) placementTxt->SetColor(ColorUtility::Instance().GetColor(ColorKeyOf(placementNumber)));
  // Copies the text's color, so the two match even when no new one was chosen above; the glow
  // keeps its own alpha.
  placementGlow->SetColor(placementTxt->GetColor().WithAlpha(placementGlow->GetColor().a));
}

void RankingPlacementElement::ShowTeam(const Team& team) {
  // ID 0 marks an entry without a team. Its name is still set, but the parts that need a team are
  // switched off and left unfilled.
  const bool isKnown = team.teamID() != 0;
  teamNameTxt->SetPlainText(team.teamName());
  teamLogo->SetActive(isKnown);
  teamFlag->SetActive(isKnown);
  clickTrigger->SetActive(isKnown);
  if (!isKnown) return;

  // Without a logo of its own, a team has the template's.
  if (!team.logo().empty()) teamLogo->Get<LogoShootRequester>()->Init(team.logo(), team, true);
  teamFlag->SetSprite(FlagConfig().GetFlagSprite(team.country()));
  clickTrigger->SetupWithoutTextChanges({this, &RankingPlacementElement::EnterTeamPage});
}

void RankingPlacementElement::EnterTeamPage() {
  PageManager::Instance()->ShowPage(PageState::GAMEROOM, PageOptions().Add("teamID", ladderRankingData.team.teamID()));
}

}  // namespace vexa

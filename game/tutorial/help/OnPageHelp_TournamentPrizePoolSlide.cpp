#include "game/tutorial/help/OnPageHelp_TournamentPrizePoolSlide.h"

#include "engine/ui/Label.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/TournamentPrizePoolData.h"
#include "game/tutorial/help/OnPageHelp_TournamentPrizePoolPlacementRow.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_TournamentPrizePoolSlide, OnPageHelp_Slide, prizePoolPlacementTexts)

namespace {

using Pools = TournamentPrizePoolData;

std::pair<FixtureType, std::vector<Pools::Prize>> PrizesOf(PageState page, const Pools& pools) {
  switch (page) {
    case PageState::SECONDARYTOURNAMENTS_VUVEROZIVAR: return {FixtureType::VuverOzivar, pools.vuverozivarPrizes};
    case PageState::SECONDARYTOURNAMENTS_DOZ: return {FixtureType::DOZ, pools.dozPrizes};
    case PageState::SECONDARYTOURNAMENTS_ZAVEZ: return {FixtureType::ZAVEZ, pools.zavezPrizes};
    case PageState::SECONDARYTOURNAMENTS_VUREDURUV: return {FixtureType::VUREDURUV, pools.vureduruvPrizes};
    default: return {FixtureType::Major, pools.majorPrizes};
  }
}

}  // namespace

void OnPageHelp_TournamentPrizePoolSlide::Init(const HelpSlideDoc& doc, const TournamentPrizePoolData* prizePools) {
  titleTxt->SetText(LocalizeHelper::Get("Help/" + doc.header));
  const auto [type, prizes] = PrizesOf(doc.tournamentPage, prizePools ? *prizePools : Pools());
  for (int index = 0; index < std::ssize(prizePoolPlacementTexts); ++index) {
    const bool hasPrize = index < std::ssize(prizes) && prizes[index];
    prizePoolPlacementTexts[index]->SetActive(hasPrize);
    if (hasPrize) prizePoolPlacementTexts[index]->Init(index, type, prizes[index]->amount);
  }
  FadeIn();
}

}  // namespace vexa

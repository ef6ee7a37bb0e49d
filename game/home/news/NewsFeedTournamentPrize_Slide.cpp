#include "game/home/news/NewsFeedTournamentPrize_Slide.h"

#include "game/economy/PriceText.h"
#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedTournamentPrize_Slide, NewsFeed_Slide, tokenOrCashRewardHolder, vornixRewardHolder,
                   tokenOrCashRewardAmountTxt, placementTxt, tournamentLogo, GoToTournament)

void NewsFeedTournamentPrize_Slide::Init(int index, const TournamentPrizeDAO& tournamentPrize, PrizeClaim onClaim,
                                         bool focus) {
  slideIndex = index;
  inFocus = focus;
  tournamentPrizeDAO = tournamentPrize;
  claimCallback = std::move(onClaim);
  claimRewardButton->Setup("Buttons/Claim", MainButtonColorPreset::ORANGE_IMPORTANT,
                           {this, &NewsFeedTournamentPrize_Slide::Claim});
  ShowReward();
  ShowPlacement();
  ShowLogo();
}

bool NewsFeedTournamentPrize_Slide::IsMajor() const {
  return tournamentPrizeDAO.prizeType() == TournamentPrizeData::TournamentPrizeType::Major;
}

void NewsFeedTournamentPrize_Slide::ShowReward() {
  const bool isWinner = Reference().place() == 1;
  vornixRewardHolder->SetActive(isWinner);
  tokenOrCashRewardHolder->SetActive(!isWinner && tournamentPrizeDAO.rewardType() == Reward::RewardType::Cash);
  tokenOrCashRewardAmountTxt->SetText(PriceText(tournamentPrizeDAO.amount()));
}

void NewsFeedTournamentPrize_Slide::ShowPlacement() {
  const std::string& stage = Reference().stage();
  placementTxt->SetPlainText(IsMajor() && !stage.empty() ? LocalizeHelper::GetTournamentStageFullName(stage)
                                                         : Format("#{0}", Reference().place()));
}

void NewsFeedTournamentPrize_Slide::ShowLogo() {
  const Ref<Sprite> logo = CompetitionLook::LargeLogo(Reference().fixtureType());
  tournamentLogo->SetActive(static_cast<bool>(logo));
  if (logo) tournamentLogo->SetSprite(logo);
}

void NewsFeedTournamentPrize_Slide::Claim() {
  SetClaimOpen(false);
  claimCallback(tournamentPrizeDAO.rewardID(), Reference().place() == 1, Reference().tournament());
}

void NewsFeedTournamentPrize_Slide::GoToTournament() {
  if (!MayLeave()) return;
  if (IsMajor()) return PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_OVERVIEW);
  FixtureDisplay::OpenSecondaryTournament(Reference().tournamentID(), false);
}

}  // namespace vexa

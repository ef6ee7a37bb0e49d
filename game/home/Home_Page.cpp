#include "game/home/Home_Page.h"

#include <algorithm>

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/economy/crates/Crate.h"
#include "game/home/HomeCrates.h"
#include "game/home/news/NewsFeedPaginationController.h"
#include "game/ladder/fixtures/MatchesPanelV2.h"
#include "game/net/ApiCalls.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Home_Page, GamePage, trainBtn, trainChestBtn, youthRollBtn, ladderBtn, trainHeaderLabel,
                   youthRollHeaderLabel, boostHeaderLabel, trainAgainTxt, TrainProgress, maxTrainVal, lootboxBtn,
                   tradeOffersBtn, LootBoxProgress, lootBoxAvailableTxt, keyCrate, keyCrateLight, tournamentRedirectBtn,
                   ladderRedirectBtn, MatchesPanel, tokenParent, newsFeedController, nextSlideBtn, nextSlideBottomBtn,
                   previousSlideBtn, previousSlideBottomBtn, nextSlideBtnActive, nextSlideBtnInactive,
                   previousSlideBtnActive, previousSlideBtnInactive, debugParent, teamIDTxt, MoveNewsFeed,
                   KeyCrateAreaClick, GetTrainReward, ScheduleDebugReminder, sheet)

namespace {

using enum MainButtonColorPreset;

constexpr int kFirstSlideIndex = 0;
constexpr Vec3 kOutOfView(1000);

Callback<> Opening(PageState page) {
  return [page] { PageManager::Instance()->ShowPage(page); };
}

Callback<> CompletingStepOrOpening(PageState page) {
  return [page] {
    TutorialManager::IsRunning() ? TutorialManager::Instance()->CompleteTutorialStep()
                                 : PageManager::Instance()->ShowPage(page);
  };
}

void ShowReady(MainButton& button, const TokenStatsDAO& stock, int tokens, Callback<> action) {
  button.SetupWithProgressBarAndTokens(true, LocalizeHelper::Get("Misc/Ready", "Ready"), ORANGE_IMPORTANT,
                                       std::move(action), tokens, stock.maxTokens(), 0, 0);
}

}  // namespace

void Home_Page::Wake() {
  APICallManager::OnApiError().Add(this, &Home_Page::OnApiError);
  GetObject().GetOrAdd<Renewal>()->ReloadWith(ApiCalls::GET_HOME, {this, &Home_Page::OnMainData});
}

void Home_Page::Init() {
  PageManager::ShowLoadingOverlay();
  SetupButtons();
  TranslateLabels();
  if (Config::DEBUG()) {
    debugParent->SetActive(true);
    teamIDTxt->SetText(Format("V: {0}   Team ID: {1}", Config::APP_VERSION, DataManager::Instance().GetUser().id));
  }
  GetMainData();
}

void Home_Page::ScheduleDebugReminder() {
  LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::DEBUG, 10);
}

void Home_Page::SetupButtons() {
  tradeOffersBtn->Setup("Game/Trade Offers", BLUE_ALTERNATIVE, {});
  if (TutorialManager::IsRunning()) {
    tournamentRedirectBtn->SetActive(false);
    ladderRedirectBtn->SetActive(false);
    return;
  }
  tournamentRedirectBtn->Setup("Game/Pagename/TOURNAMENTS", BLUE_ALTERNATIVE, Opening(PageState::TOURNAMENTS_OVERVIEW));
  ladderRedirectBtn->Setup("Game/Pagename/TOURNAMENTS_LADDER", BLUE_ALTERNATIVE,
                           Opening(PageState::TOURNAMENTS_LADDER));
}

void Home_Page::TranslateLabels() {
  trainHeaderLabel->SetText(LocalizeHelper::Get("Game/Training"));
  youthRollHeaderLabel->SetText(LocalizeHelper::Get("Game/Youth Spin Tokens"));
  boostHeaderLabel->SetText(LocalizeHelper::Get("Game/Ladder Match Tokens"));
}

void Home_Page::GetMainData() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post({{"seen_match", PlayerPrefsManager::LastSeenMatch()}}, ApiCalls::GET_HOME,
                                   {this, &Home_Page::OnMainData});
}

void Home_Page::OnMainData(const Json& reply) {
  const bool isFirstReply = !dataAccessObject;
  dataAccessObject = HomeDAO(Read<HomeDTO>(reply, "data"));
  const HomeDAO& home = *dataAccessObject;
  DataManager::Instance().SetHasAvailableAppUpgrade(home.hasAvailableUpdate());

  SetupTrainButton(home.training.tokens());
  trainChestBtn->SetActive(!home.trainingChestClaimed());
  home.youth.nextRollAvailable() ? WaitForSpin() : SetupYouthButton(home.youth.tokens());
  SetupLadderButton(home.ladderInfo.tokens());
  SetupKeyCratePanel();
  SetupTournamentStatus();
  SetupNewsFeed();
  if (isFirstReply) sheet->Play("Arrive");
  AwaitCeremony();
  PageManager::HideLoadingOverlay();
}

// The token buttons.

/// A token that comes after the wait for a spin may take longer than the wait that the stock tells.
void Home_Page::ShowWaiting(MainButton& button, const TokenStatsDAO& stock, std::int64_t seconds, Callback<> action) {
  button.SetupWithProgressBarAndTokens(false, LocalizeHelper::Get("Misc/Ready", "Ready"), ORANGE_IMPORTANT,
                                       std::move(action), 0, stock.maxTokens(), seconds,
                                       std::max(seconds, stock.nextTokenInMax()));
  // Only the server knows how many tokens have come by then. One that is behind must not be asked without a pause.
  if (seconds > 0) button.countdown->OnCountdownEnd = {this, [](float) { Renewal::ReloadPageWhenFree(); }};
}

void Home_Page::SetupTrainButton(int tokens) {
  const TokenStatsDAO& stock = dataAccessObject->training;
  if (tokens > 0) return ShowReady(*trainBtn, stock, tokens, Opening(PageState::GAMEROOM));
  if (stock.nextTokenIn() != 0) ShowWaiting(*trainBtn, stock, stock.nextTokenIn(), Opening(PageState::GAMEROOM));
}

void Home_Page::SetupYouthButton(int tokens) {
  waitsForSpin = false;
  const TokenStatsDAO& stock = dataAccessObject->youth;
  youthRollHeaderLabel->SetText(LocalizeHelper::Get("Game/Youth Spin Tokens"));
  if (tokens > 0) return ShowReady(*youthRollBtn, stock, tokens, CompletingStepOrOpening(PageState::YOUTH));
  ShowWaiting(*youthRollBtn, stock, stock.nextTokenIn(), CompletingStepOrOpening(PageState::YOUTH));
}

void Home_Page::SetupLadderButton(int tokens) {
  const TokenStatsDAO& stock = dataAccessObject->ladderInfo;
  constexpr PageState kLadder = PageState::TOURNAMENTS_LADDER;
  if (tokens > 0) return ShowReady(*ladderBtn, stock, tokens, CompletingStepOrOpening(kLadder));
  if (stock.nextTokenIn() != 0) ShowWaiting(*ladderBtn, stock, stock.nextTokenIn(), Opening(kLadder));
}

void Home_Page::WaitForSpin() {
  waitsForSpin = true;
  const TokenStatsDAO& stock = dataAccessObject->youth;
  youthRollHeaderLabel->SetText(LocalizeHelper::Get("Game/Next Spin Ready In"));
  ShowWaiting(*youthRollBtn, stock, stock.nextRollIn(), CompletingStepOrOpening(PageState::YOUTH));
}

void Home_Page::ShowTokensHeld() {
  const DataManager& session = DataManager::Instance();
  if (session.YOUTHTOKENS() > 0 && !waitsForSpin) SetupYouthButton(session.YOUTHTOKENS());
  if (session.TRAININGTOKENS() > 0 && trainBtn->IsInteractable()) SetupTrainButton(session.TRAININGTOKENS());
  if (session.LADDERTOKENS() > 0) SetupLadderButton(session.LADDERTOKENS());
}

// The key crate.

void Home_Page::SetupKeyCratePanel() {
  const TradeOfferDAO& offers = dataAccessObject->tradeOffers;
  const int keys = std::max(0, std::min(offers.keys(), offers.keysMax()));
  lootboxBtn->SetInteractable(false);
  LootBoxProgress->SetActive(true);
  LootBoxProgress->SetFillAmount(offers.keysMax() > 0 ? float(keys) / offers.keysMax() : 0);
  lootBoxAvailableTxt->SetColor(Color(1, 1, 1));
  lootBoxAvailableTxt->SetText(Format("{0}/{1}", keys, offers.keysMax()));
  lootBoxAvailableTxt->GetObject().SetLocalPosition(kOutOfView);
  // A high window reaches that far.
  lootBoxAvailableTxt->SetActive(false);

  // The button only tells what a tap on the panel does.
  canClaimKeyCrate = offers.keys() >= offers.keysMax();
  if (canClaimKeyCrate)
    tradeOffersBtn->Setup("Game/Claim", ORANGE_IMPORTANT, {});
  else if (offers.isTradeOffersAvailable())
    tradeOffersBtn->Setup("Game/Trade Offers", ORANGE_IMPORTANT, {});
  keyCrateLight->SetActive(canClaimKeyCrate);
  SetupKeyCrate(offers.reward.rarity(), offers.reward.typeString());
}

void Home_Page::SetupKeyCrate(int rarity, const std::string& type) {
  keyCrate->Show(HomeCrates::Model(rarity, type));
  if (canClaimKeyCrate) keyCrate->Play("Idle");
}

void Home_Page::KeyCrateAreaClick() {
  canClaimKeyCrate ? ClaimKeyCrate() : PageManager::Instance()->ShowPage(PageState::TRADEOFFERS);
}

// Matches and news.

void Home_Page::SetupTournamentStatus() {
  const Ref<TutorialTypeData> step = TutorialManager::Instance()->GetCurrentTutorialTypeData();
  if (step && step->HideHomeMatchPanel) {
    MatchesPanel->tournamentStatusPanel->SetActive(false);
    MatchesPanel->SetActive(false);
    return;
  }
  const HomeDAO& home = *dataAccessObject;
  MatchesPanel->Init(home.matches, home.majorStatus, home.auxStatus, home.majorSeason());
}

void Home_Page::SetupNewsFeed() {
  if (!TutorialManager::IsRunning()) tournamentPrizes = dataAccessObject->ArrangedPrizes();
  newsFeedController->Init(dataAccessObject->ArrangedMissions(), tournamentPrizes, {this, &Home_Page::ClaimMission},
                           {this, &Home_Page::ClaimTournamentPrize}, DataManager::Instance().HASAVAILABLEAPPUPGRADE());
  lastSlideIndex = std::ssize(newsFeedController->slides) - 1;
  UpdateGoToSlideButtons();
  LightMainButton();
}

/// One button is solid: a card's Claim, else the key crate's, else the ladder's. Here that is a button's second shape.
void Home_Page::LightMainButton() {
  using enum MainButtonSpritePreset;
  const bool aCardHasAClaim =
      !tournamentPrizes.empty() || std::ranges::any_of(dataAccessObject->missions, &MissionDAO::isClaimable);
  const bool crateIsNext = canClaimKeyCrate && !aCardHasAClaim;
  tradeOffersBtn->UpdateSprite(crateIsNext ? FORM : STANDARD);
  tradeOffersBtn->SetClearHighlight(crateIsNext);
  ladderBtn->UpdateSprite(aCardHasAClaim || crateIsNext ? STANDARD : FORM);
}

void Home_Page::UpdateGoToSlideButtons() {
  if (lastSlideIndex == kFirstSlideIndex) {
    for (const Ref<Object>& arrow : {nextSlideBtn, nextSlideBottomBtn, previousSlideBtn, previousSlideBottomBtn})
      arrow->SetActive(false);
    return;
  }
  const int current = newsFeedController->SlideIndex();
  nextSlideBtnActive->SetActive(current != lastSlideIndex);
  nextSlideBtnInactive->SetActive(current == lastSlideIndex);
  previousSlideBtnActive->SetActive(current != kFirstSlideIndex);
  previousSlideBtnInactive->SetActive(current == kFirstSlideIndex);
}

void Home_Page::MoveNewsFeed(int cards) {
  if (!dataAccessObject) return;
  newsFeedController->GoToSlide(newsFeedController->SlideIndex() + cards, true);
  UpdateGoToSlideButtons();
}

}  // namespace vexa

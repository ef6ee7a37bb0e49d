#include "game/youth/YouthV2_Page.h"

#include "engine/draw/text/RichText.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/app/DataManager.h"
#include "game/app/analytics/DeltaDNAEngageHelper.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/squad/SquadStage.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/tutorial/steps/TutorialTypeData.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/youth/YouthData.h"
#include "game/youth/machine/SlotMachineController.h"
#include "game/youth/machine/YouthHolds.h"
#include "game/youth/ranking/YouthRanking.h"
#include "game/youth/stats/UpgradeGrader.h"
#include "game/youth/stats/YouthPlayerStatsPanel.h"

namespace vexa {

DESCRIBE_COMPONENT(YouthV2_Page, GamePage, runDemo, demoJSON, controls, holds, ranking, slotMachineController,
                   youthPlayerStatsPanel, upgradeGrader, youthName, youthAge, playerInfoTextParent,
                   playerInfoVisualsParent, vacancy, characterParent, spawnPoint, HighlightBox)

namespace {

constexpr int kSecondsUntilReminder = 93'600;
constexpr int kCharacterLayer = 9;
constexpr int kUsualColumns = 3, kUsualSpins = 7;

/// The topic of them all.
constexpr const char* kDeeds = "academy";

constexpr const char* kSpinHint = "Youth2visit";
constexpr const char* kHireHint = "Youth3hire";
constexpr const char* kSevenSpinsHint = "Youth4visit";
constexpr const char* kAcceptHint = "Youth5spinaccept";

bool IsDue(const char* staffHint) { return FreeTutorialManager::Instance()->StaffModalEntryNotCompleted(staffHint); }

/// The tutorial's step makes the call in the page's place.
void CompleteStepWithCall(Callback<void(const Json&)> onReply) {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  if (const auto step = tutorial->GetCurrentTutorialTypeData()) step->OnCompleteCallFinished.Add(std::move(onReply));
  tutorial->CompleteTutorialStep();
}

void EngageAfterAccept() { DeltaDNAEngageHelper::Engage(DeltaDNAEngageHelper::DecisionPoints::ADDYOUTHROLL); }

std::string ErrorIn(const Json& reply) { return TextOf(Member(reply, "error")); }

WebFields HoldField(const std::vector<int>& held) {
  if (held.empty()) return {};
  std::string columns;
  for (const int column : held) columns += (columns.empty() ? "" : ",") + std::to_string(column);
  return {{"hold", columns}};
}

}  // namespace

void YouthV2_Page::Wake() {
  GamePage::Wake();
  holds->onClicked = {this, &YouthV2_Page::OnHoldClicked};
  controls->actions = {
      .spin = {this, &YouthV2_Page::Spin},
      .reSpin = {this, &YouthV2_Page::ReSpin},
      .accept = {this, &YouthV2_Page::AcceptRoll},
      .hire = {this, &YouthV2_Page::HireYouth},
      .sell = {this, &YouthV2_Page::SellYouth},
      .junk = {this, &YouthV2_Page::DelYouth},
      .skipSpinWait = {this, &YouthV2_Page::BuyNewSpinTimerReset},
      .skipYouthWait = {this, &YouthV2_Page::BuyNewYouthTimerReset},
      .waitEnded = {this,
                    [this] {
                      if (deed == Deed::None) Init();
                    }},
  };
}

void YouthV2_Page::Enable() {
  GetObject().GetOrAdd<Renewal>()->RenewAfterPause({this, &YouthV2_Page::Init},
                                                   {this, [this] { return deed == Deed::None; }});
  InitMachine({}, kUsualColumns);
  Init();
  LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::NEW_YOUTH_SPIN_IS_READY,
                                    kSecondsUntilReminder);
}

// Loading and showing.

void YouthV2_Page::Init() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  PageManager::ShowLoadingOverlay();
  deed = Deed::Loading;
  controls->Hide();
  YouthGet();
}

void YouthV2_Page::YouthGet() {
  // What is under way would else be offered again, and a spin take the place of one whose gains are on show.
  APICallManager::Instance()->PostAfter(
      kDeeds, {}, TutorialManager::IsRunning() ? ApiCalls::TUTORIAL_GET_YOUTH : ApiCalls::GET_YOUTH,
      {this, &YouthV2_Page::OnSuccessGetYouth});
}

void YouthV2_Page::OnSuccessGetYouth(const Json& reply) {
  const Json& data = Member(reply, "data");
  boughtSpinTimeReset = false;
  checksCashForSpin = true;
  HighlightBox->Deactivate();
  if (!IsNull(data)) youthPageData = YouthPageV2Data::YouthPageDataFromToken(data);
  if (IsNull(data) || youthPageData->WaitsForYouth()) return SetPageEmpty();
  ShowYouth(Member(data, "player"));
}

void YouthV2_Page::SetPageEmpty() {
  characterParent->DestroyChildren();
  playerInfoTextParent->SetActive(false);
  playerInfoVisualsParent->SetActive(false);
  vacancy->SetActive(true);
  upgradeGrader->Init(0, kUsualSpins);
  InitMachine({}, youthPageData ? youthPageData->collumnAmount : kUsualColumns);
  youthPlayerStatsPanel->ClearBonusText();
  youthPlayerStatsPanel->ZeroStatAmounts();
  ranking->ClearListData();
  scrollRect->SetVerticalPosition(1);
  scrollRect->SetVertical(false);

  if (youthPageData && !youthPageData->WaitsForYouth()) youthPageData.reset();
  controls->Hide();
  if (youthPageData) controls->StartWait(*youthPageData);
  SetDeed(Deed::None);
  PageManager::HideLoadingOverlay();
}

void YouthV2_Page::ShowYouth(const Json& player) {
  const YouthPageV2Data& academy = *youthPageData;
  const bool isKnown = !IsNull(player);
  DataManager::Instance().SetYouthTokens(academy.tokens);
  characterParent->DestroyChildren();
  playerInfoTextParent->SetActive(isKnown);
  playerInfoVisualsParent->SetActive(isKnown);
  vacancy->SetActive(!isKnown);
  if (isKnown) {
    ApplyYouthData(player);
    ShowCharacter();
  }

  upgradeGrader->Init(academy.acceptedSpins, academy.maxSpins);
  youthPlayerStatsPanel->Init(academy.currentSpin);
  InitMachine(academy.currentSpin, academy.collumnAmount);
  const Ref<TutorialTypeData> step = TutorialManager::Instance()->GetCurrentTutorialTypeData();
  scrollRect->SetVertical(!step || !step->BlockScrolling);
  controls->StartWait(academy);
  SetDeed(Deed::None);
  if (academy.spinReady && !academy.respinReady && academy.tokens >= academy.spinCost) OfferSpinHints();
  // Otherwise the squad's reply does it.
  if (!isKnown) PageManager::HideLoadingOverlay();
}

void YouthV2_Page::ApplyYouthData(const Json& player) {
  DataManager::Instance().SetYouthData(std::make_shared<YouthData>(YouthData::YouthFromToken(player)));
  SetTextData();
  GetPlayers();
  ranking->AddRankingData(player);
}

void YouthV2_Page::SetTextData() {
  YouthData youth = DataManager::Instance().GetYouthData();
  youthName->SetText(EscapeTags(youth.nickname));
  youthAge->SetText(
      EscapeTags(youth.age["years"]) + LocalizeHelper::Get("Players/Age/years.abbreviation") + " " +
      EscapeTags(youth.age["months"]) +
      LocalizeHelper::GetPlural("Players/Age/months.abbreviation", ParseInteger(youth.age["months"]).value_or(0)));
}

void YouthV2_Page::ShowCharacter() {
  SquadStage::KeepArmsClose(
      *SquadStage::Stand(SquadStage::Build(*youthPageData->youth), characterParent, *spawnPoint, kCharacterLayer));
}

void YouthV2_Page::InitMachine(const SlotSpin& spin, int columns) {
  slotMachineController->Init(spin, {this, &YouthV2_Page::SlotMachineSpinDoneCallback}, columns);
  holds->SetupHoldButtons(!spin.empty());
}

void YouthV2_Page::GetPlayers() {
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS, {this, &YouthV2_Page::OnSuccessGetPlayers});
}

void YouthV2_Page::OnSuccessGetPlayers(const Json& reply) {
  // The youth may have left while this was on its way.
  if (!youthPageData || youthPageData->WaitsForYouth()) return;
  WithMember(Member(reply, "data"), "players", [this](const Json& players) {
    currentHiredPlayers.clear();
    WithElements(players, [this](const Json& record) {
      RequiredMember(record, "roles");
      RequiredMember(record, "sell_value");
      ranking->AddRankingData(record);
      const Player& player = currentHiredPlayers.emplace_back(Read<PlayerDTO>(record));
      currentHiredPlayersSellAmounts.try_emplace(player.playerID(), player.sellValue());
    });
  });
  ranking->DisplayCurrentRankingData();
  if (deed != Deed::Loading) PageManager::HideLoadingOverlay();
}

YouthControls::Situation YouthV2_Page::CurrentSituation() const {
  return {.isBusy = deed != Deed::None, .areAllHeld = holds->AreAllHeld(), .maySell = !IsDue(kHireHint)};
}

void YouthV2_Page::SetDeed(Deed newDeed) {
  deed = newDeed;
  if (youthPageData) controls->Show(*youthPageData, CurrentSituation());
}

// Spinning.

void YouthV2_Page::Spin() {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  if (hints->OnPageEntryNotCompleted(kSpinHint)) {
    hints->CompleteOnPageEntry(kSpinHint);
    HighlightBox->CloseAndDeactivate();
  }
  spinIsNewSpin = true;
  RequestSpin({}, ApiCalls::SPIN_YOUTH);
}

void YouthV2_Page::ReSpin() {
  spinIsNewSpin = false;
  RequestSpin(HoldField(holds->Held()), ApiCalls::RESPIN_YOUTH);
}

void YouthV2_Page::RequestSpin(const WebFields& fields, const char* path) {
  SetDeed(Deed::Spinning);
  if (TutorialManager::IsRunning()) return CompleteStepWithCall({this, &YouthV2_Page::OnSuccessSpin});
  APICallManager::Instance()->PostDeed(kDeeds, fields, path, {this, &YouthV2_Page::OnSuccessSpin},
                                       {this, &YouthV2_Page::OnFailSpin});
}

void YouthV2_Page::OnSuccessSpin(const Json& reply) {
  const SharedJson demoJSONToken = runDemo && !demoJSON.empty() ? ParseJson(demoJSON) : nullptr;
  const Json& data = Member(demoJSONToken ? *demoJSONToken : reply, "data");
  if (IsNull(data) || !youthPageData) return Init();
  YouthPageV2Data& academy = *youthPageData;

  // A talent that was taken while a spin waited widens the machine from the next one on.
  if (const int columns = Read<int>(data, "spinner_columns"); columns > academy.collumnAmount)
    InitMachine(academy.currentSpin, academy.collumnAmount = columns);
  YouthPageV2Data::UpdateYouthPageDataFromToken(data, academy);
  DataManager::Instance().SetYouthTokens(academy.tokens);
  if (academy.currentSpin.empty()) return Init();

  deed = Deed::Spinning;
  controls->StopWait();
  const bool wasBought = std::exchange(boughtSpinTimeReset, false);
  wasBought ? controls->FadeTo(academy, CurrentSituation()) : controls->Show(academy, CurrentSituation());
  if (spinIsNewSpin)
    slotMachineController->NewSpin(academy.currentSpin, wasBought);
  else
    slotMachineController->ReSpin(academy.currentSpin, holds->Held());
}

void YouthV2_Page::OnFailSpin(const std::string&) { SetDeed(Deed::None); }

void YouthV2_Page::SlotMachineSpinDoneCallback() {
  youthPlayerStatsPanel->SlotmachineRollDoneVisualSequence(youthPageData->currentSpin);
  if (spinIsNewSpin) holds->SetupHoldButtons(true);
  controls->StartWait(*youthPageData);
  SetDeed(Deed::None);
  if (youthPageData->respinReady && TutorialManager::IsRunning()) TutorialManager::Instance()->CompleteTutorialStep();
}

void YouthV2_Page::OnHoldClicked(int column) {
  if (deed != Deed::None) return;
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->CompleteTutorialStep();
  holds->Toggle(column);
  controls->Show(*youthPageData, CurrentSituation());
}

void YouthV2_Page::AcceptRoll() {
  holds->ClearHoldPlayerPrefs();
  SetDeed(Deed::Accepting);
  ranking->HideClassPanels();
  youthPlayerStatsPanel->SetRollAcceptedVisuals();
  if (TutorialManager::IsRunning()) {
    CompleteStepWithCall({this, &YouthV2_Page::OnSuccessAcceptSpin});
    TutorialManager::Instance()->CreateEntrance();
  } else {
    APICallManager::Instance()->PostDeed(kDeeds, {}, ApiCalls::ACCEPT_SPIN, {this, &YouthV2_Page::OnSuccessAcceptSpin},
                                         {this, &YouthV2_Page::OnFailAcceptSpin});
  }
  OfferAcceptHint();
}

void YouthV2_Page::OnSuccessAcceptSpin(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (IsNull(data) || !youthPageData) return Init();
  YouthPageV2Data& academy = YouthPageV2Data::UpdateYouthPageDataFromToken(data, *youthPageData);
  academy.currentSpin.clear();
  // When the request is sent again after a failure, the gains are back on show.
  if (deed != Deed::Accepting) youthPlayerStatsPanel->SetRollAcceptedVisuals();

  ranking->ClearListData();
  WithMember(data, "player", [this](const Json& player) {
    ApplyYouthData(player);
    youthPlayerStatsPanel->ConfirmSkills();
  });
  ranking->DisplayCurrentRankingData();
  upgradeGrader->RollAcceptedVisualSequence(academy.acceptedSpins);
  holds->SetupHoldButtons(false);
  slotMachineController->SpinBackToDefault();
  for (const Ref<Object>& youth : characterParent->Children())
    youth->Get<Animator>()->Play("man_idle_standing_fidget_004");

  deed = Deed::None;
  checksCashForSpin = false;
  controls->StartWait(academy);
  controls->FadeTo(academy, CurrentSituation());
  if (TutorialManager::IsRunning()) return TutorialManager::Instance()->CompleteTutorialStep();
  if (!academy.IsComplete() && !IsDue(kAcceptHint)) EngageAfterAccept();
}

void YouthV2_Page::OnFailAcceptSpin(const std::string&) {
  youthPlayerStatsPanel->Init(youthPageData->currentSpin);
  ranking->DisplayCurrentRankingData();
  holds->SetupHoldButtons(true);
  SetDeed(Deed::None);
}

// Skipping a wait for cash.

bool YouthV2_Page::AffordsOrGoesShopping(int price) const {
  if (DataManager::Instance().CASH() >= price) return true;
  PageManager::Instance()->ShowPage(PageState::SHOP);
  return false;
}

void YouthV2_Page::BuyNewSpinTimerReset() {
  if (checksCashForSpin && !AffordsOrGoesShopping(youthPageData->spinTimerResetCost)) return;
  spinIsNewSpin = boughtSpinTimeReset = true;
  SetDeed(Deed::Spinning);
  APICallManager::Instance()->PostDeed(kDeeds, {{"buy_reset", "1"}}, ApiCalls::SPIN_YOUTH,
                                       {this, &YouthV2_Page::OnSuccessSpin}, {this, &YouthV2_Page::OnFailSpin});
}

void YouthV2_Page::BuyNewYouthTimerReset() {
  if (!AffordsOrGoesShopping(youthPageData->newYouthTimerResetCost)) return;
  PageManager::ShowLoadingOverlay();
  SetDeed(Deed::Loading);
  APICallManager::Instance()->PostDeed(kDeeds, {{"buy_reset", "1"}}, ApiCalls::GET_YOUTH,
                                       {this, &YouthV2_Page::OnSuccessGetYouth},
                                       {this, [this](const std::string&) { SetDeed(Deed::None); }});
}

// Letting the youth go.

void YouthV2_Page::HireYouth() {
  SetDeed(Deed::Hiring);
  slotMachineController->ResetMachine();
  youthPlayerStatsPanel->ClearBonusText();
  if (IsDue(kHireHint)) {
    const std::string praise = LocalizeHelper::Get("FreeFlow/Excellent. {0} is now ready to be trained and develop.");
    const std::string nickname = EscapeTags(DataManager::Instance().GetYouthData().nickname);
    FreeTutorialManager::Instance()->SetupStaffEntry(kHireHint, TalkingCharacter::Coach, Format(praise, nickname),
                                                     LocalizeHelper::Get("FreeFlow/Awesome"));
  }
  APICallManager::Instance()->PostDeed(kDeeds, {}, ApiCalls::HIRE_YOUTH, {this, &YouthV2_Page::OnSuccessHireYouth});
  ModalManager::Instance()->Hide();
}

void YouthV2_Page::OnSuccessHireYouth(const Json& reply) {
  const std::string error = ErrorIn(reply);
  if (error == "too_many_players") return OnToManyPlayers();
  if (!error.empty()) return ReloadAfterError("OnSuccessHireYouth", error);
  ReloadAfterYouthHired();
  PageManager::HideLoadingOverlay();
}

void YouthV2_Page::OnToManyPlayers() {
  if (!youthPageData || !youthPageData->youth) return Init();
  SetDeed(Deed::None);
  std::vector<Player> academyPlayers = currentHiredPlayers;
  std::erase_if(academyPlayers, std::mem_fn(&Player::onTeam));
  std::vector<std::int64_t> sellAmounts;
  for (const Player& player : academyPlayers) sellAmounts.push_back(currentHiredPlayersSellAmounts[player.playerID()]);

  const auto open = [=, this, youth = *youthPageData->youth] {
    const Ref<ModalManager> modals = ModalManager::Instance();
    modals->SetModal<TeamAlteration_Modal>(ModalType::TEAM_ALTERATION)
        ->Init(AlterationActions::YouthHire, academyPlayers, youth, sellAmounts, {}, {this, &YouthV2_Page::HireAgent});
    modals->Show();
  };
  ModalManager::Instance()->OpenWhenFree({this, open});
  PageManager::HideLoadingOverlay();
}

void YouthV2_Page::HireAgent(int playerID) {
  SetDeed(Deed::Hiring);
  APICallManager::Instance()->PostDeed(kDeeds, {{"sell_player_id", std::to_string(playerID)}}, ApiCalls::HIRE_YOUTH,
                                       {this, &YouthV2_Page::OnSuccessHireAgent}, {this, &YouthV2_Page::OnFail});
}

void YouthV2_Page::OnFail(const std::string& error) {
  LogUtil::LogError("Failed replacing player with " + youthName->GetObject().Name() + "     Error message: " + error);
  SetDeed(Deed::None);
}

void YouthV2_Page::OnSuccessHireAgent(const Json& reply) {
  if (const std::string error = ErrorIn(reply); !error.empty()) return ReloadAfterError("OnSuccessHireAgent", error);
  RequiredMember(reply, "data");
  ReloadAfterYouthHired();
}

void YouthV2_Page::ReloadAfterYouthHired() {
  holds->ClearHoldPlayerPrefs();
  ranking->ClearListData();
  Init();
  if (IsDue(kHireHint)) FreeTutorialManager::Instance()->ShowTitledEntry(kHireHint);
}

void YouthV2_Page::SellYouth() {
  PageManager::ShowLoadingOverlay();
  slotMachineController->ResetMachine();
  APICallManager::Instance()->PostDeed(kDeeds, {}, ApiCalls::SELL_YOUTH, {this, &YouthV2_Page::OnSuccessDeleteYouth});
}

void YouthV2_Page::DelYouth() {
  PageManager::ShowLoadingOverlay();
  holds->ClearHoldPlayerPrefs();
  ranking->ClearListData();
  slotMachineController->ResetMachine();
  youthPlayerStatsPanel->ClearBonusText();
  APICallManager::Instance()->PostDeed(kDeeds, {}, ApiCalls::DELETE_YOUTH, {this, &YouthV2_Page::OnSuccessDeleteYouth});
}

void YouthV2_Page::OnSuccessDeleteYouth(const Json& reply) {
  const std::string error = ErrorIn(reply);
  if (error == "not_enough_cash" || error == "not_enough_credits")
    return PageManager::Instance()->ShowPage(PageState::SHOP);
  if (error == "too_many_players") return OnToManyPlayers();
  if (!error.empty()) return ReloadAfterError("OnSuccessDeleteYouth", error);
  ranking->ClearListData();
  Init();
  PageManager::HideLoadingOverlay();
}

void YouthV2_Page::ReloadAfterError(std::string_view handler, const std::string& error) {
  LogUtil::LogError(Format("error returned with {0} Error message: {1}", handler, error));
  Init();
}

// The coach's hints.

void YouthV2_Page::OfferSpinHints() {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  if (hints->OnPageEntryNotCompleted(kSpinHint)) {
    const std::string message = LocalizeHelper::Get(
        "FreeFlow/You can reroll and hold as much as you like. 1 free youth spin token is added per day.");
    HighlightBox->Initialize(FreeFlowArrowDirection::Down, TalkingCharacter::Coach, message, true);
    HighlightBox->ActivateAndOpen();
  } else if (IsDue(kSevenSpinsHint)) {
    hints->SetupStaffEntry(
        kSevenSpinsHint, TalkingCharacter::Coach,
        LocalizeHelper::Get("FreeFlow/Spin and add skills 7 times before your next youth player is ready to hire."),
        LocalizeHelper::Get("FreeFlow/Got it"));
    hints->ShowTitledEntry(kSevenSpinsHint);
  }
}

void YouthV2_Page::OfferAcceptHint() {
  if (!IsDue(kAcceptHint)) return;
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  hints->SetupStaffEntry(kAcceptHint, TalkingCharacter::Coach,
                         LocalizeHelper::Get("FreeFlow/Upgrade your staff to gain significant boosts for your youths."),
                         LocalizeHelper::Get("FreeFlow/Got it"), EngageAfterAccept);
  hints->ShowTitledEntry(kAcceptHint);
}

}  // namespace vexa

/*
 * Lets the user pick a star and plays the scene that follows. The candidates' reply fills the
 * stage and raises OnPageInitialized; the public methods are there for events to drive panels,
 * fades and camera. A press sends the pick, and its acceptance starts the camera tool, the
 * half-light and the welcome and completes one tutorial step. When the chosen panel has faded, the
 * screen goes black and a second step is completed. Candidates, spawn points, panels and character
 * models are matched by position, so their orders must agree.
 */
#include "game/squad/onboarding/SelectStarPlayers_Page.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/ui/Label.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/net/APICallManager.h"
#include "game/net/Required.h"
#include "game/squad/SquadStage.h"
#include "game/squad/onboarding/StarPlayerCameraTween.h"
#include "game/squad/onboarding/StarPlayerInformationPanel.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/DateTimeHelper.h"
#include "game/ui/toolkit/glides/Glide_TransformMove.h"
#include "game/ui/toolkit/glides/Glide_TransformRotate.h"

namespace vexa {

DESCRIBE_COMPONENT(SelectStarPlayers_Page, GamePage, testingMode, initialDelay, delayBetweenPlayerShow,
                   delayBeforeFadeOut, fadeOutDuration, delayBeforeNextPageLoad, cameraTweenTool, FadeScreen, welcome,
                   halfLight, chosenPlate, chosenName, confetti, characterParent, spawnPoints, starPlayerInfoPanels,
                   cameraMovementTweens, cameraRotationTweens, OnPageInitialized, ShowInfoPanels, FadeIn, FadeOutPanels,
                   TriggerCameraMovement, MoveChosenStarPlayerInfoPanel)

namespace {

constexpr int kCharacterLayer = 9;
/// How far from the middle the half-light's gap lies, as a share of the player's distance: it is nearer to the camera.
constexpr float kHalfLightNearness = 0.87f;

// Called twice for an accepted pick: at once, and again after the fade to black. Without a running
// tutorial it does nothing.
void CompleteTutorialStep() {
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->CompleteTutorialStep();
}

/// A refused pick holds a new player up, and yet is no failure that the API client would report.
void SendSpecialErrorReport() {
  Log::Error("Special error log!");
  const std::string api = Config::API_DOMAIN();
  // Cuts the path off the domain: "host/api" gives "host". Without a slash find returns npos and
  // the whole text is kept.
  const std::string host = api.substr(0, api.find('/'));
  const int step = PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), "TutorialProgress");
  APICallManager::Instance()->PostSilent(
      {{"url", Config::URL_PROTOCOL_SECURE + host + "/public/tutorial/select-star-player"},
       {"uuid", DeviceInfo::NewGuid()},
       {"time_utc", DateTimeHelper::Write(Clock::UnixSeconds(), "%Y-%m-%d %H:%M:%S")},
       {"page_stack", PageManager::Instance()->GetHistoryString(5)},
       {"post", "noPost"},
       {"stack", "noStack"},
       {"error_message", "noErrorMsg"},
       {"data", "Step number:" + std::to_string(step)},
       {"type", "NoType"},
       {"headers", "noheaders"},
       {"code", "norequestcode"},
       {"team_id", std::to_string(DataManager::Instance().GetUser().id)}},
      "public/log-error");
}

}  // namespace

void SelectStarPlayers_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post("tutorial/get-star-players",
                                   {this, &SelectStarPlayers_Page::OnSuccessGetStarPlayers});
}

void SelectStarPlayers_Page::OnSuccessGetStarPlayers(const Json& results) {
  // Kept in the page because the panels and the welcome read the players long after this reply is
  // handled.
  _playersInfoDAO = StarPlayerInfoDAO(Read<StarPlayerInfoDTO>(results, "data"));
  const std::vector<Player>& candidates = _playersInfoDAO.players;
  // An empty stage has no way on; the pop-up has.
  RequiredAt(candidates, 0, "data.players");

  for (size_t place = 0; place < std::min(candidates.size(), spawnPoints.size()); ++place)
    cameraTweenTool->characterModels.push_back(
        SquadStage::Stand(SquadStage::Build(candidates[place]), characterParent, *spawnPoints[place], kCharacterLayer));
  OnPageInitialized.Raise();
  PageManager::HideLoadingOverlay();
}

void SelectStarPlayers_Page::ShowInfoPanels() {
  const std::vector<Player>& candidates = _playersInfoDAO.players;
  for (int place = 0; place < std::min(std::ssize(candidates), std::ssize(starPlayerInfoPanels)); ++place) {
    StarPlayerInformationPanel* panel = starPlayerInfoPanels[place].Get();
    // The place is captured by value, so each button reports its own candidate and not the loop's
    // last one.
    panel->Initialize(candidates[place], {this, [this, place] { OnStarPlayerButtonPressed(place); }});
    // With an initial delay of 1 and 0.5 between the players, the panels come at 1, 1.5 and 2
    // seconds.
    const float delay = initialDelay + place * delayBetweenPlayerShow;
    tweenIDs.push_back(Tween::Call(this, delay, {panel, &StarPlayerInformationPanel::Reveal}));
  }
}

// The pick.

void SelectStarPlayers_Page::OnStarPlayerButtonPressed(int place) {
  // All buttons are locked before the request goes out, so a second press can't send another pick
  // while the first is pending. A refusal unlocks them again.
  for (const auto& panel : starPlayerInfoPanels) panel->DisableMainButton();
  // Place 0 is sent as "1"; whatever indexes a vector with this field has to subtract one.
  chosenPlayerIndex = place + 1;
  APICallManager::Instance()->Post({{"player", std::to_string(chosenPlayerIndex)}}, "tutorial/select-star-player",
                                   {this, &SelectStarPlayers_Page::OnSelectStarPlayerSuccess});
}

void SelectStarPlayers_Page::OnSelectStarPlayerSuccess(const Json& results) {
  if (!Read<bool>(Member(results, "data"), "success")) {
    Log::Error("Response returned error");
    for (const auto& panel : starPlayerInfoPanels) panel->EnableMainButton();
    SendSpecialErrorReport();
    if (!testingMode) return;
  }
  // Holds from here until the screen is black, so nothing can be pressed during the camera's move
  // and the fade.
  SetInputBlocked(true);
  // The selection has to come first: StartTweening takes its target, the model to animate and the
  // split of the panels from it.
  cameraTweenTool->MakeSelection(chosenPlayerIndex - 1);
  // The third callback follows the chosen panel's fade, not the camera's arrival. With the
  // standard preset that is after 1.6 seconds, while the camera moves for 3.
  cameraTweenTool->StartTweening({}, {}, {this, &SelectStarPlayers_Page::DelayedFadeOutAndNextPage});
  DimTheOthers();
  Welcome(_playersInfoDAO.players.at(chosenPlayerIndex - 1));
  CompleteTutorialStep();
}

void SelectStarPlayers_Page::DimTheOthers() {
  Object& place = halfLight->GetObject();
  const Vec3 chosen = spawnPoints.at(chosenPlayerIndex - 1)->LocalPosition();
  // Only x follows the player: one standing at x = 2 puts the half-light at 1.74, with its height
  // and depth kept.
  place.SetLocalPosition({chosen.x * kHalfLightNearness, place.LocalPosition().y, place.LocalPosition().z});
  tweenIDs.push_back(Tween::Alpha(Ref<CanvasGroup>(halfLight), 1, 0.8f));
}

/// Fills the long look at him, once his panel has gone.
void SelectStarPlayers_Page::Welcome(const Player& chosen) {
  chosenName->SetPlainText(chosen.nickname());
  const float x = starPlayerInfoPanels.at(chosenPlayerIndex - 1)->GetObject().AnchoredPosition().x;
  // The plate goes to the chosen panel's side but closer to the middle: a panel at x = 300 puts it
  // at 240.
  chosenPlate->SetAnchoredPosition({0.8f * x, chosenPlate->AnchoredPosition().y});
  confetti->SetActive(true);
  // With the standard preset this starts over the last 0.2 seconds of the chosen panel's fade and
  // is done at 1.9.
  tweenIDs.push_back(Tween::Alpha(Ref<CanvasGroup>(welcome), 1, 0.5f).After(1.4f));
}

// With the default delays black begins 2.5 seconds after the call, is full at 5.5, and the
// tutorial goes on at 5.8.
void SelectStarPlayers_Page::DelayedFadeOutAndNextPage() {
  if (testingMode) return;
  const auto leave = [this] {
    SetInputBlocked(false);
    // Queued under the page and kept with the other ids, so that disabling the page cancels a step
    // still pending.
    tweenIDs.push_back(Tween::Call(this, delayBeforeNextPageLoad, CompleteTutorialStep));
  };
  tweenIDs.push_back(
      Tween::Alpha(Ref<CanvasGroup>(FadeScreen), 1, fadeOutDuration).After(delayBeforeFadeOut).Then({this, leave}));
}

void SelectStarPlayers_Page::SetInputBlocked(bool blocked) {
  // The fade screen doubles as the shield: it takes the input itself while blocked, even when it
  // is still transparent.
  FadeScreen->SetInteractable(blocked);
  FadeScreen->SetBlocksInput(blocked);
}

// For the template's events.

void SelectStarPlayers_Page::FadeIn() {
  // Set to black first, so the fade starts from full whatever alpha the screen had.
  FadeScreen->SetAlpha(1);
  tweenIDs.push_back(Tween::Alpha(Ref<CanvasGroup>(FadeScreen), 0, 1));
}

void SelectStarPlayers_Page::FadeOutPanels() {
  // Fading alone would leave the panels responsive, so they are made inert at the same time.
  for (const auto& panel : starPlayerInfoPanels) panel->SetFadeValue(0, 0.66f).SetInteractable(false);
}

// Counts from 0, unlike chosenPlayerIndex; an index without a tween makes at() throw.
void SelectStarPlayers_Page::TriggerCameraMovement(int chosenIndex) {
  cameraMovementTweens.at(chosenIndex)->Run();
  cameraRotationTweens.at(chosenIndex)->Run();
}

void SelectStarPlayers_Page::MoveChosenStarPlayerInfoPanel() {
  // Needs a pick: before one the index is 0, and 0 - 1 becomes a huge unsigned number at which
  // at() throws.
  const StarPlayerInformationPanel* panel = starPlayerInfoPanels.at(chosenPlayerIndex - 1).Get();
  tweenIDs.push_back(Tween::MoveLocal(panel, Axis::X, -250, 0.5f).With(Ease::OutExpo));
}

}  // namespace vexa

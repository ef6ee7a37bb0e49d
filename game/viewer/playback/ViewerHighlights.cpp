/*
 * Interrupts the playback of a round to run a 3D clip of a highlight, then hands control back.
 * HighlightEvent blocks the controls, completes the clip's data and starts the spawning task,
 * which loads the map behind a cover and starts the encounter. The clip's end, a failed start or a
 * press on the skip button then leads to CloseOnce, which lets just one ending sequence run. Both
 * sequences go through LeaveClip and then ResumeRounds, which undo what the start had changed. The
 * two task handles, currentEncounter and highlightCount tie the steps together.
 */
#include "game/viewer/playback/ViewerHighlights.h"

#include <algorithm>

#include "engine/draw/RenderTexture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/clips/MatchHighlightController.h"
#include "game/viewer/clips/panel/ClipVideo.h"
#include "game/viewer/clips/panel/MatchviewerHighlightKillHolder.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/hud/ViewerRoster.h"
#include "game/viewer/hud/ViewerScoreboard.h"
#include "game/viewer/hud/ViewerStage.h"
#include "game/viewer/playback/ViewerControls.h"
#include "game/viewer/playback/ViewerPlayback.h"
#include "game/viewer/playback/ViewerTutorial.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerHighlights, Component, AllowedHighlights, HighlightClip3DHolder, match, util, playback,
                   controls, scoreboard, roster, stage, intermissionTransition, leftTeamLogo, rightTeamLogo, covered,
                   controllerTemplate, highlightVideoGroup, HighlightVidPopup, highlightUI, highlightUILeftTeamLogo,
                   highlightUIRightTeamLogo, highlightUILeftTeamScoreTxt, highlightUIRightTeamScoreTxt, viewpointName,
                   highlightKillHolder)

namespace {

constexpr float kFadeSeconds = 0.5f;

void HideTopBar() { PageManager::Instance()->topBar->ToggleVisibility(false, true); }

// During the tutorial the bar stays as it is.
void ShowTopBarOutsideTutorial() {
  if (!TutorialManager::IsRunning()) PageManager::Instance()->topBar->ToggleVisibility(true, true);
}

}  // namespace

// The holder leaves the page's tree, so the clip's world isn't moved or scaled along with the
// page.
void ViewerHighlights::Open() {
  HighlightClip3DHolder->SetParent(nullptr);
  HighlightClip3DHolder->SetLocalScale(1);
}

void ViewerHighlights::Close() {
  // The tasks stop first, so that neither wakes up later and works on what is gone.
  spawning.Stop();
  ending.Stop();
  // Having no parent since Open, the holder wouldn't go away with the page.
  if (HighlightClip3DHolder) HighlightClip3DHolder->Destroy();
}

void ViewerHighlights::HighlightEvent(const RoundActions& action, MapType map) {
  if (!action.matchClip || !std::ranges::count(AllowedHighlights, map)) return;
  // LeaveClip clears isPlayingHighlight while the ending still has a second or more to run, so the
  // flag alone would let a new clip start in that gap.
  if (playback->isPlayingHighlight || ending.IsRunning()) return;
  const MatchClip clip = CompleteClip(*action.matchClip, map);
  controls->BlockAll();
  // They would be drawn over the cover and the clip.
  controls->Get<Canvas>()->SetEnabled(false);
  // The rounds stand still from here until ResumeRounds calls Resume.
  playback->isPlay = false;
  playback->isPlayingHighlight = true;
  Tween::Alpha(highlightVideoGroup, 1, kFadeSeconds).With(Ease::InOutBack);
  SetHighlightDataStructure(clip);
  HighlightPreparation(clip);
  ShowViewpointAtDesk(clip.povId);
}

// Works on its own copy, so the action in the log keeps its clip as it came.
MatchClip ViewerHighlights::CompleteClip(MatchClip clip, MapType map) const {
  clip.map = map;
  clip.isTerroristPOV = match->GetTCTFromPlayerID(clip.povId);
  for (std::vector<ActorStartConfig>* side : {&clip.t, &clip.ct})
    for (ActorStartConfig& config : *side) {
      const Ref<PlayerStatusEntryHandler> row = roster->GetPlayerStatusEntryFromID(config.playerId);
      // Health is taken from the row as it stands now, so the damage read so far carries over into
      // the clip. A player without a row gets 0.
      config.SetDataBeforeRun(row ? row->health : 0, match->Round().roundInfo, *util);
    }
  return clip;
}

void ViewerHighlights::SetHighlightDataStructure(const MatchClip& clip) {
  highlightUILeftTeamLogo->SetTexture(leftTeamLogo->GetTexture());
  highlightUIRightTeamLogo->SetTexture(rightTeamLogo->GetTexture());
  // Text and colour are copied from the scoreboard as it is drawn, so the two can't differ.
  for (const auto& [copy, score] : {std::pair(highlightUILeftTeamScoreTxt, scoreboard->ScoreLeftTeamTxt),
                                    std::pair(highlightUIRightTeamScoreTxt, scoreboard->ScoreRightTeamTxt)}) {
    copy->SetText(score->Text());
    copy->SetColor(score->GetColor());
  }
  viewpointName->SetText(match->ColoredName(clip.povId));
}

void ViewerHighlights::HighlightPreparation(const MatchClip& clip) {
  const int terrorists = static_cast<int>(clip.t.size()), counters = static_cast<int>(clip.ct.size());
  // The count is that of the side facing the viewpoint. With 2 terrorists, 4 counters and a
  // terrorist's view, Init gets false and 4.
  highlightKillHolder->Init(!clip.isTerroristPOV, clip.isTerroristPOV ? counters : terrorists);
  HideTopBar();
  intermissionTransition->SetZone(clip.mapArea == MapAreas::M ? "MID" : NameOf(clip.mapArea));
  // With the same 2 against 4 and the terrorists on the left, this is false and the transition
  // gets 4. It is false for equal numbers too, whichever side is on the left.
  const bool leftHasMostAlive = match->LeftIsTerrorist() ? terrorists > counters : counters > terrorists;
  intermissionTransition->HighlightTransitionInt(std::max(terrorists, counters), leftHasMostAlive);
  spawning = StartTask(SpawnHighlightEncounter(clip));
}

void ViewerHighlights::ShowViewpointAtDesk(int povId) {
  const Player* viewpoint = match->GetPlayerFromID(povId);
  if (!viewpoint) return;
  const Team& team = match->GetTeamFromPlayerID(povId);
  // The place in the team is the distance from the start of its player list, so the third player
  // gives 2. This needs the pointer to lead into that same list.
  stage->ShowPlayer(&team == &match->GetLeftTeam(), static_cast<int>(viewpoint - team.players.data()));
}

// Takes the clip by value, because the task runs on long after HighlightEvent and its local copy
// are gone.
Task ViewerHighlights::SpawnHighlightEncounter(MatchClip clip) {
  // A skip queued during an earlier clip mustn't end this one.
  queueHighlightClipSkip = false;
  if (highlightCount > 0) ViewerTutorial::SetTextBoxVisible(false);
  co_await Seconds(1);
  intermissionTransition->FadeSkipButtonIn();
  co_await Seconds(0.5f);
  // The cover has come to rest, and hides a late frame.
  PrepareMap(clip.map);
  co_await Seconds(1);

  // From here until the check at the end, a press is only remembered, since the encounter is just
  // being started.
  intermissionTransition->SetSkipButtonToQueueSkip();
  ShowPopup(true);
  intermissionTransition->TransitionOut();
  ShowTopBarOutsideTutorial();
  co_await Seconds(0.3f);

  currentEncounter = StartClip(clip);
  // A clip that couldn't start closes the same way as one that has played out.
  if (!currentEncounter) co_return OnHighlightEventComplete();
  highlightUI->SetActive(true);
  co_await Seconds(1);

  // Without a queued skip, the button now ends the clip directly. With one, the skip is carried
  // out here, as if pressed at this moment.
  if (!queueHighlightClipSkip) co_return intermissionTransition->SetSkipButtonToMidClipSkip();
  SkipHighlightButtonClick(SkipBehaviour::SkipMidClip);
}

void ViewerHighlights::PrepareMap(MapType map) {
  // The controller is made for the first clip and kept for the later ones, while the rehearsal is
  // done for each clip's map.
  const bool isFirst = !matchHighlightController;
  if (isFirst) {
    matchHighlightController = controllerTemplate->Instantiate<MatchHighlightController>(HighlightClip3DHolder);
    matchHighlightController->screen = {
        HighlightVidPopup->sniperScope, HighlightVidPopup->crosshair, {this, &ViewerHighlights::AddDeathInHighlight}};
  }
  matchHighlightController->Rehearse(map);
  if (isFirst && matchHighlightController->IsMapLoaded(map)) LogUtil::Log(Format("Map Loaded: {0}", NameOf(map)));
}

Ref<Encounter> ViewerHighlights::StartClip(const MatchClip& clip) {
  const Ref<Encounter> encounter =
      matchHighlightController->RunMatchClip(clip, {this, [this](Ref<Encounter>) { OnHighlightEventComplete(); }});
  // The popup gets its picture only if there is an encounter to film.
  if (encounter)
    HighlightVidPopup->Open(
        {matchHighlightController.Get(), &MatchHighlightController::SetFirstPersonCamerasRenderTexture});
  return encounter;
}

void ViewerHighlights::AddDeathInHighlight() { highlightKillHolder->SetDead(); }

void ViewerHighlights::SkipHighlightButtonClick(SkipBehaviour behaviour) {
  if (behaviour == SkipBehaviour::NotAllowed) return;
  if (behaviour == SkipBehaviour::QueueUntilReady) {
    queueHighlightClipSkip = true;
    // One press is enough, so the button is locked until the queued skip is carried out.
    return intermissionTransition->SkipButtonSetNonInteractable();
  }
  intermissionTransition->FadeSkipButtonOut();
  CloseOnce(behaviour == SkipBehaviour::SkipMidClip ? OnHighlightEventCompleteSequence()
                                                    : SkipHighlightFromTransitionSequence());
}

void ViewerHighlights::OnHighlightEventComplete() {
  intermissionTransition->SkipButtonDisable();
  CloseOnce(OnHighlightEventCompleteSequence());
}

/// A skipped clip runs on under the cover for a second, and may well end there.
void ViewerHighlights::CloseOnce(Task closing) {
  if (ending.IsRunning()) return;
  // If the spawning task is still waiting between two steps, it must not go on to open the popup
  // or start the clip during the ending.
  spawning.Stop();
  ending = StartTask(std::move(closing));
}

Task ViewerHighlights::OnHighlightEventCompleteSequence() {
  HighlightVidPopup->sniperScope->SetEnabled(false);
  HideTopBar();
  intermissionTransition->TransitionIn();
  co_await Seconds(1);
  // The cover has had a second to close, so the clip is cleared away out of sight.
  LeaveClip();
  co_await Seconds(0.7f);
  ShowTopBarOutsideTutorial();
  intermissionTransition->TransitionOut();
  co_await Seconds(1);
  // Counted before ResumeRounds, which looks for exactly 1 to recognize the first highlight.
  ++highlightCount;
  ResumeRounds();
}

// For a skip made before the cover has opened: there is no need to close it first, so this begins
// by opening it.
Task ViewerHighlights::SkipHighlightFromTransitionSequence() {
  intermissionTransition->TransitionOut();
  co_await Seconds(1);
  LeaveClip();
  ++highlightCount;
  co_await Seconds(1);
  ResumeRounds();
}

void ViewerHighlights::ShowPopup(bool shown) {
  HighlightVidPopup->SetActive(shown);
  // Scope and crosshair start out hidden in each clip, and don't linger after it.
  HighlightVidPopup->sniperScope->SetEnabled(false);
  HighlightVidPopup->crosshair->SetEnabled(false);
  // Turning them off would end their tasks and start their animations anew.
  for (const Ref<Object>& part : covered) part->Get<Canvas>()->SetEnabled(!shown);
}

void ViewerHighlights::LeaveClip() {
  playback->isPlayingHighlight = false;
  ShowTopBarOutsideTutorial();
  // The count hasn't gone up yet, so this is the same test that hid the text box at the start, and
  // it comes back only if it was hidden.
  if (highlightCount > 0) ViewerTutorial::SetTextBoxVisible(true);
  // Emptied as it is read, so an encounter is cleaned up only once. After a skip from the
  // transition there is none.
  if (const Ref<Encounter> encounter = std::exchange(currentEncounter, nullptr)) encounter->CleanUp();
  highlightUI->SetActive(false);
  HighlightVidPopup->Close();
  ShowPopup(false);
}

void ViewerHighlights::ResumeRounds() {
  Tween::Alpha(highlightVideoGroup, 0, kFadeSeconds).With(Ease::InOutBack);
  // In the tutorial, the first highlight to end completes a step and brings in the controls. Later
  // ones leave both alone.
  if (TutorialManager::IsRunning() && highlightCount == 1) {
    TutorialManager::Instance()->CompleteTutorialStep();
    controls->SlideIn();
  }
  controls->Get<Canvas>()->SetEnabled(true);
  // Lifts the one block that HighlightEvent put on each button. Blocks from elsewhere still hold.
  controls->UnblockAll();
  playback->Resume();
}

}  // namespace vexa

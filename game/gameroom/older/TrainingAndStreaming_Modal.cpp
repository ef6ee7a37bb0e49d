/*
 * Runs a team training on the server as soon as the dialog starts, then leads through the results
 * in two stages. The reply fills the rows and places the characters of both teams at once, but the
 * rewards are revealed for the main team first. The progress button stays locked during a reveal;
 * its first use scrolls to the academy and reveals that part, and the next closes the dialog. The
 * stage and the lock are kept in two fields, which the timed tasks update when they finish.
 */
#include "game/gameroom/older/TrainingAndStreaming_Modal.h"

#include "engine/ui/ScrollView.h"
#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/older/TrainAndStreamPlayerHolder.h"
#include "game/net/APICallManager.h"
#include "game/squad/SquadReplies.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingAndStreaming_Modal, Modal, pageScrollRect, trainAndStreamPlayerHolders_Main,
                   trainAndStreamPlayerHolders_Academy, spawnPointsMain, spawnPointsAcademy, characterParent,
                   progressBtn, ProgressButtonClick, CloseClick)

namespace {

constexpr int kCharacterLayer = 16;

}  // namespace

using enum TrainingAndStreaming_Modal::TrainingAndStreamingState;

void TrainingAndStreaming_Modal::Start() {
  PageManager::ShowLoadingOverlay(true);
  pageScrollRect->SetVerticalPosition(1);
  AllowProgress(false);
  APICallManager::Instance()->PostDeed(kTraining, {}, "training/run-team-training",
                                       {this, &TrainingAndStreaming_Modal::OnSuccessGetTeamTraining});
}

void TrainingAndStreaming_Modal::OnSuccessGetTeamTraining(const Json& reply) {
  const Json& data = Member(reply, "data");
  // A reply without data leaves nothing to show, so the dialog closes itself.
  if (IsNull(data)) {
    PageManager::HideLoadingOverlay();
    return CloseClick();
  }

  if (!IsNull(Member(data, "results"))) {
    const TeamTrainingDAO training(
        TeamTrainingDTO{.results = Read<Records<TrainingAndStreamingResultDTO>>(data, "results")});
    FillRows(trainAndStreamPlayerHolders_Main, training.mainTeamResults());
    FillRows(trainAndStreamPlayerHolders_Academy, training.academyTeamResults());
    activeCharactersMain = PlaceCharacters(training.mainTeamResults(), spawnPointsMain);
    activeCharactersAcademy = PlaceCharacters(training.academyTeamResults(), spawnPointsAcademy);
    StartTask(ShowRewards(trainAndStreamPlayerHolders_Main, Main));
  }
  PageManager::HideLoadingOverlay();
}

void TrainingAndStreaming_Modal::FillRows(const Rows& rows, const Results& results) {
  // Rows without a result hide, and results beyond the last row are not shown.
  for (std::size_t place = 0; place < rows.size(); ++place) {
    rows[place]->GetObject().SetActive(place < results.size());
    if (place < results.size()) rows[place]->Init(results[place]);
  }
}

TrainingAndStreaming_Modal::Characters TrainingAndStreaming_Modal::PlaceCharacters(const Results& results,
                                                                                   const Points& spawnPoints) {
  CharacterCreator& creator = *PageManager::Instance()->photoShoot->characterCreator;
  Characters characters;
  // Stops at the shorter list, so a result without a spawn point gets no character.
  for (std::size_t place = 0; place < std::min(results.size(), spawnPoints.size()); ++place) {
    const auto& appearance = results[place].playerData.appearance;
    const Ref<Object> character = appearance ? creator.CreateCharacter(*appearance) : creator.CreateCharacter();
    character->SetParent(characterParent);
    character->SetPosition(spawnPoints[place]->Position());
    character->SetRotation(spawnPoints[place]->Rotation());
    character->SetLocalScale(spawnPoints[place]->LocalScale());
    character->SetLayerWithChildren(kCharacterLayer);
    characters.push_back(character);
  }
  return characters;
}

void TrainingAndStreaming_Modal::DestroyAll(Characters& characters) {
  // The list is emptied before the characters are destroyed, so a second call finds nothing to do.
  for (const Ref<Object>& character : std::exchange(characters, {})) character->Destroy();
}

// The rows are taken by value, so the task holds its own list while it is suspended.
Task TrainingAndStreaming_Modal::ShowRewards(Rows rows, TrainingAndStreamingState next) {
  co_await Seconds(2);
  // Counts just the visible rows, so they start at 0.2, 0.4, 0.6 seconds and so on, with no gap
  // for a hidden one.
  for (int shown = 0; const Ref<TrainAndStreamPlayerHolder>& row : rows)
    if (row->IsActiveInTree()) row->StartShowingRewards(0.2f * ++shown);
  // Leaves time for the reveals before the button unlocks. With 5 rows the last starts after 1
  // second and needs 1.05 more, so it is done after about 2.05 of these 3 seconds.
  co_await Seconds(3);
  // Set after the reveal, since it decides what the next press does: Main leads on to the academy,
  // Done closes.
  modalState = next;
  AllowProgress(true);
}

void TrainingAndStreaming_Modal::AllowProgress(bool allowed) {
  canProgressFromState = allowed;
  progressBtn->SetInteractable(allowed);
}

void TrainingAndStreaming_Modal::ProgressButtonClick() {
  // The flag is checked here as well, so a call that doesn't come through the button can't start a
  // second scroll during a reveal.
  if (!canProgressFromState) return;
  if (modalState == Done) return CloseClick();
  AllowProgress(false);
  modalState = Academy;
  StartTask(ScrollToAcademy());
}

Task TrainingAndStreaming_Modal::ScrollToAcademy() {
  co_await Seconds(0.5f);
  // Position 1 is the top, where the dialog starts, and 0 the bottom. The scroll isn't awaited: it
  // takes up the first 0.5 of the 2 seconds that ShowRewards waits, so the view rests before the
  // rewards appear.
  Tween::Value(this, 1.f, 0.f, 0.5f,
               [this](float position) { pageScrollRect->SetVerticalPosition(Clamp01(position)); });
  co_await ShowRewards(trainAndStreamPlayerHolders_Academy, Done);
}

void TrainingAndStreaming_Modal::CloseClick() {
  // Just the first call goes on, so the page below reloads once and one fade task runs, however
  // often closing is asked for.
  if (std::exchange(isClosing, true)) return;
  if (const auto parent = PageManager::Instance()->pageHolder->GetBelow<GameRoom_Page>()) parent->ReInit();
  StartTask(FadeOut());
}

Task TrainingAndStreaming_Modal::FadeOut() {
  // A reply may come while the dialog still fades in, when closing is ignored. The task ends with the dialog.
  for (;;) {
    Close();
    co_await NextFrame();
  }
}

}  // namespace vexa

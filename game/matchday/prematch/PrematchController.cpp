/*
 * Runs the presentation from the first banner to the player's choice. Init keeps a copy of the
 * record, and InitialSetup fills the bar and the banner from it. If the match may start, one task
 * loads the slides and a second waits for their players. The bar's intro then calls
 * ProgressPrematchSlides, which hands itself to each slide as the callback and so keeps the round
 * going. Either button ends in Stop, which removes the slides before it calls the chosen action.
 */
#include "game/matchday/prematch/PrematchController.h"

#include "engine/draw/Texture.h"
#include "engine/ui/CanvasGroup.h"
#include "game/character/PhotoShoot.h"
#include "game/identity/LogoShootRequester.h"
#include "game/matchday/MatchDTO.h"
#include "game/matchday/prematch/PrematchBottomBar.h"
#include "game/matchday/prematch/PrematchSlide.h"
#include "game/matchday/prematch/PrematchSlide0.h"
#include "game/squad/Player.h"
#include "game/squad/Team.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchController, PrematchPart, buttonsCanvasGroup, demoVetoData, prematchBottomBar,
                   prematchSlide0, prematchSlide1, prematchSlide2, prematchSlide3)

void PrematchController::Init(const PreMatchDAO& prematchDAO, bool isTeam2, Callback<> begin, Callback<> skip) {
  PreMatchDAO& prematch = prematchDataAccessObject.emplace(prematchDAO);
  userIsTeam2 = isTeam2;
  BeginMatchCallback = std::move(begin);
  SkipMatchCallback = std::move(skip);
  // The demo vetoes go into the controller's own copy, and before InitialSetup, since the slides
  // are later filled from that copy.
  if (prematch.vetoes.empty()) prematch.AddDemoVetoData(demoVetoData);
  InitialSetup();
}

void PrematchController::Init(const MatchDTO& matchDTO, bool isTeam2, Callback<> begin, Callback<> skip) {
  PreMatchDTO record;
  record.team1 = matchDTO.team1;
  record.team2 = matchDTO.team2;
  record.type = matchDTO.type;
  record.win_chance = matchDTO.win_chance;
  record.veto = OrEmpty(matchDTO.veto);
  record.maps.emplace();
  // Null maps are left out and the rest close up, so the first name belongs to the first map that
  // is present.
  for (const auto& map : OrEmpty(matchDTO.maps))
    if (map) record.maps->push_back(map->name);
  Init(PreMatchDAO(std::move(record)), isTeam2, std::move(begin), std::move(skip));
}

void PrematchController::InitialSetup() {
  PreMatchDAO& prematch = *prematchDataAccessObject;
  for (Team* team : {&prematch.team1, &prematch.team2})
    for (Player& player : team->players) player.SetTeam(*team);
  // The bar takes skip before begin, the reverse of Init here. Both have the same type, so the
  // compiler would not notice a swap.
  prematchBottomBar->Init(userIsTeam2 ? prematch.team2 : prematch.team1, userIsTeam2 ? prematch.team1 : prematch.team2,
                          prematch.startIn(), {this, &PrematchController::SkipMatchClick},
                          {this, &PrematchController::BeginMatchClick});
  prematchSlide0->Init(prematch.type());
  PageManager::HideLoadingOverlay();
  // During a tutorial, or with the start still ahead, no slide is loaded and the banner stays with
  // the bar.
  if (!TutorialManager::IsRunning() && prematch.startIn() <= 0) Run(SetupRemainingSlides());
}

Task PrematchController::SetupRemainingSlides() {
  co_await Seconds(0.25);
  for (const Ref<PrematchSlide>& slide : Slides()) {
    slide->Init(userIsTeam2, *prematchDataAccessObject);
    // The next slide begins only when this one has its visuals, which spreads the work over time.
    co_await Until([&] { return slide->doneLoadingVisuals; });
  }
  allSlideVisualsLoaded = true;
  Run(LoadingPlayers());
}

Task PrematchController::LoadingPlayers() {
  // Only slides 1 and 2 are waited for; slide 3 comes after both.
  co_await Until([this] { return prematchSlide1->doneLoadingPlayers && prematchSlide2->doneLoadingPlayers; });
  prematchSlide0->FadeOutSequence();
  prematchBottomBar->IntroSequence({this, &PrematchController::ProgressPrematchSlides});
}

void PrematchController::ProgressPrematchSlides() {
  // The logos fly on after a stop, and call here when they have landed.
  if (loadingCancelled) return;
  // Counts 0, 1, 2, 3, 2, 3 and so on. The list starts at zero, hence the minus one below.
  currentSlide = currentSlide == 3 ? 2 : currentSlide + 1;
  Slides().at(currentSlide - 1)->ShowSlideSequence({this, &PrematchController::ProgressPrematchSlides});
}

void PrematchController::Stop(Callback<> continuation) {
  // The exchange lets only the first click through; a later one returns without calling its
  // action.
  if (std::exchange(loadingCancelled, true)) return;
  SetButtonsUninteractable();
  // The controller's own tasks stop first, so that a pending setup cannot start another slide
  // while the slides are being stopped.
  StopLoading({});
  const auto finish = [this, continuation] {
    for (const Ref<PrematchSlide>& slide : Slides()) slide->GetObject().Destroy();
    continuation();
  };
  // With all visuals loaded there is no need to stop the slides in turn. Otherwise the photo queue
  // is cleared once all three have stopped, and then the slides are destroyed.
  if (allSlideVisualsLoaded) return finish();
  StopInTurn({prematchSlide1, prematchSlide2, prematchSlide3}, {this, [finish] {
                                                                  PageManager::Instance()->photoShoot->ClearQueue();
                                                                  finish();
                                                                }});
}

std::vector<Ref<PrematchSlide>> PrematchController::Slides() const {
  return {prematchSlide1, prematchSlide2, prematchSlide3};
}

void PrematchController::SetButtonsUninteractable() { prematchBottomBar->SetButtonsUninteractable(); }

Ref<Texture> PrematchController::LeftLogo() const {
  return prematchBottomBar->leftTeamHolder->logoRequester->GetTexture();
}

Ref<Texture> PrematchController::RightLogo() const {
  return prematchBottomBar->rightTeamHolder->logoRequester->GetTexture();
}

}  // namespace vexa

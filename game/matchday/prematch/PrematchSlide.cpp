/*
 * Holds what the moving slides share. Init copies the record, hides the slide and starts the
 * LoadSlide of the derived class; ShowFor later shows it for its time and resets it.
 */
#include "game/matchday/prematch/PrematchSlide.h"

#include "engine/core/Json.h"
#include "engine/ui/CanvasGroup.h"

namespace vexa {

namespace {

// Only a JsonError becomes an empty list. Each list is read on its own, so one that is missing
// does not cost the others.
template <class Reader>
auto ListOrEmpty(Reader read) -> decltype(read()) {
  try {
    return read();
  } catch (const JsonError&) {
    return {};
  }
}

}  // namespace

DESCRIBE_COMPONENT(PrematchSlide, PrematchPart, slideCanvasGroup)

void PrematchSlide::Init(bool isTeam2, const PreMatchDAO& prematchDAO) {
  userIsTeam2 = isTeam2;
  prematch.emplace(prematchDAO);
  maps = ListOrEmpty([&] { return prematchDAO.maps(); });
  winChancesTeam1 = ListOrEmpty([&] { return prematchDAO.winChancesTeam1(); });
  winChancesTeam2 = ListOrEmpty([&] { return prematchDAO.winChancesTeam2(); });
  slideCanvasGroup->SetAlpha(0);
  Run(LoadSlide());
}

void PrematchSlide::PrepareToRedoSequence() { slideCanvasGroup->SetAlpha(0); }

void PrematchSlide::StopLoading(Callback<> loadingStoppedCallback) {
  // The slide's own tasks go first, so that LoadSlide does not run on while its parts are stopped.
  PrematchPart::StopLoading({});
  StopInTurn(Parts(), std::move(loadingStoppedCallback));
}

void PrematchSlide::ShowFor(float seconds, Callback<> done) {
  slideCanvasGroup->SetAlpha(1);
  Fade(slideCanvasGroup, 0).After(seconds - kBeat).Then({this, [this, done] {
                                                           // The next slide may already show when this one
                                                           // resets. That works because the controller never
                                                           // shows one slide twice in a row; the reset would
                                                           // hide it again.
                                                           done();
                                                           PrepareToRedoSequence();
                                                         }});
}

}  // namespace vexa

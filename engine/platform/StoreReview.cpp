/*
 * Acts out a store's review sheet: `Prepare` arms one launch, `Launch` uses that up, and
 * `CloseSheet` ends it. Answers go through the app's mailbox instead of being called on the spot.
 */
#include "engine/platform/StoreReview.h"

#include "engine/core/App.h"

namespace engine {
namespace {

struct ReviewState {
  ReviewError error = ReviewError::None;
  bool prepared = false;
  bool showsSheet = false;
  std::optional<StoreReview::Done> openSheet;
  int launches = 0;
};

ReviewState& State() { return PerApp<ReviewState>(); }

void AnswerLater(StoreReview::Done done, ReviewError error) {
  App::Current().GetMailbox()->Post([done = std::move(done), error] { done(error); });
}

}  // namespace

void StoreReview::Prepare(Done done) {
  State().prepared = State().error == ReviewError::None;
  AnswerLater(std::move(done), State().error);
}

void StoreReview::Launch(Done done) {
  ReviewState& state = State();
  // The preparation is used up even if the launch then fails, so each launch needs its own.
  const ReviewError error = std::exchange(state.prepared, false) ? state.error : ReviewError::NotPrepared;
  if (error != ReviewError::None) return AnswerLater(std::move(done), error);
  ++state.launches;
  state.openSheet = std::move(done);
  // `openSheet` must be set by now, as `CloseSheet` answers only an open sheet.
  if (!state.showsSheet) CloseSheet();
}

void StoreReview::SetError(ReviewError error) { State().error = error; }

void StoreReview::SetShowsSheet(bool shows) { State().showsSheet = shows; }

bool StoreReview::IsSheetOpen() { return State().openSheet.has_value(); }

void StoreReview::CloseSheet() {
  // Taking the callback out closes the sheet, so a second call does nothing.
  if (IsSheetOpen()) AnswerLater(*std::exchange(State().openSheet, std::nullopt), ReviewError::None);
}

int StoreReview::LaunchCount() { return State().launches; }

}  // namespace engine

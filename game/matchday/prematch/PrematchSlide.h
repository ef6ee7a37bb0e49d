#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/matchday/PreMatchDAO.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/squad/Team.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// One of the three moving slides: loaded over several frames, then shown for its time.
class PrematchSlide : public PrematchPart {
  COMPONENT(PrematchSlide)

 public:
  /// Begins to load, and returns at once.
  void Init(bool userIsTeam2, const PreMatchDAO& prematchDAO);
  /// Calls back when the slide has faded out.
  virtual void ShowSlideSequence(Callback<> SequenceDoneCallback) = 0;
  virtual void PrepareToRedoSequence();
  void FadeOutSequence() { Fade(slideCanvasGroup, 0, 1).After(2); }
  void StopLoading(Callback<> loadingStoppedCallback) final;

  bool doneLoadingVisuals = false;
  bool doneLoadingPlayers = false;

 protected:
  virtual Task LoadSlide() = 0;
  /// In the order in which they are stopped.
  virtual std::vector<Ref<PrematchPart>> Parts() const = 0;
  /// Shows the slide; it has faded out, called back and reset itself after this many seconds.
  void ShowFor(float seconds, Callback<> done);

  const Team& LeftTeam() const { return userIsTeam2 ? prematch->team2 : prematch->team1; }
  const Team& RightTeam() const { return userIsTeam2 ? prematch->team1 : prematch->team2; }

  bool userIsTeam2 = false;
  std::optional<PreMatchDAO> prematch;
  // Empty when the record lacks them.
  std::vector<std::string> maps;
  std::vector<int> winChancesTeam1, winChancesTeam2;

 private:
  Needed<CanvasGroup> slideCanvasGroup;
};

}  // namespace vexa

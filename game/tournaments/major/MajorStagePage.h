#pragma once

#include "game/tournaments/TournamentOverviewData.h"
#include "game/tournaments/TournamentPage.h"
#include "game/tournaments/widgets/TournamentStatusLine.h"

namespace vexa {

struct MajorStageData;

/// What the pages of the major's stages share: their head, their options, the status line and the view before the
/// start.
class MajorStagePage : public TournamentPage {
  COMPONENT(MajorStagePage)

 protected:
  using Look = TournamentStatusLine::Look;

  /// Missing or unreadable ones leave the stage not started.
  void ReadOptions();
  void PopulateTopPanel(const MajorStageData& data);
  /// Shows the head, and the view for the stage's state. Tells whether that is the started one, still to be filled.
  bool ChooseView(const MajorStageData& data);
  /// For a stage that the major has left behind.
  void ShowFinished();
  /// For the pages that go by the reply's status alone.
  void ShowStatus(std::string_view status, const Fixture* nextMatch, std::string_view nextText = "Game/Next Match In");

  TournamentStageState tournamentStageState = TournamentStageState::NotStarted;
  CurrentRoundStatus currentRoundStatus = CurrentRoundStatus::None;
  bool previouslyEliminated = false;
  Needed<TournamentStatusLine> statusLine;

 private:
  void PopulateAsNotStarted(const MajorStageData& data);

  Needed<Label> majorNumberAmountTxt, currentTournamentStageNameTxt;
  Optional<Object> inProgressOrFinishedStateHolder, notStartedStateHolder;
};

}  // namespace vexa

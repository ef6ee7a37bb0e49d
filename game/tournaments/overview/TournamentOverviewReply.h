#pragma once

#include "engine/core/Json.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/TournamentOverviewData.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// The reply to "major/get-status".
struct TournamentOverviewReply {
  static constexpr int kStages = 6;

  struct TournamentStage {
    std::string stage;
    bool regional = false;
    int firstRound = 0;
    std::int64_t teamAmount = 0;
    std::int64_t time = 0;  ///< its start
  };

  /// Throws without "team", or with fewer than six stages.
  explicit TournamentOverviewReply(const Json& data);

  /// What leads to a stage, by its key. A team that is out is shown those that the others have played since.
  PageOptions StageOptions(const std::string& stage) const;
  /// What leads to the team's own stage.
  PageOptions MajorRedirectOptions() const {
    return StageOptions(teamMajorStage.empty() ? majorStage : teamMajorStage);
  }

  int majorTournamentID = 0, majorRound = 0;
  std::int64_t nextMajorStartsIn = 0;
  std::string majorStage, majorStatus, teamMajorStage, teamRegion;
  int majorStageAsInt = 0, teamMajorStageAsInt = 0;
  CurrentRoundStatus currentMajorRoundStatus = CurrentRoundStatus::None;
  bool isMajorEntrance = false;

  std::string auxStatus, auxType, auxCity, teamAuxStage;
  int auxTournamentID = 0, auxRound = 0;
  bool isEntranceTourney = false, isAuxEntrance = false;

  std::vector<Fixture> matches;  ///< the major's, then the secondary tournament's
  std::vector<TournamentStage> stages;

 private:
  /// Tells whether the first is of an entrance tournament.
  bool AppendMatches(const Json& holder);
  bool WasEliminatedInPreviousStage() const;
  bool WaitsForItsStage() const;
  TournamentStageState StateOfStage(int index) const;
};

}  // namespace vexa

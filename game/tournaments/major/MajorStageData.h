#pragma once

#include "game/tournaments/StandingData.h"
#include "game/tournaments/TournamentPayload.h"

namespace vexa {

// The replies to "major/get-stage". Every key may be missing.

/// What all stages tell.
struct MajorStageData {
  explicit MajorStageData(const Json& payload);

  std::string status, type, stage;
  int majorID = 0;
  int round = 0, roundsInStage = 0;
  int roundDrawIn = 0, roundStartIn = 0;
  int currentRound = 0;  ///< the major's, perhaps in another stage
  std::vector<int> stageRounds;
  TeamList teams;
};

/// A qualifier: the player's matches in it.
struct MajorOpenQualifier : MajorStageData {
  explicit MajorOpenQualifier(const Json& payload);

  std::string nextStage;
  int nextMatchIn = 0;  ///< 0 until the next match is drawn
  std::vector<Fixture> matches;
};

/// A stage with a table.
struct MajorTableStage : MajorStageData {
  MajorTableStage(const Json& payload, bool previouslyEliminated);

  /// The first without a score; null when all have one.
  const Fixture* NextMatch() const;

  /// Only the player's own, unless the team went out before this stage.
  std::vector<Fixture> matches;
};

struct Major64TMinorGroupsData : MajorTableStage {
  Major64TMinorGroupsData(const Json& payload, bool previouslyEliminated);

  std::vector<Minor64TStandingData> table;
};

/// Reading it also makes its entry of the player's team the session's team.
struct Major16TeamSwiss : MajorTableStage {
  Major16TeamSwiss(const Json& payload, bool previouslyEliminated);

  std::vector<SwissStandingData> table;
  int teamMatchesWon = 0, teamMatchesLost = 0;
};

/// A bracket of eight teams.
struct MajorBracketStage : MajorStageData {
  using MajorStageData::MajorStageData;

  /// The player's match in the latest round that is drawn, or else that round's first; null before the draw.
  const Fixture* NextMatch() const;
  bool IsDecided() const { return finaleMatch && IsScored(*finaleMatch); }

  std::vector<Fixture> quarterMatches, semiMatches;
  std::optional<Fixture> finaleMatch;
};

struct Major8TeamPlayoffs : MajorBracketStage {
  explicit Major8TeamPlayoffs(const Json& payload);
};

/// Only the section that the player's team is in, or else the first.
struct MajorRegionalPlayoffs : MajorBracketStage {
  explicit MajorRegionalPlayoffs(const Json& payload);

  std::size_t quarterIndex = 0;
};

}  // namespace vexa

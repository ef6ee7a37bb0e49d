#pragma once

#include "engine/core/Json.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/StandingData.h"

// The replies to "aux/get-status" for the brands that have a preliminary stage. Every key may be missing. Reading one
// that has a preliminary stage also makes its entry of the player's team the session's team.

namespace vexa {

ENUM(AUXStage, Preliminary, Champions);

/// What the three brands have in common.
struct SecondaryTournamentData {
  /// `Champions` for anything but "preliminary".
  static AUXStage AUXStageFromString(std::string_view text);

  /// Whether the player's team plays in the preliminary stage.
  bool playerIsInTournament = false;
  std::string status, type, cityName;
  AUXStage currentStage = AUXStage::Preliminary;
  int tournamentID = 0;
  int round = 0;
  std::vector<std::shared_ptr<Team>> teams;
  /// Only the player's own, if their team takes part.
  std::vector<Fixture> preliminaryMatches;
  /// The first of them without a score; 0 when there is none.
  int yourNextPreliminaryMatchIndex = 0;
  std::vector<Fixture> championsSemiMatches;
  std::optional<Fixture> championsFinaleMatch, championsBronzeMatch;

 protected:
  /// `quarterFinals` is null for a brand that has none.
  void ReadPayload(const Json& payload, JsonReader readTables, std::vector<Fixture>* quarterFinals);
  /// Reads the groups "1", "2" … and tells the first that holds the player's team, or 0.
  int ReadGroups(const Json& tables, std::initializer_list<std::vector<Minor64TStandingData>*> groups) const;

 private:
  void ReadPreliminaryMatches(const Json& preliminary);
};

/// Four groups, then quarter-finals.
struct ZAVEZTournamentData : SecondaryTournamentData {
  static ZAVEZTournamentData ZAVEZTournamentDataFromToken(const Json& payload);

  int usersGroupIndex = 0;  ///< from 1; 0 for none
  std::vector<Minor64TStandingData> preliminaryGroup1Table, preliminaryGroup2Table, preliminaryGroup3Table,
      preliminaryGroup4Table;
  std::vector<Fixture> championsQuarterMatches;
};

/// One Swiss table, then quarter-finals.
struct VUREDURUVTournamentData : SecondaryTournamentData {
  static VUREDURUVTournamentData VUREDURUVTournamentDataFromToken(const Json& payload);

  int teamMatchesWon = 0, teamMatchesLost = 0;
  std::vector<SwissStandingData> preliminaryTable;
  std::vector<Fixture> championsQuarterMatches;
};

/// Two groups, then semi-finals.
struct DOZTournamentData : SecondaryTournamentData {
  static DOZTournamentData DOZTournamentDataFromToken(const Json& payload);

  int usersGroupIndex = 0;  ///< from 1; 0 for none
  std::vector<Minor64TStandingData> preliminaryGroup1Table, preliminaryGroup2Table;
};

}  // namespace vexa

#pragma once

#include "game/matchday/MapRoundStats.h"

namespace vexa {

struct CharacterAppearanceSettings;

struct MVPAchievement {
  std::string Type;
  float Amount = 0;
};

/// A team's best player, as their panel shows them.
struct MVPPlayer {
  std::string FullName() const { return FirstName + " " + LastName; }

  std::string FirstName, LastName, NickName;
  int Age = 0;
  std::string Country;
  std::vector<MVPAchievement> MVPAchievements;
  std::shared_ptr<CharacterAppearanceSettings> CharacterSettings;  ///< may be null
};

struct PostMatchTeamScore {
  int Score = 0;
  int FirstMapRounds = 0;
};

/// What the overview after a match shows. The main team is the player's.
struct PostMatchOverviewStats {
  std::int64_t MainTeamID = 0, OpposingTeamID = 0;
  MVPPlayer MainTeamMVP, OpposingTeamMVP;
  PostMatchTeamScore MainTeamScore, OpposingTeamScore;
  bool IsSeries = false;
  std::vector<vexa::MapRoundStats> MapRoundStats;
};

}  // namespace vexa

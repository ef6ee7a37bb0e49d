#pragma once

#include "game/squad/ClubKit.h"

namespace vexa {

/// A club with its manager, league and form.
struct Club {
  MEMBER_ENUM(LeaguelLevelType, NORMAL = 1, BRONZE, SILVER, GOLD);
  MEMBER_ENUM(Outcome, na = -1, loss = 0, draw = 1, win = 3);

  struct ClubStrength {
    int Goalkeeping = 0;
    int Defending = 0;
    int Midfielding = 0;
    int Attacking = 0;
    int Substitutes = 0;
  };

  struct Rank {
    int world = 0;
    int country = 0;
    int club = 0;
    int region = 0;
  };

  struct ReputationNextLevel {
    int currentExperience = 0;
    int nextLevelExperience = 0;
  };

  struct ClubForm {
    Outcome Match1 = Outcome::na;
    Outcome Match2 = Outcome::na;
    Outcome Match3 = Outcome::na;
    Outcome Match4 = Outcome::na;
    Outcome Match5 = Outcome::na;
  };

  struct League_info {
    int position = 0;
    int won = 0;
    int lost = 0;
    int drawn = 0;
    int points = 0;
    int goals = 0;
    int goals_against = 0;
    int games_played = 0;
  };

  struct LevelInfo {
    int level = 0;
    std::int64_t xp = 0;
  };

  struct ManagerLevel {
    std::int64_t xp = 0;
    LevelInfo current;
    LevelInfo next;
    int percent = 0;
    int spent_levels = 0;
    int boostersAvailable = 0;
  };

  /// Never fails: a value of the wrong kind ends the reading, and the club keeps what was read before it.
  static Club ClubFromToken(const Json& clubdata);
  static void ClubFromToken(const Json& data, Club& club);
  /// Nulls and empty entries are left out.
  static std::vector<Club> ClubsFromToken(const Json& clubs);

  static LeaguelLevelType GetLeagueLevelType(std::string_view leagueTypeAbbreviation, int leagueDivisionNumber);
  static std::string GetLeagueLevelString(LeaguelLevelType type);

  std::int64_t ID = 0;
  int FranchiseID = 0;
  std::int64_t UserID = 0;
  std::string Name;
  std::string NameShort;
  std::string NameMed;
  std::string NameNick;
  bool FranchiseActive = false;
  std::string ManagerName;
  std::string ManagerCountry;
  int Group = 0;
  int DNASlots = 0;
  LeaguelLevelType LeagueType = LeaguelLevelType::NORMAL;  ///< not on the wire
  bool HasLeagueType = false;
  std::string LeagueLevelTypeAbbr;
  int CL = 0;
  int CLGroup = 0;
  std::string CLGroupName;
  bool OwnClub = false;
  int Fans = 0;
  std::int64_t Created = 0;
  std::string CreatedDate;
  int Sponsor = 0;
  int SponsorExpiry = 0;
  int CupID = 0;
  std::string Country;
  std::string Region;
  bool IsFacebookFriend = false;
  std::string FacebookId;
  std::string FacebookName;
  bool Has_profile_image = false;  ///< not on the wire
  std::string Stadium;
  std::optional<ClubKit> Kit;
  std::optional<ClubStrength> Strengths;
  std::string fanclub;
  int league_division = 0;
  int listRank = 0;
  std::optional<Rank> ranks;
  std::optional<ReputationNextLevel> reputationNextLevel;
  ClubForm club_form;
  std::optional<League_info> league_info;
  std::optional<ManagerLevel> manager_level;
};
DESCRIBE(Club::League_info, position, won, lost, drawn, points, goals, goals_against, games_played)
DESCRIBE(Club::LevelInfo, level, xp)

}  // namespace vexa

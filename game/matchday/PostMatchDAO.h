#pragma once

#include "game/matchday/PostMatchDTO.h"
#include "game/net/DataAccessObject.h"

namespace vexa {

class PlayerAccoladeDAO : public DataAccessObject<AccoladeDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  const std::string& type() const { return dto->type; }
  float amount() const { return dto->amount; }
};

/// One team's best player; player 0 without accolades when the reply names none.
class BestPlayerDAO : public DataAccessObject<PostMatchBestPlayerDTO> {
 public:
  BestPlayerDAO(std::shared_ptr<PostMatchBestPlayerDTO> record, bool isTeamOne)
      : DataAccessObject(std::move(record)), isTeamOne(isTeamOne) {}

  int playerID() const { return Chosen().player_id; }

  bool isTeamOne;
  std::vector<PlayerAccoladeDAO> accolades = WrapAll<PlayerAccoladeDAO>(Chosen().accolades);

 private:
  const PostMatchBestPlayerTeamDTO& Chosen() const { return OrEmpty(isTeamOne ? dto->team1 : dto->team2); }
};

/// What came of a match. A reward that is missing, or is no object, reads as a claimed one that held nothing.
class PostMatchDAO : public DataAccessObject<PostMatchDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int Team1LadderRating() const { return OrEmpty(OrEmpty(dto->ladder).rating).team1; }
  int Team2LadderRating() const { return OrEmpty(OrEmpty(dto->ladder).rating).team2; }

  PostMatchTeamRewardDTO Team1Reward() const { return ReadReward(OrEmpty(dto->reward).team1); }
  PostMatchTeamRewardDTO Team2Reward() const { return ReadReward(OrEmpty(dto->reward).team2); }
  bool IsTeam1RewardClaimed() const { return std::holds_alternative<PostMatchClaimedRewardDTO>(Team1Reward()); }
  bool IsTeam2RewardClaimed() const { return std::holds_alternative<PostMatchClaimedRewardDTO>(Team2Reward()); }
  /// These write into the record, so that the page still knows of the claim when it is opened again.
  void SetTeam1Reward(const PostMatchClaimedRewardDTO& claimed);
  void SetTeam2Reward(const PostMatchClaimedRewardDTO& claimed);

  /// For each round of the first map, how many of team 1 and of team 2 died, and how many lived.
  const std::vector<std::vector<int>>& playersKilled() const { return dto->players_killed; }
  const std::vector<std::vector<int>>& playersAlive() const { return dto->players_alive; }

  const std::shared_ptr<PostMatchDTO>& GetDTO() const { return dto; }

  BestPlayerDAO team1bestPlayer{dto->best_players, true};
  BestPlayerDAO team2bestPlayer{dto->best_players, false};

 private:
  static PostMatchTeamRewardDTO ReadReward(const SharedJson& reward);
  PostMatchRewardDTO& Rewards() { return dto->reward ? *dto->reward : dto->reward.emplace(); }
};

}  // namespace vexa

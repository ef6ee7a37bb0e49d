#pragma once

#include <variant>

#include "engine/core/Json.h"
#include "game/net/DataTransferObject.h"

namespace vexa {

struct PostMatchLadderRatingDTO : DataTransferObject {
  int team1 = 0;
  int team2 = 0;
};
DESCRIBE(PostMatchLadderRatingDTO, team1, team2)

struct PostMatchLadderDTO : DataTransferObject {
  std::optional<PostMatchLadderRatingDTO> rating;
};
DESCRIBE(PostMatchLadderDTO, rating)

/// Each team's reward, in one of the two forms below.
struct PostMatchRewardDTO : DataTransferObject {
  SharedJson team1;
  SharedJson team2;
};
DESCRIBE(PostMatchRewardDTO, team1, team2)

struct PostMatchUnclaimedRewardDTO : DataTransferObject {
  SharedJson reward_id;  ///< a number or a text; the claim sends `TextOf` it
};
DESCRIBE(PostMatchUnclaimedRewardDTO, reward_id)

struct PostMatchClaimedRewardDTO : DataTransferObject {
  SharedJson rewards;  ///< a list of `RewardDTO`; null when there are none
};
DESCRIBE(PostMatchClaimedRewardDTO, rewards)

using PostMatchTeamRewardDTO = std::variant<PostMatchUnclaimedRewardDTO, PostMatchClaimedRewardDTO>;

/// A statistic in which a player stood out.
struct AccoladeDTO : DataTransferObject {
  std::string type;  ///< a key of `PlayerStatsDTO`
  float amount = 0;
};
DESCRIBE(AccoladeDTO, type, amount)

struct PostMatchBestPlayerTeamDTO : DataTransferObject {
  int player_id = 0;
  Records<AccoladeDTO> accolades;
};
DESCRIBE(PostMatchBestPlayerTeamDTO, player_id, accolades)

struct PostMatchBestPlayerDTO : DataTransferObject {
  std::optional<PostMatchBestPlayerTeamDTO> team1;
  std::optional<PostMatchBestPlayerTeamDTO> team2;
};
DESCRIBE(PostMatchBestPlayerDTO, team1, team2)

/// The server's summary of a played match. Read it through `PostMatchDAO`.
struct PostMatchDTO : DataTransferObject {
  std::optional<PostMatchLadderDTO> ladder;
  std::optional<PostMatchRewardDTO> reward;
  std::shared_ptr<PostMatchBestPlayerDTO> best_players;
  std::vector<std::vector<int>> players_killed;
  std::vector<std::vector<int>> players_alive;
};
DESCRIBE(PostMatchDTO, ladder, reward, best_players, players_killed, players_alive)

}  // namespace vexa

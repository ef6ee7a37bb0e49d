/*
 * Tells a reward's two forms apart and writes claims back into the record.
 */
#include "game/matchday/PostMatchDAO.h"

#include "game/net/JsonUtility.h"

namespace vexa {

PostMatchTeamRewardDTO PostMatchDAO::ReadReward(const SharedJson& reward) {
  if (!reward || !IsObject(*reward)) return PostMatchClaimedRewardDTO();
  // A `reward_id` that isn't null marks the unclaimed form.
  if (JsonUtility::NotNull(*reward, "reward_id")) return Read<PostMatchUnclaimedRewardDTO>(*reward);
  return Read<PostMatchClaimedRewardDTO>(*reward);
}

void PostMatchDAO::SetTeam1Reward(const PostMatchClaimedRewardDTO& claimed) {
  // The claimed form has no `reward_id`, so `ReadReward` finds it claimed from now on.
  Rewards().team1 = ParseJson(ToJsonText(claimed));
}

void PostMatchDAO::SetTeam2Reward(const PostMatchClaimedRewardDTO& claimed) {
  Rewards().team2 = ParseJson(ToJsonText(claimed));
}

}  // namespace vexa

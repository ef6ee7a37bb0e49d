#pragma once

#include "game/economy/RewardDAO.h"

namespace vexa {

/// One group of rewards: a crate to open, or a batch that flies to the top bar.
struct RewardModalSubData {
  /// The rewards come in the order in which they are shown: by `GetSortTypeIndex`, then by rising rarity.
  static RewardModalSubData RewardModalSubDataFromToken(const Json& group);
  /// Everything but the rewards.
  static void CopyCrateParameters(const RewardModalSubData& from, RewardModalSubData& to);
  static int GetSortTypeIndex(RewardUtility::RewardType type);

  /// Also sets `crateName`.
  void SetVariables(bool isCrate, std::string type, int rarity);

  std::vector<RewardDAO> rewards;
  bool isCrate = false;
  std::string type;
  int rarity = 0;
  std::string crateName;
};

/// The groups of one reply, in the order in which they are shown.
struct RewardModalData {
  std::vector<RewardModalSubData> rewardModalSubDatas;
};

}  // namespace vexa

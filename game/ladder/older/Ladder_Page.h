#pragma once

#include "game/ladder/page/LadderPageBase.h"

namespace vexa {

/// The first ladder page. It reads its reply key by key, so that a missing one keeps what the last reply said, and it
/// offers the daily ladder crate.
class Ladder_Page : public LadderPageBase {
  COMPONENT(Ladder_Page)

  LadderStatus ReadLadder(const Json& data) override;
  Callback<void(const std::string&)> FailureCallback() override;
  void SetupButtons() override;

  void ReadDailyCrates(const Json& data);
  void GetLadderTokenReward();
  void OnSuccessLadderTokenReward(const Json& results);
  void OnFail(const std::string& error);

  std::optional<LadderRating> ladderRatingData;
  int claimableLadderDailyChestAmount = 0;
};

}  // namespace vexa

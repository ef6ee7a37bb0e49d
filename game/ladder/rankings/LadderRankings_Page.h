#pragma once

#include <string>

#include "game/ui/framework/GamePage.h"

namespace vexa {

class LadderRankingList;

/// The ladder's best teams, and those around the player's, in its country and in the world.
class LadderRankings_Page : public GamePage {
  COMPONENT(LadderRankings_Page)

 public:
  void GetRankingData();
  void OnSuccess(const Json& results);

  /// Of the national list.
  std::string country;

 private:
  void Enable() override;

  Needed<LadderRankingList> rankingList_World, rankingList_National;
};

}  // namespace vexa

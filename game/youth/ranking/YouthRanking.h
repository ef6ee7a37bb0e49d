#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/squad/roles/TypeRank.h"

namespace vexa {

class ClassPanel;

/// Where the youth would stand in the squad, role by role.
class YouthRanking : public Component {
  COMPONENT(YouthRanking)

 public:
  /// Takes the "roles" of a player's record. For one who is listed already they replace his scores.
  void AddRankingData(const Json& player);
  void DisplayCurrentRankingData();
  void HideClassPanels();
  void ClearListData();

 private:
  void AddToRankingList(TypeRank rank);

  Needed<Object> heading;
  std::vector<Needed<ClassPanel>> ClassPanels;

  std::vector<TypeRank> RankingTeam;
};

}  // namespace vexa

/*
 * Holds the map's name and one comparison for each role. Init comes first and starts the
 * calculation, FadeInSequence then shows the result, and PrepareToRedoSequence rewinds the
 * comparisons for another showing.
 */
#pragma once

#include <string>
#include <vector>

#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/skills/PrematchSkillAverageHolder.h"
#include "game/squad/Player.h"
#include "game/squad/Team.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

/// Names the first map, and compares the teams role by role.
class PrematchMapAndSkillAverages : public PrematchPart {
  COMPONENT(PrematchMapAndSkillAverages)

 public:
  // Only the first entry of maps is used.
  void Init(const Team& leftTeam, const Team& rightTeam, const std::vector<std::string>& maps);
  void FadeInSequence();
  void PrepareToRedoSequence();

 private:
  Task InitializeSkillAverages(std::vector<Player> leftPlayers, std::vector<Player> rightPlayers);

  Needed<CanvasGroup> fadeCanvasGroup;
  Needed<Label> mapNameTxt;
  // The last one shows the values of the leaders.
  Needed<PrematchSkillAverageHolder> riflerSkillAverage, supportSkillAverage, sniperSkillAverage, iglSkillAverage;
};

}  // namespace vexa

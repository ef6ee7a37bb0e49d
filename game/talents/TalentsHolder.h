#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/talents/TalentTree.h"

namespace vexa {

/// A row of a talent's card: what one level gives, and whether it is taken.
class TalentsHolder : public Component {
  COMPONENT(TalentsHolder)

 public:
  /// The term of a level's text. `staffIndex` counts from 0, the other two from 1.
  static std::string GetTalentTextTranslated(int staffIndex, int talentIndex, int level);

  /// It tells of level `index` + 1.
  void Init(int index, const TalentTree::Talent& talent, int staffIndex, bool anyPointsAvailable);
  void Hide();
  /// Pops the tick in.
  void LevelUp();
  /// Shows the talent's new level, once the tick has landed.
  void ReInitCheckmarks(int level, bool anyPointsAvailable);
  void NoMoreSkillPointsResetTalentColors();

 private:
  void Disable() override;

  void ShowState(int level, bool anyPointsAvailable);
  void ShowText(bool dimsMeaning);
  void Tint(std::string_view colorKey);
  void EndTick();

  Needed<Image> checkmarkNotSet, checkmarkSet, checkmarkAnimateImage, dots;
  Needed<Label> talentStringTxt;
  /// Lights the level that the next point buys.
  Needed<Object> nextLevelMark;

  int index = 0;
  std::string figure, meaning;
  /// The row above says the same of its figure.
  bool repeatsMeaning = false;
  bool isOwned = false;
  bool animatingCheckmark = false;
  /// The level and whether points are left, while they wait for the tick.
  std::optional<std::pair<int, bool>> pendingState;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa

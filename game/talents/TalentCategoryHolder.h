#pragma once

#include <vector>

#include "game/talents/TalentsHolder.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

class TalentTreeV2_Page;

/// One talent's card: a row for each level, and the button that spends a point on it.
class TalentCategoryHolder : public Component {
  COMPONENT(TalentCategoryHolder)

 public:
  /// `index` is the talent's number; `staffIndex` counts from 0. Empty for a talent that the game doesn't know.
  static std::string GetTalentTreeCategoryName(int index, int staffIndex);

  void Init(Ref<TalentTreeV2_Page> parent, const TalentTree::Talent& talent, int pointsAvailable, int staffIndex);
  /// Takes no further tap, which would spend a further point, until `NoteAnswer`.
  void LevelUpButtonClick();
  void NoteAnswer();
  void LevelUpAnimation(int level, int pointsAvailable);
  void NoMoreSkillPointsResetTalentHolderColors();
  /// Greys the button, and folds its area away a second later.
  void FoldButtonAway();

 private:
  void Disable() override;

  void OfferLevelUp();

  Needed<Label> headerTxt;
  std::vector<Needed<TalentsHolder>> talentsHolders;
  Needed<MainButton> levelUpBtn;
  Needed<Object> levelUpHolderRect;
  float levelUpHolderHeight = 0;

  Ref<TalentTreeV2_Page> parent;
  TalentTree::Talent talentData;
  int staffIndex = 0;
  bool anyPointsAvailable = false;
  bool awaitsAnswer = false;
  bool isFolding = false;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa

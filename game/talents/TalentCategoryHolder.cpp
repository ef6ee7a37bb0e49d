#include "game/talents/TalentCategoryHolder.h"

#include "engine/core/Text.h"
#include "game/talents/TalentTreeV2_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(TalentCategoryHolder, Component, headerTxt, talentsHolders, levelUpBtn, levelUpHolderRect,
                   levelUpHolderHeight)

std::string TalentCategoryHolder::GetTalentTreeCategoryName(int index, int staffIndex) {
  return LocalizeHelper::Get(Format("TalentTree/Talent Category Name {0}_{1}", staffIndex + 1, index), "");
}

void TalentCategoryHolder::Init(Ref<TalentTreeV2_Page> parent, const TalentTree::Talent& talent, int pointsAvailable,
                                int staffIndex) {
  this->parent = parent;
  this->staffIndex = staffIndex;
  talentData = talent;
  anyPointsAvailable = pointsAvailable > 0;
  headerTxt->SetText(GetTalentTreeCategoryName(talent.talent, staffIndex));
  for (int row = 0; row < std::ssize(talentsHolders); ++row) {
    if (row < talent.maxLevel)
      talentsHolders[row]->Init(row, talent, staffIndex, anyPointsAvailable);
    else
      talentsHolders[row]->Hide();
  }

  Tween::Cancel(tweenIDs);
  isFolding = false;
  levelUpHolderRect->SetHeight(levelUpHolderHeight);
  levelUpHolderRect->SetActive(talent.CanBeUpgraded() && anyPointsAvailable);
  OfferLevelUp();
  levelUpBtn->SetInteractable(true);
}

/// A point can't be had back.
void TalentCategoryHolder::OfferLevelUp() {
  levelUpBtn->Setup("Game/Level Up", false, MainButtonColorPreset::ORANGE_IMPORTANT, levelUpBtn->spritePreset,
                    {this, &TalentCategoryHolder::LevelUpButtonClick});
}

void TalentCategoryHolder::LevelUpButtonClick() {
  if (!anyPointsAvailable || std::exchange(awaitsAnswer, true)) return;
  parent->LevelUpClick(talentData.talent, staffIndex, this);
}

void TalentCategoryHolder::NoteAnswer() {
  awaitsAnswer = false;
  // Turns the confirm face back, so that the next point needn't wait for that.
  OfferLevelUp();
}

void TalentCategoryHolder::LevelUpAnimation(int level, int pointsAvailable) {
  talentData.LevelUp(level);
  anyPointsAvailable = pointsAvailable != 0;
  if (level >= 1 && level <= std::ssize(talentsHolders)) talentsHolders[level - 1]->LevelUp();
  for (const Ref<TalentsHolder>& row : talentsHolders) row->ReInitCheckmarks(level, anyPointsAvailable);

  if (!anyPointsAvailable) return parent->NoMorePointsAvailable(staffIndex);
  if (!talentData.CanBeUpgraded()) FoldButtonAway();
}

void TalentCategoryHolder::NoMoreSkillPointsResetTalentHolderColors() {
  for (const Ref<TalentsHolder>& row : talentsHolders) row->NoMoreSkillPointsResetTalentColors();
}

void TalentCategoryHolder::FoldButtonAway() {
  levelUpBtn->SetInteractable(false);
  if (std::exchange(isFolding, true)) return;
  tweenIDs.push_back(Tween::Resize(levelUpHolderRect, Axis::Y, 0, 0.25f).After(1));
}

/// Leaving the tab ends what moves, and must not leave half a button.
void TalentCategoryHolder::Disable() {
  Tween::Cancel(tweenIDs);
  if (isFolding) levelUpHolderRect->SetHeight(0);
}

}  // namespace vexa

#pragma once

#include <vector>

#include "game/talents/older/TalentTreeCategory.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class MainButton;

/// The older talent tree: one pool of points, three trees of five tiers, and a viewer for the chosen talent.
class TalentTreePage : public GamePage {
  COMPONENT(TalentTreePage)

 public:
  void SelectTalentEvent(int position);
  void ChangeTabEvent(Staff::StaffType staffType);
  void TryAddTalent();

 private:
  void Enable() override;

  void TalentViewerStartSetup();
  Task DelayedGetTalentTree();
  void TryGetTalentTreeData();
  void OnSuccess(const Json& result);
  void OnSuccessAdd(const Json& data);
  void PopulateTalentTree(const Json& data);
  void ShowCategory();
  void ShowSelectedTalent();
  TalentTreeCategory& CurrentTree() const;

  /// Both in the order of the categories.
  std::vector<Needed<TalentTreeCategory>> talentCategoryLists;
  std::vector<Needed<MainButton>> categoryButtons;
  Needed<Label> availablePointsAmountTxt, talentViewerName, talentViewerDescription;
  Needed<Image> talentViewerIcon;
  std::vector<Needed<Label>> talentViewerLevelTexts;
  std::vector<Needed<Object>> talentViewerGraderSteps;
  Needed<MainButton> upgradeTalentButton;

  Staff::StaffType currentStaffCategory = Staff::StaffType::BusinessManager;
  /// Of the current category. The viewer goes on showing the last one.
  Ref<TalentTreeItem> selected;
};

}  // namespace vexa

#pragma once

#include <vector>

#include "game/talents/TalentTree.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace vexa {

class MainTab;
class OrganizationLevelElement;
class TalentCategoryHolder;

/// Where the points of the coach, the sports director and the financial director are spent: a tab each, in this order.
class TalentTreeV2_Page : public GamePage {
  COMPONENT(TalentTreeV2_Page)

 public:
  /// Posts it. The answer goes to this member and this card, whatever is open by then.
  void LevelUpClick(int talent, int staffIndex, Ref<TalentCategoryHolder> card);
  void NoMorePointsAvailable(int staffIndex);

 private:
  using Cards = std::vector<Needed<TalentCategoryHolder>>;

  void Enable() override;

  void Init();
  void SetSelectedStaff(int tab);
  void GetStaffData();
  void OnSuccessGetStaffData(const Json& result);
  void SetOrganizationLevel(const Json& data);
  void SetStaffCanLevelUp(int staffIndex, bool can);
  void SetStaffTalents(int staffIndex);
  void OnSuccessAddTalent(const Json& result, int talent, int staffIndex, TalentCategoryHolder& card);
  const Cards& CardsOf(int staffIndex) const;

  std::vector<Needed<MainTab>> tabs;
  std::vector<Needed<Object>> levelUpBadges;
  std::vector<Needed<Animator>> staffProfileAnimators;
  std::vector<Needed<Label>> staffNames;
  Cards coachTalentCategoryHolders, sportsDirTalentCategoryHolders, financialDirTalentCategoryHolders;
  Needed<OrganizationLevelElement> organizationLevelElement;

  std::vector<TalentTree::Staff> staffData;
};

}  // namespace vexa

#include "game/talents/TalentTreeV2_Page.h"

#include "game/net/APICallManager.h"
#include "game/talents/OrganizationLevelElement.h"
#include "game/talents/TalentCategoryHolder.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/toolkit/buttons/MainTab.h"

namespace vexa {

DESCRIBE_COMPONENT(TalentTreeV2_Page, GamePage, tabs, levelUpBadges, staffProfileAnimators, staffNames,
                   coachTalentCategoryHolders, sportsDirTalentCategoryHolders, financialDirTalentCategoryHolders,
                   organizationLevelElement)

namespace {

constexpr const char* kNames[] = {"TalentTree/Coach Name", "TalentTree/Sports Director Name",
                                  "TalentTree/Financial Director Name"};
constexpr int kMembers = std::size(kNames);
constexpr const char* kTalents = "talent ";

}  // namespace

void TalentTreeV2_Page::Enable() { Init(); }

void TalentTreeV2_Page::Init() {
  PageManager::ShowLoadingOverlay(true);
  for (int member = 0; member < kMembers; ++member) {
    staffNames.at(member)->SetText(LocalizeHelper::Get(kNames[member]));
    // The tab that goes on reports last.
    tabs.at(member)->callBack = {this, [this, member] { SetSelectedStaff(member); }};
  }
  tabs.front()->toggleRef->SetOn(true);
  SetSelectedStaff(0);
  GetStaffData();
}

void TalentTreeV2_Page::SetSelectedStaff(int tab) {
  for (int member = 0; const Ref<Animator>& portrait : staffProfileAnimators)
    portrait->SetBool("active", member++ == tab);
}

void TalentTreeV2_Page::GetStaffData() {
  // A point that is being spent would else be offered again.
  APICallManager::Instance()->PostAfter(kTalents, {}, "staff/get", {this, &TalentTreeV2_Page::OnSuccessGetStaffData});
}

void TalentTreeV2_Page::OnSuccessGetStaffData(const Json& result) {
  const Json& data = RequiredMember(result, "data");
  SetOrganizationLevel(data);
  std::vector<TalentTree::Staff> members;
  for (const char* number : {"1", "2", "3"})
    members.push_back(
        TalentTree::Staff::TalentTreeStaffFromToken(RequiredMember(RequiredMember(data, "staff"), number)));
  staffData = std::move(members);

  for (int member = 0; member < kMembers; ++member) {
    SetStaffCanLevelUp(member, staffData[member].pointsAvailable > 0);
    SetStaffTalents(member);
  }
  if (std::ranges::any_of(staffData, [](const TalentTree::Staff& member) { return member.pointsAvailable > 0; }))
    Alerts::SetOfflineAlertInPlayerPrefs(pageState, 0);
  PageManager::HideLoadingOverlay();
}

void TalentTreeV2_Page::SetOrganizationLevel(const Json& data) {
  organizationLevelElement->Init(Read<int>(data, "level"), Read<int>(data, "xp"), Read<int>(data, "level_xp"),
                                 Read<int>(data, "next_level_xp"));
}

void TalentTreeV2_Page::SetStaffCanLevelUp(int staffIndex, bool can) {
  levelUpBadges.at(staffIndex)->SetActive(can);
  if (can)
    tabs.at(staffIndex)->SetAsHighlighted();
  else
    tabs.at(staffIndex)->UnsetAsHighlighted();
}

void TalentTreeV2_Page::SetStaffTalents(int staffIndex) {
  TalentTree::Staff& member = staffData.at(staffIndex);
  // A newer server may have talents that have no texts yet.
  std::erase_if(member.talents, [&](const TalentTree::Talent& talent) {
    return TalentCategoryHolder::GetTalentTreeCategoryName(talent.talent, staffIndex).empty();
  });
  std::ranges::stable_sort(member.talents, {}, &TalentTree::Talent::sortOrder);
  for (std::size_t place = 0; const Ref<TalentCategoryHolder>& card : CardsOf(staffIndex)) {
    const bool hasTalent = place < member.talents.size();
    card->GetObject().SetActive(hasTalent);
    if (hasTalent) card->Init(this, member.talents[place++], member.pointsAvailable, staffIndex);
  }
}

void TalentTreeV2_Page::LevelUpClick(int talent, int staffIndex, Ref<TalentCategoryHolder> card) {
  // Each talent is a topic of its own, so that no point takes the place of another. Its card waits for the answer.
  APICallManager::Instance()->PostDeed(
      Format("{0}{1} of {2}", kTalents, talent, staffIndex),
      {{"staff", std::to_string(staffIndex + 1)}, {"talent", std::to_string(talent)}}, "staff/add-talent",
      {this, [=, this](const Json& result) { OnSuccessAddTalent(result, talent, staffIndex, *card); }});
}

void TalentTreeV2_Page::OnSuccessAddTalent(const Json& result, int talent, int staffIndex, TalentCategoryHolder& card) {
  card.NoteAnswer();
  const Json& data = Member(result, "data");
  if (IsNull(data)) return;
  if (!Read<bool>(data, "success")) return Init();

  TalentTree::Staff& member = staffData.at(staffIndex);
  if (!IsNull(Member(data, "points_available")) && !IsNull(Member(data, "talent"))) {
    // An answer that was overtaken still counts the points that were spent since.
    const int points = std::min(Read<int>(data, "points_available"), member.pointsAvailable);
    member.UpdateDataOnLevelUp(points, TalentTree::Talent::TalentFromToken(Member(data, "talent"), member.id));
  }
  const auto levelled = std::ranges::find(member.talents, talent, &TalentTree::Talent::talent);
  if (levelled != member.talents.end()) card.LevelUpAnimation(levelled->level, member.pointsAvailable);
}

void TalentTreeV2_Page::NoMorePointsAvailable(int staffIndex) {
  SetStaffCanLevelUp(staffIndex, false);
  for (const Ref<TalentCategoryHolder>& card : CardsOf(staffIndex)) {
    card->FoldButtonAway();
    card->NoMoreSkillPointsResetTalentHolderColors();
  }
}

const TalentTreeV2_Page::Cards& TalentTreeV2_Page::CardsOf(int staffIndex) const {
  if (staffIndex == 0) return coachTalentCategoryHolders;
  return staffIndex == 1 ? sportsDirTalentCategoryHolders : financialDirTalentCategoryHolders;
}

}  // namespace vexa

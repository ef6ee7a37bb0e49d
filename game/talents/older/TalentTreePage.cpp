#include "game/talents/older/TalentTreePage.h"

#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/talents/older/OlderTalentTexts.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TalentTreePage, GamePage, talentCategoryLists, categoryButtons, availablePointsAmountTxt,
                   talentViewerName, talentViewerDescription, talentViewerIcon, talentViewerLevelTexts,
                   talentViewerGraderSteps, upgradeTalentButton, SelectTalentEvent)

namespace {

using enum MainButtonColorPreset;

constexpr const char* kCategoryNames[] = {"BUSINESS MANAGER", "COACH", "ANALYST"};
constexpr int kCategories = std::size(kCategoryNames);

Staff::StaffType CategoryAt(int place) { return static_cast<Staff::StaffType>(place + 1); }

void LogFailure(const std::string& what, std::string_view error) {
  if (Config::DEBUG()) Log::Info(what + std::string(error));
}

}  // namespace

void TalentTreePage::Enable() {
  for (int place = 0; place < kCategories; ++place)
    categoryButtons.at(place)->Setup(kCategoryNames[place],
                                     {this, [this, place] { ChangeTabEvent(CategoryAt(place)); }});
  upgradeTalentButton->Setup("Spend Point", {this, &TalentTreePage::TryAddTalent});
  ShowCategory();
  TalentViewerStartSetup();
  StartTask(DelayedGetTalentTree());
}

void TalentTreePage::TalentViewerStartSetup() {
  talentViewerDescription->SetText("Select a talent To start levelling up");
  talentViewerName->SetText("Welcome to the talent tree");
  ShowGraderSteps(talentViewerGraderSteps, 0, 0);
  talentViewerIcon->GetObject().SetActive(false);
  upgradeTalentButton->GetObject().SetActive(false);
}

Task TalentTreePage::DelayedGetTalentTree() {
  co_await EndOfFrame();
  TryGetTalentTreeData();
}

void TalentTreePage::TryGetTalentTreeData() {
  APICallManager::Instance()->Post(ApiCalls::GET_TALENT_TREE, {this, &TalentTreePage::OnSuccess},
                                   {this, [](const std::string& error) {
                                      LogFailure("Get Talent List Error", error);
                                      PageManager::HideLoadingOverlay();
                                    }});
}

void TalentTreePage::OnSuccess(const Json& result) {
  if (Config::DEBUG()) Log::Info("OnConnect" + TextOf(result));
  PopulateTalentTree(RequiredMember(result, "data"));
  PageManager::HideLoadingOverlay();
}

void TalentTreePage::PopulateTalentTree(const Json& data) {
  const auto number = [](const Json& object, std::string_view key) { return Read<int>(RequiredMember(object, key)); };
  const std::int64_t pointsAvailable = std::int64_t{number(data, "points_total")} - number(data, "points_spent");
  availablePointsAmountTxt->SetText(std::to_string(pointsAvailable));

  TalentTreeCategory::Requirements requirements;
  for (int tier = 2; int& points : requirements)
    points = number(RequiredMember(data, "tier_requirements"), std::to_string(tier++));
  for (int place = 0; place < kCategories; ++place)
    talentCategoryLists.at(place)->Fill(RequiredMember(RequiredMember(data, "tree"), std::to_string(place + 1)),
                                        CategoryAt(place), requirements);

  upgradeTalentButton->SetInteractable(pointsAvailable != 0);
  upgradeTalentButton->UpdateButtonColor(pointsAvailable != 0 ? BLUE_ALTERNATIVE : GREY_DISABLED);
  if (selected) ShowSelectedTalent();
}

void TalentTreePage::SelectTalentEvent(int position) {
  const Ref<TalentTreeItem> item = CurrentTree().Item(position);
  if (!item || item == selected || !item->isSelectable) return;
  selected = item;
  ShowSelectedTalent();
  CurrentTree().Select(item);
}

void TalentTreePage::ShowSelectedTalent() {
  const Talent& talent = selected->talent;
  const OlderTalentTexts texts = OlderTalentTexts::Of(currentStaffCategory, talent.type);
  talentViewerIcon->SetSprite(selected->icon->GetSprite());
  talentViewerName->SetText(std::string(texts.name));
  talentViewerDescription->SetText(std::string(texts.description));
  for (std::size_t level = 0; level < texts.levels.size(); ++level)
    talentViewerLevelTexts.at(level)->SetText(std::string(texts.levels[level]));
  ShowGraderSteps(talentViewerGraderSteps, talent.maxPoints, talent.owned);
  talentViewerIcon->GetObject().SetActive(true);
  upgradeTalentButton->GetObject().SetActive(true);
}

void TalentTreePage::ChangeTabEvent(Staff::StaffType staffType) {
  if (staffType == currentStaffCategory) return;
  CurrentTree().Select({});
  selected = {};
  currentStaffCategory = staffType;
  ShowCategory();
}

void TalentTreePage::ShowCategory() {
  for (int place = 0; place < kCategories; ++place) {
    const bool isCurrent = CategoryAt(place) == currentStaffCategory;
    categoryButtons.at(place)->UpdateButtonColor(isCurrent ? BLUE_ALTERNATIVE : GREY_UNDECIDED);
    talentCategoryLists.at(place)->GetObject().SetActive(isCurrent);
  }
}

void TalentTreePage::TryAddTalent() {
  if (!selected) return;
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post({{"talent", selected->talent.type}}, ApiCalls::ADD_TALENT,
                                   {this, &TalentTreePage::OnSuccessAdd},
                                   {this, [](const std::string& error) { LogFailure("Add Talent Error", error); }});
}

void TalentTreePage::OnSuccessAdd(const Json& data) {
  Read<bool>(Member(data, "data"), "success") ? TryGetTalentTreeData() : PageManager::HideLoadingOverlay();
}

TalentTreeCategory& TalentTreePage::CurrentTree() const {
  return *talentCategoryLists.at(static_cast<int>(currentStaffCategory) - 1);
}

}  // namespace vexa

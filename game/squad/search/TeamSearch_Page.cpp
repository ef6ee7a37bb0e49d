#include "game/squad/search/TeamSearch_Page.h"

#include "engine/assets/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/squad/search/TeamSearchElement.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamSearch_Page, GamePage, teamSearchInputField, TeamSearchBtn, rowTemplate, teamSearchElementHolder,
                   noTeamsFoundLabel)

void TeamSearch_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  lastSearch = PageManager::Instance()->GetPageOptions().GetString("Query");
  teamSearchInputField->SetText(lastSearch);
  teamSearchInputField->onValueChanged.Add(this, &TeamSearch_Page::CheckTeamSearchString);
  TeamSearchBtn->Setup("Game/Club Search", MainButtonColorPreset::BLUE_ALTERNATIVE,
                       {this, [this] {
                          PageManager::ShowLoadingOverlay();
                          TeamSearch();
                        }});
  TeamSearch();
}

void TeamSearch_Page::TeamSearch() {
  lastSearch = teamSearchInputField->Text();
  PageManager::Instance()->GetPageOptions().Add("Query", lastSearch);
  TeamSearchBtn->SetInteractable(false);
  APICallManager::Instance()->Post({{"q", lastSearch}}, "team/search", {this, &TeamSearch_Page::OnSuccessTeamSearch});
}

void TeamSearch_Page::OnSuccessTeamSearch(const Json& results) {
  const Json& data = Member(results, "data");
  if (JsonUtility::NotNull(data, "teams")) foundTeams = WrapAll<Team>(Read<Records<TeamDTO>>(data, "teams"));
  PopulateTeamList();
  PageManager::HideLoadingOverlay();
}

void TeamSearch_Page::PopulateTeamList() {
  teamSearchElementHolder->DestroyChildren();
  for (const Team& team : foundTeams) rowTemplate->Instantiate<TeamSearchElement>(teamSearchElementHolder)->Init(team);
  teamSearchElementHolder->SetActive(!foundTeams.empty());
  TellIfNoneWereFound();
  scrollRect->SetVerticalPosition(1);
}

/// Of another name, nothing is known yet.
void TeamSearch_Page::TellIfNoneWereFound() {
  noTeamsFoundLabel->SetActive(foundTeams.empty() && teamSearchInputField->Text() == lastSearch);
}

void TeamSearch_Page::CheckTeamSearchString(const std::string& searchQuery) {
  // One character is enough only for an id.
  const bool isLongEnough = Length(searchQuery) >= 2 || ParseInteger(searchQuery);
  TeamSearchBtn->SetInteractable(searchQuery != lastSearch && isLongEnough);
  TellIfNoneWereFound();
}

}  // namespace vexa

#pragma once

#include <string>
#include <vector>

#include "game/squad/Team.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class InputField;
class Template;
}  // namespace engine

namespace vexa {

class MainButton;

/// Looks other teams up by name or id, at first those of the option "Query", which keeps the latest search.
class TeamSearch_Page : public GamePage {
  COMPONENT(TeamSearch_Page)

 private:
  void Enable() override;

  void TeamSearch();
  void OnSuccessTeamSearch(const Json& results);
  void PopulateTeamList();
  void TellIfNoneWereFound();
  void CheckTeamSearchString(const std::string& searchQuery);

  Needed<InputField> teamSearchInputField;
  Needed<MainButton> TeamSearchBtn;
  Needed<Template> rowTemplate;
  Needed<Object> teamSearchElementHolder, noTeamsFoundLabel;

  std::string lastSearch;
  /// Of the latest answer that carried any.
  std::vector<Team> foundTeams;
};

}  // namespace vexa

#pragma once

#include <vector>

#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/LocalizeHelper.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class LadderRating;
class LineUpRow;
class MatchesPanelV2;

/// Where the player lands: the team, its place on the ladder, its line-up, its matches, and ways to the main pages.
class Home_Page : public GamePage {
  COMPONENT(Home_Page)

 public:
  void Open(PageState page);
  void ChooseLanguage();

 private:
  void Enable() override;

  void OnTeamLoaded(const Json& reply);
  void OnHomeLoaded(const Json& reply);
  void ShowMatches(const Json& data);
  void ShowLadder(const LadderRating& ladder);
  void ShowLineUp(const Json& players);
  void SwitchLanguage(const LocalizeHelper::Language& language);

  Needed<Label> teamName, managerName;
  Needed<Image> teamFlag;
  /// Hidden until the server has answered, like the rows.
  Needed<Object> standing;
  Needed<Label> tierName, tierPoints, globalRank, countryRank;
  Needed<Image> tierBar;
  std::vector<Needed<LineUpRow>> lineUp;
  Needed<MatchesPanelV2> matchesPanel;
};

}  // namespace vexa

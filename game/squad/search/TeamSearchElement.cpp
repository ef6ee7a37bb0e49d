#include "game/squad/search/TeamSearchElement.h"

#include "game/identity/LogoShootRequester.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamSearchElement, Component, teamNameTxt, teamIDTxt, teamFlag, logoShootRequester, clickEventButton)

void TeamSearchElement::Init(const Team& teamData) {
  const int teamID = teamData.teamID();
  logoShootRequester->Init(teamData.logo(), teamData, true);
  teamNameTxt->SetPlainText(teamData.teamName());
  teamIDTxt->SetText(LocalizeHelper::TeamId(teamID));
  teamFlag->SetSprite(FlagConfig().GetFlagSprite(teamData.country()));
  clickEventButton->SetupWithoutTextChanges(
      {this,
       [teamID] { PageManager::Instance()->ShowPage(PageState::GAMEROOM, PageOptions().Add("teamID", teamID)); }});
}

}  // namespace vexa

#include "game/matchday/prematch/PrematchController.h"

#include "engine/ui/Label.h"
#include "game/identity/LogoShootRequester.h"
#include "game/matchday/MatchDAO.h"
#include "game/matchday/PreMatchDAO.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchController, Component, buttonsCanvasGroup, leftLogo, rightLogo, leftName, rightName,
                   beginMatchBtn, skipToPostmatchBtn)

void PrematchController::Init(const PreMatchDAO& prematch, bool userIsTeam2, Callback<> begin, Callback<> skip) {
  Present(prematch.team1, prematch.team2, userIsTeam2, std::move(begin), std::move(skip));
}

void PrematchController::Init(const MatchDAO& match, bool userIsTeam2, Callback<> begin, Callback<> skip) {
  Present(match.team1, match.team2, userIsTeam2, std::move(begin), std::move(skip));
}

void PrematchController::Present(const Team& team1, const Team& team2, bool userIsTeam2, Callback<> begin,
                                 Callback<> skip) {
  const Team& left = userIsTeam2 ? team2 : team1;
  const Team& right = userIsTeam2 ? team1 : team2;
  leftLogo->Init(left.logo(), left, false);
  rightLogo->Init(right.logo(), right, false);
  leftName->SetPlainText(left.teamName());
  rightName->SetPlainText(right.teamName());
  beginMatchBtn->SetupWithoutTextChanges(Once(std::move(begin)));
  skipToPostmatchBtn->SetupWithoutTextChanges(Once(std::move(skip)));
  PageManager::HideLoadingOverlay();
}

Callback<> PrematchController::Once(Callback<> action) {
  return {this, [this, action] {
            beginMatchBtn->SetInteractable(false);
            skipToPostmatchBtn->SetInteractable(false);
            action();
          }};
}

Ref<Texture> PrematchController::LeftLogo() const { return leftLogo->GetTexture(); }

Ref<Texture> PrematchController::RightLogo() const { return rightLogo->GetTexture(); }

}  // namespace vexa

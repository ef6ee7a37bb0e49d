/*
 * Fills one player's entry in a list, with a button that opens his page. The index set by
 * ShowPlayer or ChangeIndex decides both the striping and the entry's turn in the staggered fade.
 */
#include "game/squad/overview/PlayerHolderElement.h"

#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerHolderElement, Component, fadeGroup, background, playerBtn, playerNationality, playerAgeText,
                   mainTeamMark)

namespace {

void GoToPlayerPage(int playerID) {
  PageManager::Instance()->ShowPage(PageState::PLAYER, PageOptions().Add("player_id", playerID));
}

}  // namespace

void PlayerHolderElement::ShowPlayer(const Player& player, int position) {
  playerData = player;
  ChangeIndex(position);
  // The callback asks for the id when pressed, not when set up.
  playerBtn->Setup(player.nickname(), *player.appearance, MainButtonColorPreset::WHITE_STANDARD,
                   MainButtonSpritePreset::FORM, {this, [this] { GoToPlayerPage(PlayerID()); }});
  playerBtn->buttonLabel->SetPlainText(player.nickname());
  playerNationality->SetSprite(FlagConfig().GetFlagSprite(player.country()));
  playerAgeText->SetText(std::to_string(player.ageYears()));
  mainTeamMark->SetActive(player.onTeam());
}

void PlayerHolderElement::ChangeIndex(int newIndex) {
  index = newIndex;
  // Every second entry is striped: 0 has no background, 1 has one, 2 has none.
  background->SetActive(index % 2 == 1);
}

void PlayerHolderElement::SwitchTabFadeIn(int overrideIndex) {
  // -1 stands for the entry's own index.
  const int position = overrideIndex == -1 ? index : overrideIndex;
  fadeGroup->SetAlpha(0);
  // Entry 3 starts after 0.099 seconds, so the list appears from the top down.
  staggerTweenID = Tween::Alpha(Ref<CanvasGroup>(fadeGroup), 1, 0.4f).After(position * 0.033f);
}

}  // namespace vexa

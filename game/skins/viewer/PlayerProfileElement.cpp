/*
 * Switches the card between a carrier and nobody. Both ways set the stored player, the name and
 * the picture's visibility, so the card can go from either state to the other without leftovers.
 */
#include "game/skins/viewer/PlayerProfileElement.h"

#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/character/PhotoShootRequester.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerProfileElement, Component, playerPictureImage, playerPhotoRequester, playerNameText)

void PlayerProfileElement::Init(const Player& player) {
  playerData = player;
  playerNameText->SetPlainText(player.nickname());
  playerPictureImage->SetActive(true);
  // Needs a player whose appearance is set.
  GetPlayerProfilePic(*player.appearance);
}

void PlayerProfileElement::InitAsNotEquipped() {
  playerData.reset();
  playerNameText->SetText(LocalizeHelper::Get("Game/Not Equipped"));
  playerPictureImage->SetActive(false);
}

void PlayerProfileElement::GetPlayerProfilePic(const CharacterAppearanceSettings& appearance) {
  playerPhotoRequester->Init(appearance);
}

}  // namespace vexa

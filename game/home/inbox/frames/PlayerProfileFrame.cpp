#include "game/home/inbox/frames/PlayerProfileFrame.h"

#include "game/character/PhotoShootRequester.h"
#include "game/home/inbox/frames/RarityConfig.h"
#include "game/squad/Player.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerProfileFrame, Component, imageRarity, statusEffectForeground, frameImage, requester,
                   normalBackground)

void PlayerProfileFrame::Setup(const Player& player) {
  imageRarity->SetSprite(RarityConfig::GetIcon(RarityConfig::Rarity::COMMON));
  requester->Init(*player.appearance);
  statusEffectForeground->SetActive(false);
  frameImage->SetSprite(normalBackground);
}

}  // namespace vexa

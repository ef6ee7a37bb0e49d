#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "game/squad/Player.h"

namespace engine {
class Label;
class RawImage;
}  // namespace engine

namespace vexa {

class PhotoShootRequester;

/// The small card of the player who carries a skin.
class PlayerProfileElement : public Component {
  COMPONENT(PlayerProfileElement)

 public:
  void Init(const Player& player);
  void InitAsNotEquipped();
  void GetPlayerProfilePic(const CharacterAppearanceSettings& appearance);

  std::optional<Player> playerData;

 private:
  Needed<RawImage> playerPictureImage;
  Needed<PhotoShootRequester> playerPhotoRequester;
  Needed<Label> playerNameText;
};

}  // namespace vexa

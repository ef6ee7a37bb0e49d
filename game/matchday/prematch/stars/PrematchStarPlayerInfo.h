#pragma once

#include "game/matchday/prematch/PrematchPart.h"
#include "game/squad/Player.h"

namespace engine {
class Image;
class Label;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

/// A team's most valuable player in 3D, with a plate that tells of him.
class PrematchStarPlayerInfo : public PrematchPart {
  COMPONENT(PrematchStarPlayerInfo)

 public:
  void Init(const Player& playerData) { Run(Load(playerData)); }
  void MoveIntoViewSequence();
  /// He is destroyed when he has left.
  void MovePlayerOutOfViewSequence();
  void StopLoading(Callback<> loadingStoppedCallback) override;

  Ref<Object> spawnedCharacter;

 private:
  Task Load(Player player);
  void DestroyCharacter();

  float characterHolderStartXPosition = 0, uiElementsStartXPosition = 0;
  Needed<Object> infoHolder, characterHolder, characterSpawnpoint;
  Needed<Label> playerNicknameTxt, playerFullNameAndAgeTxt, playerRatingLabel, playerRatingValueTxt;
  Needed<Label> highestRole0NameTxt, highestRole0ValueTxt, highestRole1NameTxt, highestRole1ValueTxt;
  Needed<Image> flagIcon, highestRole0Icon, highestRole1Icon;
  Needed<SpriteAtlas> roleAtlas;
};

}  // namespace vexa

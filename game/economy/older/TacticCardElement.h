#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "game/economy/TacticCard.h"

namespace engine {
class Image;
class MeshRenderer;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class TacticCardFace;

/// The older tactic card: a slab that can turn over.
class TacticCardElement : public Component {
  COMPONENT(TacticCardElement)

 public:
  void SetData(const TacticCard& card);
  /// From its back to its front, in half a second.
  void DisplayTacticCard();
  void HideTacticCard();

  Ref<Sprite> GetRarityBorder(int rarity) const;
  Ref<Sprite> GetRarityBack(int rarity) const;
  Ref<Sprite> GetMapBG(bool terrorist, std::string_view mapKey) const;

  std::optional<TacticCard> tacticCardData;
  bool isVisible = true;

 private:
  void SetRarity(bool terrorist, int rarity);
  Task Turn(float from, float to);

  Needed<TacticCardFace> tCardParent, ctCardParent;
  Needed<Image> backgroundImage, tBorderImg, ctBorderImg;
  Needed<MeshRenderer> edgeModel, frontModel;
  Needed<Object> rotationPoint;
  Needed<SpriteAtlas> sprites;
  TaskHandle turn;
};

}  // namespace vexa

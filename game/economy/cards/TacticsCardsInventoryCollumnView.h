#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/draw/Texture.h"
#include "game/economy/cards/TacticCardsInventoryCollumnData.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Material;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class MainButton;
class TacticCardFace;

/// A tactic card, as every screen shows it. It may be filled again and again, also while it is hidden.
class TacticsCardsInventoryCollumnView : public Component {
  COMPONENT(TacticsCardsInventoryCollumnView)

 public:
  /// A tap calls `parent` if that is a `CardDetailsPage`.
  void SetData(const TacticCardsInventoryCollumnData& data, Ref<GamePage> parent = {});
  void Hide() { VisualsParentObject->SetActive(false); }

  Ref<Texture> GetTRarityFrame(int rarity) const;
  /// None for an unknown key.
  Ref<Texture> GetMapBG(std::string_view mapKey) const;

  Ref<GamePage> parent;
  std::optional<TacticCard> tacticCardData;
  int indexInList = 0;
  bool active = false;

  Needed<MainButton> collumnButton;
  Needed<Object> VisualsParentObject;

 private:
  void SetMaterial(bool terrorist);
  void OpenDetails();

  Needed<TacticCardFace> tCardParent, ctCardParent;
  std::vector<Needed<Texture>> tFrameTextures;
  Needed<Texture> ctFrameTexture;
  Needed<SpriteAtlas> mapTextures;
  Needed<Material> tMaterialTemplate, ctMaterialTemplate;
};

}  // namespace vexa

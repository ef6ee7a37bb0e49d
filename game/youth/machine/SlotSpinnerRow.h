#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/youth/SlotRowData.h"

namespace vexa {

/// One chip on a reel.
class SlotSpinnerRow : public Component {
  COMPONENT(SlotSpinnerRow)

 public:
  virtual void Init(const SlotRowData& chip);

 protected:
  Needed<Image> rarityImage;
  Needed<SpriteAtlas> slotChipAtlas;

 private:
  // A blurred chip has none of these.
  Optional<Object> textParent;
  Optional<Label> skillUpAmountTxt, skillUpNameTxt, rarityNameTxt;
  Optional<Image> skillIcon;
  /// In the order of the skills.
  std::vector<Optional<Sprite>> skillIcons;
};

}  // namespace vexa

#pragma once

#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// A plate in a rarity's colours, with a name on it.
class RarityHeader : public Component {
  COMPONENT(RarityHeader)

 public:
  /// Puts the header of this rarity in the very place of `header`, which is an earlier one or a bare placeholder, and
  /// points `header` at it.
  static Ref<RarityHeader> Replace(Ref<Object>& header, int rarity);
  /// The same for a skin, whose name is English in every language. Gives the label for it.
  static Ref<Label> ReplaceForSkin(Ref<Object>& header, int rarity);

  Needed<Label> mainText;
};

}  // namespace vexa

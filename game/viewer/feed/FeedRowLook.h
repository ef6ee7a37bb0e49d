#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Image;
}  // namespace engine

namespace vexa {

/// The ground and the colours of a feed row, of whichever generation. Its side colours must be those of the page.
class FeedRowLook : public Component {
  COMPONENT(FeedRowLook)

 public:
  void Appear(bool isBackground, Ease ease);
  /// "#RRGGBB": the defenders' colour for a name that is written in it, else the attackers'.
  std::string SideHexOf(std::string_view name) const;

  Color CTColor, TColor, SuccessColor, FailureColor, CritSuccessColor, CritFailureColor, NeutralColor;

 private:
  Needed<CanvasGroup> group;
  Needed<Image> backgroundImage;
};

}  // namespace vexa

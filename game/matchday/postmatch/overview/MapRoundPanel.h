#pragma once

#include "engine/core/Component.h"
#include "game/matchday/MapRoundStats.h"

namespace engine {
class Template;
}  // namespace engine

namespace vexa {

/// A half or a block of overtime: its rounds side by side, and the score after them.
class MapRoundPanel : public Component {
  COMPONENT(MapRoundPanel)

 public:
  void Show(MapRoundStats group, Color textColor, Color iconColor);

 private:
  Color FadedTextColor;
  Needed<Object> RoundsHolder, StatusPanelHolder;
  Needed<Template> statusTemplate, roundTemplate;
};

}  // namespace vexa

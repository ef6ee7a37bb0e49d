#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "game/matchday/PlayerStats.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// One player's row of statistics. A tap opens his page.
class PlayerPanel : public Component {
  COMPONENT(PlayerPanel)

 public:
  void Show(const PlayerStats& playerStats, Color textColor);
  /// Without a colour it takes its own.
  void RecolorPanel(std::optional<Color> panelColor);
  void GoToProfile();

  PlayerStats stats;

 private:
  Color PanelColorDefault;
  Needed<Image> PanelBackground;
  Needed<Label> PlayerNameLabel;
  /// By column.
  std::vector<Needed<Label>> values;
};

}  // namespace vexa

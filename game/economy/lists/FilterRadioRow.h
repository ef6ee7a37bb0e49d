#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Toggle;
}  // namespace engine

namespace vexa {

/// Toggles of which one is on.
class FilterRadioRow : public Component {
  COMPONENT(FilterRadioRow)

 public:
  /// An index without a toggle changes nothing.
  void Choose(int index);
  int Chosen() const;
  void SetCaptions(std::string (*captionOf)(int index));

 private:
  std::vector<Needed<Toggle>> radioButtons;
};

}  // namespace vexa

#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
}

namespace vexa {

/// Translates the label on its object whenever that is shown. It is for the scene's own labels, which outlive a change
/// of language.
class TranslatedOnShow : public Component {
  COMPONENT(TranslatedOnShow)

  void Enable() override;

  Needed<Label> translatedLabel;
  std::string term;
};

}  // namespace vexa

#include "game/character/CharacterAppearanceSettings.h"

#include "engine/core/Json.h"

namespace vexa {

std::shared_ptr<CharacterAppearanceSettings> CharacterAppearanceSettings::Parse(std::string_view text) {
  if (text.empty()) return nullptr;
  try {
    return FromJsonText<std::shared_ptr<CharacterAppearanceSettings>>(text);
  } catch (const JsonError&) {
    return nullptr;
  }
}

}  // namespace vexa

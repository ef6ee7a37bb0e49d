/*
 * Finds flag pictures through a list of names kept per app, so an unknown code is caught before a
 * load is tried.
 */
#include "game/ui/toolkit/language/FlagConfig.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"

namespace vexa {
namespace {

const std::string kFolder = "Flags/";

struct FlagNames {
  FlagNames() {
    for (const std::string& path : Assets::List("Flags", ".png")) flags.push_back(path.substr(kFolder.size()));
  }

  std::vector<std::string> flags;
};

}  // namespace

Ref<Sprite> FlagConfig::GetFlagSprite(std::string_view code) const {
  // "pt-BR" gives "br". The max keeps the start at 0 for a code shorter than two characters.
  const std::string name = ToLower(Substring(code, std::max(Length(code) - 2, 0), 2));
  // The binary search relies on the list being sorted.
  return Sprite::Load(kFolder + (std::ranges::binary_search(Flags(), name) ? name : "xx"));
}

std::vector<Ref<Sprite>> FlagConfig::GetAllFlagsSprites() const {
  std::vector<Ref<Sprite>> sprites;
  for (const std::string& name : Flags()) sprites.push_back(Sprite::Load(kFolder + name));
  return sprites;
}

const std::vector<std::string>& FlagConfig::Flags() { return PerApp<FlagNames>().flags; }

}  // namespace vexa

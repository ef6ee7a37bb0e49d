#include "game/character/TransferAgentShirtConfig.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Texture.h"
#include "game/character/lists/Range.h"
#include "game/character/random/SeededRandom.h"

namespace vexa {
namespace {

const std::string kFolder = "RandomShirts";

}  // namespace

Ref<Texture> TransferAgentShirtConfig::GetRandomShirt(int playerID) {
  if (shirts.empty()) EditorUpdateList();
  if (shirts.empty()) return nullptr;
  const SeededRandom seeded(playerID);
  return Texture::Load(kFolder + "/" + shirts.at(RandomIndexIn(shirts)));
}

void TransferAgentShirtConfig::EditorUpdateList() {
  shirts = Assets::List(kFolder, ".png");
  for (std::string& path : shirts) path.erase(0, kFolder.size() + 1);
}

}  // namespace vexa

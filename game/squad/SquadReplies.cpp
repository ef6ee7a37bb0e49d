#include "game/squad/SquadReplies.h"

#include "engine/core/Json.h"

namespace vexa {

std::vector<Player> PlayersIn(const Json& reply) {
  return WrapAll<Player>(Read<Records<PlayerDTO>>(Member(reply, "data"), "players"));
}

std::vector<Skin> SkinsIn(const Json& reply) {
  return WrapAll<Skin>(Read<Records<WeaponSkinDTO>>(Member(reply, "data"), "skins"));
}

}  // namespace vexa

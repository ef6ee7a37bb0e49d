/*
 * Keeps the id and team that an actor is given for a clip, and writes both into its object's name
 * over the former one.
 */
#include "game/viewer/clips/actors/PlayerIdentity.h"

#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerIdentity, Component, _playerId, _team)

void PlayerIdentity::Initialize(int playerId, clips::Team team) {
  _playerId = playerId;
  GetObject().SetName(Format("{0} {1}", NameOf(team), playerId));
  _team = team;
}

}  // namespace vexa

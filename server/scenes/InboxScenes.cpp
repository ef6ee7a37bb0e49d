/*
 * Offers a scene that replaces the first team's inbox with an empty one.
 */
#include "server/world/Scenes.h"
#include "server/world/World.h"

namespace server {
namespace {

const Scenes scenes = {{"empty-inbox", [](World& world) { world.inboxes[world.teams.front().id] = {}; }}};

}  // namespace
}  // namespace server

/*
 * Describes the scene's three places, each of which may be absent.
 */
#include "game/skins/older/SkinDemoScene.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinDemoScene, Component, photoShoot, modalHolder, subMenuHolder)

}  // namespace vexa

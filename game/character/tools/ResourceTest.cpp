#include "game/character/tools/ResourceTest.h"

namespace vexa {

DESCRIBE_COMPONENT(ResourceTest, Component, textures, testnumber)

}  // namespace vexa

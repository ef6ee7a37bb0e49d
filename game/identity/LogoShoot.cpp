#include "game/identity/LogoShoot.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoShoot, Component)

}  // namespace vexa

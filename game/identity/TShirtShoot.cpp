#include "game/identity/TShirtShoot.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtShoot, Component)

}  // namespace vexa

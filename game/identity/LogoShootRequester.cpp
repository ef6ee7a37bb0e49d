#include "game/identity/LogoShootRequester.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoShootRequester, Component, image)

}  // namespace vexa

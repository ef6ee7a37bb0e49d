#include "game/youth/sponsors/Sponsor_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(Sponsor_Page, GamePage)

}  // namespace vexa

#include "game/ui/framework/loading/Loading_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(Loading_Page, GamePage)

}  // namespace vexa

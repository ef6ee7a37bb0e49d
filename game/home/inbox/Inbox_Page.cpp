#include "game/home/inbox/Inbox_Page.h"

namespace vexa {

DESCRIBE_COMPONENT(Inbox_Page, GamePage)

}  // namespace vexa

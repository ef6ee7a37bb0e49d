#include "game/tutorial/FreeTutorialManager.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeTutorialManager, Component)

}  // namespace vexa

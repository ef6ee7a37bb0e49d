/*
 * Each enabling starts a seven-second wait that ends by destroying the whole object.
 */
#include "game/ui/effects/Confetti.h"

namespace vexa {

DESCRIBE_COMPONENT(Confetti, Component)

Task Confetti::DestroyLater() {
  co_await Seconds(7);
  GetObject().Destroy();
}

}  // namespace vexa

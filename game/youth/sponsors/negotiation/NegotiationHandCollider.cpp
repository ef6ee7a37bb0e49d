#include "game/youth/sponsors/negotiation/NegotiationHandCollider.h"

namespace vexa {

DESCRIBE_COMPONENT(NegotiationHandCollider, Component)

}  // namespace vexa

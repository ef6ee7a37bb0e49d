/*
 * Draws a random index into the glove list, to be used as the id for `Get`.
 */
#include "game/viewer/clips/weapons/SOGloveSkinSet.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(SOGloveSkinSet, Component, _gloveSkins)

int SOGloveSkinSet::GetRandomId() const { return Random::Shared().Range(0, static_cast<int>(_gloveSkins.size())); }

}  // namespace vexa

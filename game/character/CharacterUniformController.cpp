#include "game/character/CharacterUniformController.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterUniformController, Component, ready)

}  // namespace vexa

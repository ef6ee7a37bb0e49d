#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Marks a lattice that somebody is working on. It does nothing by itself.
class FFDControllerEditor : public Component {
  COMPONENT(FFDControllerEditor)
};
DESCRIBE_COMPONENT(FFDControllerEditor, Component)

}  // namespace vexa

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The cabinet for trophies. It is empty, and no dialog type opens it.
class VornixCabinet_Modal : public Component {
  COMPONENT(VornixCabinet_Modal)
};

DESCRIBE_COMPONENT(VornixCabinet_Modal, Component)

}  // namespace vexa

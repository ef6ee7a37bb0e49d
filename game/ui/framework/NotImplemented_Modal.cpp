#include "game/ui/framework/NotImplemented_Modal.h"

#include "game/ui/framework/FeaturePreview.h"

namespace vexa {

DESCRIBE_COMPONENT(NotImplemented_Modal, Modal, preview)

void NotImplemented_Modal::Start() { preview->Introduce(modalType); }

}  // namespace vexa

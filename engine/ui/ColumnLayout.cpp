#include "engine/ui/ColumnLayout.h"

namespace engine {

DESCRIBE_COMPONENT(ColumnLayout, LineLayout)

}  // namespace engine

#include "engine/ui/RowLayout.h"

namespace engine {

DESCRIBE_COMPONENT(RowLayout, LineLayout)

}  // namespace engine

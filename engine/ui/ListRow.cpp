#include "engine/ui/ListRow.h"

namespace engine {

DESCRIBE_COMPONENT(ListRow, Component)

}  // namespace engine

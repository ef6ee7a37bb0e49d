#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

bool LogUtil::IsOn() { return false; }

}  // namespace vexa

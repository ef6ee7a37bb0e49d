/*
 * Asks the configuration anew at each log call and keeps no copy.
 */
#include "game/ui/toolkit/LogUtil.h"

#include "game/app/Config.h"

namespace vexa {

bool LogUtil::IsOn() { return Config::DEBUG(); }

}  // namespace vexa

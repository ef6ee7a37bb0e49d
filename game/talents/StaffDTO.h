#pragma once

#include "game/net/DataTransferObject.h"

namespace vexa {

/// The organisation's level and experience, as the game room gets them.
struct StaffDTO : DataTransferObject {
  int level = 0;
  int xp = 0;
};
DESCRIBE(StaffDTO, level, xp)

}  // namespace vexa

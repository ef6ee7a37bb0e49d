#pragma once

#include "engine/core/Json.h"
#include "game/net/DataAccessObject.h"

namespace vexa {

/// The organisation's level and experience after a training.
struct StaffLevelDTO : DataTransferObject {
  int level = 0;
  int current_xp = 0;
  int level_xp = 0;
  int next_level_xp = 0;
  SharedJson levels;
};
DESCRIBE(StaffLevelDTO, level, current_xp, level_xp, next_level_xp, levels)

class StaffLevelDAO : public DataAccessObject<StaffLevelDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int level() const { return dto->level; }
  int currentXP() const { return dto->current_xp; }
  /// Where this level began.
  int levelXP() const { return dto->level_xp; }
  /// Where the next one begins.
  int nextLevelXP() const { return dto->next_level_xp; }
};

}  // namespace vexa

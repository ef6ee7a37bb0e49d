#pragma once

#include "game/skins/older/MaterialReferences.h"

namespace vexa {

/// The same for `GameMasterTest`.
class MaterialRefrences : public MaterialReferences {
  COMPONENT(MaterialRefrences)
};

}  // namespace vexa

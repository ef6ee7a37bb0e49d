#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The twelve skills under their earlier names.
class SkillHelper : public Component {
  COMPONENT(SkillHelper)

 public:
  MEMBER_ENUM(SKILLTYPES, SKILL_FLICK = 1, SKILL_REFLEXES, SKILL_CROSSHAIR, SKILL_COMMUNICATION, SKILL_MORALE,
              SKILL_CALLING, SKILL_PREFIRE, SKILL_SPIDERSENSE, SKILL_GRENADES, SKILL_CHARISMA, SKILL_APPERANACE,
              SKILL_ENTHUSIASM);

  void populateSkillArray();

  std::vector<SKILLTYPES> skillTypes;
};

}  // namespace vexa

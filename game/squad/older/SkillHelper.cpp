#include "game/squad/older/SkillHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkillHelper, Component, skillTypes, populateSkillArray)

void SkillHelper::populateSkillArray() {
  skillTypes.clear();
  for (const auto& member : EnumTypeOf<SKILLTYPES>().Members())
    skillTypes.push_back(static_cast<SKILLTYPES>(member.value));
}

}  // namespace vexa

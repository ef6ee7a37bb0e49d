#pragma once

#include "game/net/DataAccessObject.h"
#include "game/squad/PlayerDTO.h"

namespace vexa {

/// The twelve skills by name, for a class that gives them by their index.
template <class Skills>
class NamedSkills {
 public:
  float control() const { return At(1); }
  float reflexes() const { return At(2); }
  float crosshairPosition() const { return At(3); }
  float communication() const { return At(4); }
  float morale() const { return At(5); }
  float calling() const { return At(6); }
  float movement() const { return At(7); }
  float gameSense() const { return At(8); }
  float grenades() const { return At(9); }
  float channelMeta() const { return At(10); }
  float charisma() const { return At(11); }
  float enthusiasm() const { return At(12); }

 private:
  float At(int index) const { return static_cast<const Skills&>(*this).GetSkillFromIndex(index); }
};

/// A player's skills.
class PlayerSkill : public DataAccessObject<SkillAttributeDTO>, public NamedSkills<PlayerSkill> {
 public:
  using DataAccessObject::DataAccessObject;

  /// 0 for an index outside 1 to 12.
  float GetSkillFromIndex(int index) const { return dto->At(index).value_or(0); }
};

/// How much each skill rose in the player's last training.
class PlayerSkillUp : public DataAccessObject<PlayerDTO>, public NamedSkills<PlayerSkillUp> {
 public:
  using DataAccessObject::DataAccessObject;

  /// 0 for a skill that didn't rise, and for an index outside 1 to 12.
  float GetSkillFromIndex(int index) const {
    return OrEmpty(OrEmpty(dto->training).skill_attribute_increases).At(index).value_or(0);
  }
};

}  // namespace vexa

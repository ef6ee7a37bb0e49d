#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/squad/RoleSkill.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// A player's five role values, with the highest picked out.
class PlayerRolesElement : public Component {
  COMPONENT(PlayerRolesElement)

 public:
  void SetData(const PlayerRoleSkillSum& roleSkillSum);

 private:
  // Each in the order of `kShownRoles`.
  std::vector<Needed<Label>> amountTxts;
  std::vector<Needed<Image>> roleIcons;
  /// Empty in a widget without names.
  std::vector<Optional<Label>> nameTxts;
};

}  // namespace vexa

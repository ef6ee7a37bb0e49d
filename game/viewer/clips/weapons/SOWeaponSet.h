#pragma once

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

/// Templates with a `Weapon` on their root, which `Weapon::Of` reads.
using WeaponTemplates = std::vector<Needed<Template>>;

struct AvailableWeapons {
  WeaponTemplates primary, secondary, knives;
};

/// What one side may carry.
class SOWeaponSet : public Component {
  COMPONENT(SOWeaponSet)

 public:
  /// Logs an error for each weapon that stands in the wrong list.
  void Validate() const;

  AvailableWeapons weapons;
};

}  // namespace vexa

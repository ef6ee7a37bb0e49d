#pragma once

#include <optional>

#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// The organisation's level, and a bar of the experience gained towards the next.
class OrganizationLevelElement : public Component {
  COMPONENT(OrganizationLevelElement)

 public:
  void Init(int level, int xp, int levelXP, int nextLevelXP);

 private:
  int maxLevel = 51;
  Needed<Object> barFill;
  Needed<Label> xpAmountTxt, levelAmountTxt, organizationLevelLabel;
  /// The fill's width in the template.
  std::optional<float> barMaxFill;
};

}  // namespace vexa

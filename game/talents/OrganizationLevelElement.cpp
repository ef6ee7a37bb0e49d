#include "game/talents/OrganizationLevelElement.h"

#include "engine/core/Text.h"
#include "game/talents/LevelProgress.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(OrganizationLevelElement, Component, maxLevel, barFill, xpAmountTxt, levelAmountTxt,
                   organizationLevelLabel)

void OrganizationLevelElement::Init(int level, int xp, int levelXP, int nextLevelXP) {
  if (!barMaxFill) barMaxFill = barFill->Width();
  organizationLevelLabel->SetText(LocalizeHelper::Get("Game/Organization Level"));
  levelAmountTxt->SetText(std::to_string(level));
  if (level >= maxLevel) {
    xpAmountTxt->SetText(LocalizeHelper::Get("Game/Max Level"));
    return barFill->SetWidth(0);
  }

  const LevelProgress progress(xp, levelXP, nextLevelXP);
  barFill->SetWidth(progress.Fill() * *barMaxFill);
  const Localization& numbers = Localization::Instance();
  xpAmountTxt->SetText(
      Format("{0}XP/{1}XP", numbers.FormatNumber(progress.gained), numbers.FormatNumber(progress.needed)));
}

}  // namespace vexa

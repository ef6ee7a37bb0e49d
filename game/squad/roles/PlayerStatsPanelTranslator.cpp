#include "game/squad/roles/PlayerStatsPanelTranslator.h"

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerStatsPanelTranslator, Component, statNameLabels)

void PlayerStatsPanelTranslator::TranslateLabels() {
  int skillIndex = 0;
  for (const Ref<Label>& label : statNameLabels) label->SetText(LocalizeHelper::GetTalentName(++skillIndex));
}

}  // namespace vexa

#include "game/viewer/hud/SkillCheckInit.h"

#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(SkillCheckInit, Component, skillIcon, skillCrit, SuccessColor, FailureColor, CritSuccessColor,
                   CritFailureColor, NeutralColor)

void SkillCheckInit::Show(const FeedEntryFields& feedEntry, std::optional<Color> neutral) {
  using enum MatchTypes::Action_Outcome;
  if (!feedEntry.pSkill1 && !feedEntry.pSkill2) return;
  skillIcon->SetSprite(feedEntry.pSkill1 ? feedEntry.pSkill1 : feedEntry.pSkill2);
  const MatchTypes::Action_Outcome outcome = feedEntry.pSkill1 ? feedEntry.skill1Type : feedEntry.skill2Type;
  if (outcome == SUCCESS || outcome == CRITICAL_SUCCESS)
    skillIcon->SetColor(SuccessColor);
  else if (outcome == FAIL || outcome == CRITICAL_FAIL)
    skillIcon->SetColor(FailureColor);
  else if (neutral)
    skillIcon->SetColor(*neutral);

  if (outcome != CRITICAL_SUCCESS && outcome != CRITICAL_FAIL) return;
  skillCrit->SetColor(outcome == CRITICAL_SUCCESS ? CritSuccessColor : CritFailureColor);
  skillCrit->SetActive(true);
}

}  // namespace vexa

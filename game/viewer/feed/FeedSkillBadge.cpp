#include "game/viewer/feed/FeedSkillBadge.h"

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/viewer/feed/FeedRowLook.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedSkillBadge, Component, icon, crit, bracket)

void FeedSkillBadge::Show(const Ref<Sprite>& sprite, std::string_view name, bool withBracket) {
  if (!sprite) return;
  icon->SetSprite(sprite);
  bracket->SetText(Format("<color={0}>()", GetObject().GetInParents<FeedRowLook>()->SideHexOf(name)));
  bracket->SetActive(withBracket);
  SetActive(true);
}

void FeedSkillBadge::ShowOutcome(MatchTypes::Action_Outcome outcome, std::optional<Color> otherwise) {
  using enum MatchTypes::Action_Outcome;
  const FeedRowLook& look = *GetObject().GetInParents<FeedRowLook>();
  if (outcome == SUCCESS || outcome == CRITICAL_SUCCESS)
    icon->SetColor(look.SuccessColor);
  else if (outcome == FAIL || outcome == CRITICAL_FAIL)
    icon->SetColor(look.FailureColor);
  else if (otherwise)
    icon->SetColor(*otherwise);
  crit->SetActive(outcome == CRITICAL_SUCCESS || outcome == CRITICAL_FAIL);
  crit->SetColor(outcome == CRITICAL_SUCCESS ? look.CritSuccessColor : look.CritFailureColor);
}

void FeedSkillBadge::Reset() {
  ShowOutcome(MatchTypes::Action_Outcome::NOTHING, Color::White());
  SetActive(false);
}

}  // namespace vexa

#include "game/tournaments/widgets/TournamentCaption.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentCaption, Component, pattern, first, second)

void TournamentCaption::Wake() {
  const std::optional<std::int64_t> count = ParseInteger(first);
  Get<Label>()->SetText(Format(LocalizeHelper::Get(pattern), LocalizeHelper::Get(first),
                               count ? LocalizeHelper::GetPlural(second, *count) : LocalizeHelper::Get(second)));
}

}  // namespace vexa

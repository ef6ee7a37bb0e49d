#include "game/tournaments/widgets/TournamentCaption.h"

#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentCaption, Component, first, second)

void TournamentCaption::Wake() {
  Get<Label>()->SetText(LocalizeHelper::Get(first) + " " + LocalizeHelper::Get(second));
}

}  // namespace vexa

#include "game/ui/framework/TranslatedOnShow.h"

#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TranslatedOnShow, Component, translatedLabel, term)

void TranslatedOnShow::Enable() { translatedLabel->SetText(LocalizeHelper::Get(term)); }

}  // namespace vexa

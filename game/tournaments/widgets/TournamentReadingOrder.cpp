#include "engine/core/Component.h"
#include "game/Engine.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

/// For a row of words and figures: whoever reads from the right finds its first part there.
class TournamentReadingOrder : public Component {
  COMPONENT(TournamentReadingOrder)

 private:
  void Wake() override {
    if (!Localization::Instance().CurrentLanguage().rightToLeft) return;
    for (int parts = GetObject().ChildCount(); parts > 1; --parts) GetObject().Child(0)->SetSiblingIndex(parts - 1);
  }
};

DESCRIBE_COMPONENT(TournamentReadingOrder, Component)

}  // namespace vexa

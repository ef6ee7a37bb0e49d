#include "engine/core/Component.h"
#include "game/Engine.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

/// For a row of words and figures: whoever reads from the right finds its first part there, and an `arrow` between them
/// points to the left.
class ReadingOrder : public Component {
  COMPONENT(ReadingOrder)

 private:
  void Wake() override {
    if (!Localization::Instance().CurrentLanguage().rightToLeft) return;
    for (int parts = GetObject().ChildCount(); parts > 1; --parts) GetObject().Child(0)->SetSiblingIndex(parts - 1);
    if (arrow) arrow->SetLocalEuler({0, 0, 180});
  }

  Optional<Object> arrow;
};

DESCRIBE_COMPONENT(ReadingOrder, Component, arrow)

}  // namespace vexa

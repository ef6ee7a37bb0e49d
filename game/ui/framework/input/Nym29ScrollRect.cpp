#include "game/ui/framework/input/Nym29ScrollRect.h"

namespace vexa {

DESCRIBE_COMPONENT(Nym29ScrollRect, ScrollView, disableVerticalScrolling)

void Nym29ScrollRect::OnEndDrag(const PointerEvent& event) {
  ScrollView::OnEndDrag(event);
  if (!disableVerticalScrolling) SetVertical(true);
}

}  // namespace vexa

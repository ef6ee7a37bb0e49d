#include "game/character/tools/UIToggleContent.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Toggle.h"

namespace vexa {

DESCRIBE_COMPONENT(UIToggleContent, Component, toggle, content)

void UIToggleContent::Wake() {
  if (!toggle) toggle = GetObject().GetBelow<Toggle>();
  if (!content) content = GetObject().Parent()->FindBelow("Content");
  toggle->onValueChanged.Add(this, &UIToggleContent::RebuildLayout);
}

void UIToggleContent::RebuildLayout(bool isEnabled) {
  content->SetActive(isEnabled);
  Layout::UpdateNow(*GetObject().Parent()->Parent());
}

}  // namespace vexa

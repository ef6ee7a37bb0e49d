#pragma once

#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
class Sprite;
class Toggle;
}  // namespace engine

namespace vexa {

class SubContent;

enum class TabState { deactivated, inActive, active };

/// One tab of a `SubContent`.
class SubContentTab : public Component {
  COMPONENT(SubContentTab)

 public:
  /// A name that isn't given stays as the template has it.
  void SetupTab(int selectionIndex, Ref<SubContent> subContent, std::optional<std::string> name,
                std::optional<std::string> highlightName, bool isHighlighted);
  void OnToggleValueChanged(bool isOn);
  void SetTabState(TabState tabState);
  void SetIsHighlighted(bool isHighlighted);

 private:
  int SelectionIndex = 0;
  TabState CurrentTabState = TabState::inActive;
  bool IsHighlighted = false;
  Ref<SubContent> frame;

  std::string TranslationSheet, TranslationKey, TranslationKeyHighlighted;
  Color Deactivated_TextColor, InActive_TextColor, Active_TextColor, Highlighted_TextColor,
      InActiveHighlighted_TextColor;
  Needed<Sprite> Deactivated_Sprite, InActive_Sprite, Active_Sprite, Highlighted_Sprite, InActiveHighlighted_Sprite;
  Needed<Toggle> toggle;
  Needed<Label> label;
  Needed<Image> Background;
  Optional<Object> Glow, PadLock;
};

}  // namespace vexa

#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/Engine.h"

namespace vexa {

/// One tab of a tab bar: on or off, highlighted or not, free or locked. Code switches it through `toggleRef`.
/// It can be locked and highlighted before it is first shown.
class MainTab : public Component {
  COMPONENT(MainTab)

 public:
  int tabIndex = 0;
  /// Change it with `SetCanBeActivated`.
  bool canBeActivated = true;
  bool canBeHighlighted = false;
  /// Both run at every change, on or off, after the panel was shown or hidden. The second is for `TabToggleIcon`.
  Callback<> callBack, toggleListenerCallback;
  Needed<Toggle> toggleRef;
  Needed<Label> nameLabel;
  /// The panel that shows only while the tab is on.
  Optional<Object> TabMenu;

  /// Its template binds this to the toggle's change.
  void ToggleListener(bool toggle);
  bool IsHighlighted() const { return isHighlighted; }
  /// Does nothing unless it can be highlighted.
  void SetAsHighlighted();
  void UnsetAsHighlighted();
  /// False locks it, true frees it again.
  void SetCanBeActivated(bool can);

 private:
  void Start() override;

  void Highlight(bool highlighted);
  void ShowName();
  void ShowLook();
  const Ref<Sprite>& Background() const;

  /// The name is the term "sheet/key", or else the key.
  std::string translationSheet, translationKey, translationKeyWhenHighlighted;
  Needed<Sprite> inactiveSprite, activeSprite, deactivatedSprite, highlightedSprite, highlightedInactiveSprite;
  /// Dims the name of a tab that is neither on nor highlighted.
  Color restingTint;
  Needed<Image> imageRef;
  Optional<Image> glowEffect, padLock;
  bool isHighlighted = false;
};

}  // namespace vexa

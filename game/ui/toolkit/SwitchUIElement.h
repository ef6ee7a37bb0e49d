#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "game/Engine.h"

namespace vexa {

/// An on and off switch with a sliding dot, for list rows: it reports with the id and the index it was given.
class SwitchUIElement : public Component {
  COMPONENT(SwitchUIElement)

 public:
  bool on = true;
  int playerID = 0, index = 0;
  Needed<Toggle> baseToggle;

  /// Calls back, as a tap would, if `startOn` isn't how the toggle stands.
  void Init(Callback<void(int id, int index)> callback, bool startOn, int id, int i);
  /// Its template binds this to the toggle's change.
  void OnValueChanged(bool newValue);

 private:
  void Enable() override;

  void ShowAtOnce();
  void ShowBackground() { background->SetSprite(on ? onSprite : offSprite); }
  Vec3 DotTarget() const;
  Task SlideDot();

  Callback<void(int, int)> callbackMethod;
  Needed<Image> background;
  Needed<Object> dotTransform;
  float dotOnXPosition = -9, dotOffXPosition = 9;
  Needed<Sprite> onSprite, offSprite;
  TaskHandle slide;
};

}  // namespace vexa

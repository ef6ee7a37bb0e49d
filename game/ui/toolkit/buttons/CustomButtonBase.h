#pragma once

#include "game/ui/toolkit/buttons/PresetButton.h"

namespace vexa {

/// What the light buttons of list rows share. Texts from code show as they are given.
class CustomButtonBase : public PresetButton {
  COMPONENT(CustomButtonBase)

 public:
  using ColorPreset = MainButtonColorPreset;

  /// Leaves the labels' colour and material to the template.
  bool overrideTextColor = false;

  /// Also greys it, or brings back the colour of its set-up; of a divided button, only the left part.
  void SetInteractable(bool interactable);
  /// Switch the press animation.
  void DisableTweens() { tweenStatus = false; }
  void EnableTweens() { tweenStatus = true; }

 protected:
  virtual Ref<Object> PressTarget() const = 0;
  /// Recolours the part that shows whether it is interactable.
  virtual void ShowMainColor(ColorPreset color) = 0;

  void SetupWith(ColorPreset color, Callback<> action);
  void ShowTemplateColor(ColorPreset color);
  void Recolor(Image& background, const Ref<Label>& label, ColorPreset color);

 private:
  void AnimatePress(bool pressDown) override;

  ColorPreset buttonStartColor = ColorPreset::WHITE_STANDARD;
  bool tweenStatus = true;
  bool shrunk = false;
};

}  // namespace vexa

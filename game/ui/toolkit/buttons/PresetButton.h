#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"
#include "game/ui/toolkit/buttons/MainButtonDefinitions.h"

namespace vexa {

/// What the buttons with colour presets share: the click gate, the press animation, and working straight from their
/// template until code sets them up.
class PresetButton : public Component {
  COMPONENT(PresetButton)

 public:
  Needed<ButtonClickBehaviour> clickBehaviour;

  bool IsInteractable() const { return clickBehaviour->isInteractable; }

 protected:
  void Wake() override;

  /// Shows the template's texts and colours, once. Whatever changes the look calls this first, so that waking later
  /// can't undo it.
  void Prepare();
  bool IsPrepared() const { return prepared; }
  virtual void ShowTemplateLook() = 0;
  virtual void AnimatePress(bool pressDown) = 0;

  /// Replaces the press, release and click actions.
  void Wire(Callback<> action);
  Callback<> OrTemplateClick(Callback<> action);

  // Both skip a label that the template left out.
  void ShowText(const Ref<Label>& label, std::string text);
  /// An empty term leaves the label as its template has it.
  void ShowTerm(const Ref<Label>& label, const std::string& term);
  static void StyleLabel(Label& label, FontMaterial material, std::string_view colorKey);
  /// Dark on a white background, white on any other.
  void StyleLabelOn(Label& label, MainButtonColorPreset background) const;

  FontMaterial fontShadowMaterial = FontMaterial::Shadow;
  FontMaterial fontDefaultMaterial = FontMaterial::Default;
  FontMaterial fontInactiveMaterial = FontMaterial::Inactive;

 private:
  bool prepared = false;
  /// The template's `onClick`, taken behind the gate. It stands in for the action as long as code gives none.
  Event<> templateClick;
};

}  // namespace vexa

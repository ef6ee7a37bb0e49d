#pragma once

#include <string>

#include "game/character/tools/CharacterToolStage.h"

namespace engine {
class Dropdown;
class InputField;
}  // namespace engine

namespace vexa {

class CharacterDesignerSlider;

/// Shapes a person with sliders, and gives his record as the text that the server sends.
///
/// The row of an id bears that id's name, as `ForEachItemId` tells it; an id without a row stays 0. Rows are randomised
/// in the order in which they stand.
class CharacterDesignerRunner : public Component {
  COMPONENT(CharacterDesignerRunner)

 public:
  /// From the sliders, with the ids of the master list.
  CharacterAppearanceSettings GetCharacterAppearanceSettings() const;

  void RandomizeAll();
  /// The rows of the panel of this name.
  void RandomizePanel(const std::string& panel);
  void OnSliderChanged() { isDirty = true; }
  void OnDropdownChanged(int index);
  /// Text that holds no record changes nothing.
  void OnJsonTextChanged(const std::string& text);
  void OnCopyJsonButtonPressed();
  void OnPasteJsonButtonPressed();

 private:
  void Start() override;
  void Update() override;

  void RefreshSlidersMinAndMaxValues();
  void SetSlidersFromSettings(CharacterAppearanceSettings settings);
  Ref<CharacterDesignerSlider> RowOf(std::string_view id) const;

  Needed<CharacterToolStage> stage;
  Needed<Dropdown> _itemPresetsDropdown;
  Needed<InputField> _jsonInputField;
  Needed<Object> panels;
  Needed<CharacterDesignerSlider> _heightSlider;
  /// In the order of the head's weights.
  std::vector<Needed<CharacterDesignerSlider>> weightSliders;

  Ref<const CharacterCustomizationItems> _customizationItems;
  bool isDirty = false;
};

}  // namespace vexa

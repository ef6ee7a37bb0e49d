#include "game/character/tools/CharacterDesignerRunner.h"

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "engine/platform/Input.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "game/character/lists/CustomizationItemsRepository.h"
#include "game/character/tools/CharacterDesignerSlider.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterDesignerRunner, Component, stage, _itemPresetsDropdown, _jsonInputField, panels,
                   _heightSlider, weightSliders, RandomizeAll, RandomizePanel, OnDropdownChanged, OnJsonTextChanged,
                   OnCopyJsonButtonPressed, OnPasteJsonButtonPressed)

namespace {

/// Those of folded panels too.
std::vector<Ref<CharacterDesignerSlider>> RowsIn(const Object& holder) {
  return holder.GetAllBelow<CharacterDesignerSlider>(Inactive::Include);
}

void RandomizeRowsIn(const Object& holder) {
  for (const Ref<CharacterDesignerSlider>& row : RowsIn(holder)) row->SetRandomSliderValue();
}

}  // namespace

void CharacterDesignerRunner::Start() {
  const CustomizationItemsRepository& repository = stage->_characterCreator->Repository();
  std::vector<std::string> presets;
  for (int group = 0; group < repository.GetCount(); ++group)
    presets.emplace_back(Split(repository.GetStartItems(group).GetObject().Name(), ' ').front());
  _itemPresetsDropdown->SetOptions(std::move(presets));

  for (const Ref<CharacterDesignerSlider>& row : RowsIn(*panels))
    row->slider->onValueChanged.Add(this, [this](float) { OnSliderChanged(); });
  OnDropdownChanged(_itemPresetsDropdown->Value());
  RandomizeAll();
}

void CharacterDesignerRunner::Update() {
  if (!std::exchange(isDirty, false)) return;
  const CharacterAppearanceSettings settings = GetCharacterAppearanceSettings();
  stage->ShowCharacter(stage->_characterCreator->CreateCharacter(settings));
  _jsonInputField->SetText(ToJsonText(settings, JsonLayout::Indented));
}

CharacterAppearanceSettings CharacterDesignerRunner::GetCharacterAppearanceSettings() const {
  CharacterAppearanceSettings settings{.characterCustomizationItemsListId = _itemPresetsDropdown->Value(),
                                       .heightModifier = _heightSlider->slider->Value()};
  ForEachItemId(settings, [this](std::string_view name, int& id) {
    if (const auto row = RowOf(name)) id = static_cast<int>(row->slider->Value());
  });
  std::vector<float>& weights = settings.blendShapeSettings.headBlendShapeWeights;
  for (std::size_t shape = 0; shape < weights.size(); ++shape)
    weights[shape] = weightSliders.at(shape)->slider->Value();
  settings.blendShapeSettings.FitBodyToHead();
  return stage->_characterCreator->Repository().ConvertSettingsToMasterList(settings);
}

void CharacterDesignerRunner::RandomizeAll() { RandomizeRowsIn(*panels); }

void CharacterDesignerRunner::RandomizePanel(const std::string& panel) { RandomizeRowsIn(*panels->Find(panel)); }

void CharacterDesignerRunner::OnDropdownChanged(int index) {
  _customizationItems = &stage->_characterCreator->Repository().GetStartItems(index);
  RefreshSlidersMinAndMaxValues();
  isDirty = true;
}

void CharacterDesignerRunner::OnJsonTextChanged(const std::string& text) {
  const std::shared_ptr<CharacterAppearanceSettings> settings = CharacterAppearanceSettings::Parse(text);
  if (!settings) return;
  _itemPresetsDropdown->SetValue(settings->characterCustomizationItemsListId);
  OnDropdownChanged(_itemPresetsDropdown->Value());
  SetSlidersFromSettings(*settings);
}

void CharacterDesignerRunner::OnCopyJsonButtonPressed() { Input::SetClipboard(_jsonInputField->Text()); }

void CharacterDesignerRunner::OnPasteJsonButtonPressed() {
  _jsonInputField->SetText(Input::Clipboard());
  OnJsonTextChanged(_jsonInputField->Text());
}

void CharacterDesignerRunner::RefreshSlidersMinAndMaxValues() {
  const CharacterCustomizationItems& items = *_customizationItems;
  const auto fit = [this](std::string_view name, int, const auto& list) {
    if (const auto row = RowOf(name)) row->SetEntries(static_cast<int>(list.size()));
  };
  CharacterAppearanceSettings any;
  ForEachItemId(any, fit, items);

  const Range& height = items.heightContraints.scaleModifierRange;
  _heightSlider->SetRange(height.min, height.max);
  const auto ranges = items.blendShapeWeightRanges.InOrder();
  for (std::size_t shape = 0; shape < ranges.size(); ++shape)
    weightSliders.at(shape)->SetRange(ranges[shape].min, ranges[shape].max);
}

void CharacterDesignerRunner::SetSlidersFromSettings(CharacterAppearanceSettings settings) {
  ForEachItemId(settings, [this](std::string_view name, int id) {
    if (const auto row = RowOf(name)) row->slider->SetValue(static_cast<float>(id));
  });
  _heightSlider->slider->SetValue(settings.heightModifier);
  std::vector<float>& weights = settings.blendShapeSettings.headBlendShapeWeights;
  weights.resize(weightSliders.size());
  for (std::size_t shape = 0; shape < weights.size(); ++shape) weightSliders[shape]->slider->SetValue(weights[shape]);
}

Ref<CharacterDesignerSlider> CharacterDesignerRunner::RowOf(std::string_view id) const {
  const Ref<Object> row = panels->FindBelow(id);
  return row ? row->Get<CharacterDesignerSlider>() : nullptr;
}

}  // namespace vexa

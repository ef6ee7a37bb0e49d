#include "game/character/tools/SeedInspectorRunner.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(SeedInspectorRunner, Component, stage, _curatedSeeds, _seedText, _seedCountText, _existColor,
                   _newColor, _dropdown, _seedCreator, _seedInspector, _scrollContent, _seedButtonPrefab,
                   OnNewSeedButtonDown, OnSaveSeedButtonDown, OnDeleteCurrentSeedDown, OnInspectorButtonDown,
                   OnCreatorButtonDown, OnDropdownChanged)

void SeedInspectorRunner::Start() {
  SetupDropdown();
  OnNewSeedButtonDown();
}

void SeedInspectorRunner::OnSeedButtonDown(int seed) {
  _currentSeed = seed;
  UpdateUI();
}

void SeedInspectorRunner::OnSaveSeedButtonDown() {
  if (!IsCurrentSeedSaved()) Seeds().push_back(_currentSeed);
  UpdateUI();
}

void SeedInspectorRunner::OnDeleteCurrentSeedDown() {
  std::erase(Seeds(), _currentSeed);
  UpdateUI();
}

void SeedInspectorRunner::OnInspectorButtonDown() {
  _seedCreator->SetActive(false);
  _seedInspector->SetActive(true);
  RefreshSeedButtons();
}

void SeedInspectorRunner::OnCreatorButtonDown() {
  _seedCreator->SetActive(true);
  _seedInspector->SetActive(false);
}

void SeedInspectorRunner::SetupDropdown() {
  std::vector<std::string> names;
  for (const Ref<CuratedSeeds>& curated : _curatedSeeds) names.push_back(curated->GetObject().Name());
  _dropdown->SetOptions(std::move(names));
}

void SeedInspectorRunner::UpdateUI() {
  _seedText->SetPlainText(std::to_string(_currentSeed));
  _seedText->SetColor(IsCurrentSeedSaved() ? _existColor : _newColor);
  _seedCountText->SetPlainText(std::to_string(Seeds().size()));
  stage->ShowCharacter(stage->_characterCreator->CreateCharacterFromSeedConfig({.seed = _currentSeed}));
  RefreshSeedButtons();
}

void SeedInspectorRunner::RefreshSeedButtons() {
  _scrollContent->DestroyChildren();
  for (const int seed : Seeds()) {
    const Ref<Button> button = _seedButtonPrefab->Instantiate<Button>(_scrollContent);
    button->GetObject().GetBelow<Label>()->SetPlainText(std::to_string(seed));
    button->onClick.Add(this, [this, seed] { OnSeedButtonDown(seed); });
  }
}

std::vector<int>& SeedInspectorRunner::Seeds() const { return _curatedSeeds.at(_dropdown->Value())->seeds; }

bool SeedInspectorRunner::IsCurrentSeedSaved() const { return std::ranges::count(Seeds(), _currentSeed) > 0; }

}  // namespace vexa

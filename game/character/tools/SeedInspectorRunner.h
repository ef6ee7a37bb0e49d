#pragma once

#include "game/character/random/CuratedSeeds.h"
#include "game/character/tools/CharacterToolStage.h"

namespace engine {
class Dropdown;
class Label;
}  // namespace engine

namespace vexa {

/// Shows the person of a seed: of a new one in its creator, of a curated one in its inspector. What is saved or deleted
/// lasts for as long as it is open.
class SeedInspectorRunner : public Component {
  COMPONENT(SeedInspectorRunner)

 public:
  void OnSeedButtonDown(int seed);
  void OnNewSeedButtonDown() { OnSeedButtonDown(CharacterToolStage::DrawSeed()); }
  void OnSaveSeedButtonDown();
  void OnDeleteCurrentSeedDown();
  void OnInspectorButtonDown();
  void OnCreatorButtonDown();
  void OnDropdownChanged() { UpdateUI(); }

 private:
  void Start() override;

  void SetupDropdown();
  void UpdateUI();
  void RefreshSeedButtons();
  std::vector<int>& Seeds() const;
  bool IsCurrentSeedSaved() const;

  Needed<CharacterToolStage> stage;
  std::vector<Needed<CuratedSeeds>> _curatedSeeds;
  Needed<Label> _seedText, _seedCountText;
  Color _existColor, _newColor;
  Needed<Dropdown> _dropdown;
  Needed<Object> _seedCreator, _seedInspector, _scrollContent;
  Needed<Template> _seedButtonPrefab;

  int _currentSeed = 0;
};

}  // namespace vexa

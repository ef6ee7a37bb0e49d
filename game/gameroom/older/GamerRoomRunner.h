#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/gameroom/older/GamerRoomController.h"

namespace vexa {

class CharacterCreator;
class LogoRetrieverController;
class TShirtRetrieverController;

/// A developers' scene: fills the older room set with random people and trophies, and steps through its upgrades.
class GamerRoomRunner : public Component {
  COMPONENT(GamerRoomRunner)

 public:
  void Next();
  void UpdatePlacement();

 private:
  void Start() override;
  void CreateRandomVornixes();

  std::vector<Needed<Texture>> _computerScreenTextures;
  std::vector<Needed<Template>> _vornixTemplates;
  Needed<GamerRoomController> _gamerRoomController;
  Needed<Material> teamTshirtMaterial;
  Needed<TShirtRetrieverController> _tshirtRetriever;
  Needed<LogoRetrieverController> _logoRetriever;
  Needed<CharacterCreator> _characterCreator;

  std::vector<Ref<Object>> _activeCharacters, _activeVornixes;
  Ref<Texture> _logo;
};

}  // namespace vexa

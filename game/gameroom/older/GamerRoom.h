#pragma once

#include <vector>

#include "engine/draw/Material.h"
#include "engine/draw/Texture.h"
#include "engine/motion/Animator.h"
#include "game/Engine.h"
#include "game/character/CharacterLocation.h"

namespace vexa {

/// One room of the older set, whose furniture is a clip: each of its frames is one upgrade step.
class GamerRoom : public Component {
  COMPONENT(GamerRoom)

 public:
  /// Looks up its seats, its shelf and its clip. The controller calls it, also for rooms that are off.
  void Validate();

  int GetNumberOfUpgradeStepsAvailable() const;
  void SetUpgradeLevel(int upgradeLevel);
  void SetLogoTexture(Ref<Texture> texture2D) { _logo->SetTexture("_MainTex", std::move(texture2D)); }
  void SetComputerScreenTexture(Ref<Texture> texture2D) {
    _computerScreen->SetTexture("_MainTex", std::move(texture2D));
  }

  void PlaceCharacters(const std::vector<Ref<Object>>& characters);
  /// Spreads them evenly along the shelf, each turned a little.
  void PlaceVornixes(const std::vector<Ref<Object>>& vornixes);

 private:
  Needed<Material> _logo, _computerScreen;
  Needed<Texture> _vornixMatcapTexture;

  std::vector<Ref<CharacterLocation>> _locators;
  Ref<Object> _vornixContainer;
  Ref<Animator> _animation;
  Ref<AnimationClip> _upgradesClip;
};

}  // namespace vexa

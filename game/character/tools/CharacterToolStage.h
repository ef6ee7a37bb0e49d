#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/character/CharacterCreator.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace vexa {

class CharacterLocation;

/// What the developers' tools for people share: a creator of their own, and a set on which two cameras show whole
/// figure and head.
class CharacterToolStage : public Component {
  COMPONENT(CharacterToolStage)

 public:
  static int DrawSeed();
  void DestroyActiveCharacters();
  /// Puts him on the set, standing, beside those who are there.
  void AddCharacter(const Ref<Object>& character);
  /// The same in place of them.
  void ShowCharacter(const Ref<Object>& character);

  Ref<CharacterCreator> _characterCreator;
  std::vector<Ref<Object>> activeCharacters;

 private:
  void Wake() override;
  void LateUpdate() override { UpdateCameras(); }
  void Destroyed() override;
  void UpdateCameras();

  Needed<Template> _characterCreatorPrefab;
  Needed<Object> set;
  Needed<CharacterLocation> _location;
  Needed<Camera> _headCamera, _bodyCamera;
  Needed<RawImage> headView, bodyView;
};

}  // namespace vexa

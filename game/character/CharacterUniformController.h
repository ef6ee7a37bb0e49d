#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Material;
class SkinnedMeshRenderer;
}  // namespace engine

namespace vexa {

struct TShirtDataObject;

/// Stands on a character's root, and puts his shirt on.
class CharacterUniformController : public Component {
  COMPONENT(CharacterUniformController)

 public:
  static constexpr int T_SHIRT_MATERIAL_INDEX = 2;

  void SetTShirtMaterial(const Ref<Material>& material);
  /// With `myTeam`, the shirt studio is asked to give the material that team's picture.
  void SetTShirtMaterial(const Ref<Material>& material, bool myTeam, std::int64_t teamID,
                         std::shared_ptr<TShirtDataObject> shirtData, std::string logoJSON);

  /// The shirt of any team. It has no picture until he is `ready`, and never without a page manager.
  void UseMyTeamUniform(std::int64_t teamID, std::shared_ptr<TShirtDataObject> shirtData, std::string logoJSON);
  /// The stock shirt that goes with this id; without a page manager, the fallback.
  void UseRandomUniform(int playerID);
  void UseFallbackUniform() { WearFinished(_fallbackMaterial); }
  void UseOpposingTeamUniform() { WearFinished(_opposingTeamMaterial); }
  void UseFreeAgentUniform() { WearFinished(_freeAgentMaterial); }

  /// Whether his shirt has its picture: pages wait for this before they show him.
  bool ready = false;
  /// Left out, it is looked up when he wakes.
  Optional<SkinnedMeshRenderer> body;

 private:
  void Wake() override;
  void WearFinished(const Ref<Material>& material);

  Needed<Material> _myTeamMaterial, _freeAgentMaterial, _opposingTeamMaterial, _fallbackMaterial;
};

}  // namespace vexa

#pragma once

#include "game/character/rig/MatcapProvider.h"
#include "game/character/rig/MeshProvider.h"

namespace vexa {

/// Stands on the root of a rig's template and knows the parts that a build works on. Its first child is the character.
/// What the template doesn't name is looked up when it wakes.
class DestinationRigContainer : public Component {
  COMPONENT(DestinationRigContainer)

 public:
  /// The attach point on top of the skull.
  static constexpr const char* kHeadTop = "head_anim_end_attach";

  MeshProvider& Head() const { return *_head; }
  MeshProvider& Body() const { return *_body; }
  const Ref<Object>& HairOrHatParent() const { return _hairOrHatParent; }
  const Ref<Object>& EyeWearParent() const { return _eyeWearParent; }
  const Ref<Object>& BeardParent() const { return _beardParent; }

  bool HasHair() const;
  bool HasHat() const;
  bool HasBeard() const;

  /// Makes the character a root of the scene.
  Ref<Object> DetachRig();

 private:
  void Wake() override;
  Ref<Object> FindPart(std::string_view name) const;
  Ref<MeshProvider> FindMesh(std::string_view name, MatcapProvider::RendererTarget lit) const;

  Optional<MeshProvider> _head, _body;
  Optional<Object> _hairOrHatParent, _eyeWearParent, _beardParent;
};

}  // namespace vexa

#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class AnimationClip;

/// What a glTF file holds: a tree of objects with their renderers and bones, and clips that move it. Templates place
/// one with `<model file="models/crates/unknown"/>`; docs/models.md tells the rest.
class Model : public Resource {
 public:
  /// The file `assets/<path>.glb` or `.gltf`. One that is missing, broken or has too many bones is none, and is logged
  /// once, in one line.
  static Ref<Model> Load(std::string_view path);
  /// From the bytes of such a file, as if it lay at `path`. Throws with what is wrong.
  static Ref<Model> Parse(std::string_view bytes, std::string_view path);

  Model(std::unique_ptr<Object> prototype, std::vector<Ref<AnimationClip>> clips);
  ~Model() override;

  /// The tree that is copied, at rest. Its root bears the file's name, and the file's own roots are its children.
  const Object& Prototype() const { return *prototype_; }
  Ref<Object> Instantiate(const Ref<Object>& parent = {}) const { return prototype_->Clone(parent); }

  /// For an animator on the root of a copy.
  const std::vector<Ref<AnimationClip>>& Clips() const { return clips_; }
  Ref<AnimationClip> FindClip(std::string_view name) const;

 private:
  std::unique_ptr<Object> prototype_;
  std::vector<Ref<AnimationClip>> clips_;
};

/// Stands in a template in place of the objects of a model that couldn't be loaded.
class MissingModel : public Component {
  COMPONENT(MissingModel)
};

}  // namespace engine

#pragma once

#include <vector>

#include "game/Engine.h"

namespace engine {
class Mesh;
}

namespace vexa {

class MeshProvider;

/// Brings a beard, which is made for the fullest cheeks, down to those of this face. It must hang on the rig, at rest.
/// `face` is the head's mesh with its blend shapes, and `weights` are theirs.
void FitBeardToFace(const MeshProvider& beard, const Object& head, const Mesh& face, const std::vector<float>& weights);

}  // namespace vexa

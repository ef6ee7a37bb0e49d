#pragma once

#include <vector>

#include "engine/core/Ref.h"

namespace engine {

class AnimationClip;
class GltfFile;
struct GltfTree;

/// The file's animations, with paths from the tree's root. One loops when its extras say `"loop": true`.
std::vector<Ref<AnimationClip>> ReadGltfClips(const GltfFile& file, const GltfTree& tree);

}  // namespace engine

#pragma once

#include <span>

#include "engine/draw/MeshData.h"

namespace engine {

/// The mesh's geometry with each blend shape at its weight, 0 to 100; shapes past the last weight have none.
Geometry Blended(const MeshData& mesh, std::span<const float> weights);

/// Writes into `posed` where the bones take `rest`. `bones` holds a matrix for every bone that `weights` names.
void Skin(const Geometry& rest, std::span<const BoneWeight> weights, std::span<const Mat4> bones, Geometry& posed);

}  // namespace engine

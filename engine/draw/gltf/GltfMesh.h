#pragma once

#include "engine/draw/MeshData.h"

namespace engine {

class GltfFile;

/// The file's mesh of this index, a sub-mesh for each primitive; bound to a skin unless `skin` is -1.
MeshData ReadGltfMesh(const GltfFile& file, int mesh, int skin);

}  // namespace engine

#pragma once

#include "engine/core/Ref.h"

namespace engine {

class GltfFile;
class Mesh;

/// The file's mesh of this index, a sub-mesh for each primitive; bound to a skin unless `skin` is -1.
Ref<Mesh> ReadGltfMesh(const GltfFile& file, int mesh, int skin);

}  // namespace engine

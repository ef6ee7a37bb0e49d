#pragma once

#include <optional>

#include "engine/draw/Bitmap.h"
#include "engine/ui/GraphicMesh.h"

namespace engine {

/// For a mesh whose sides don't fall along the target's rows and columns: a copy that reaches half a pixel further all
/// round, and whose `parameters` are each vertex's distances from the old outline, by which "turned.glsl" fades it.
/// None for an upright mesh, and for one with a material, which has its own use for the parameters.
std::optional<GraphicMesh> WithSoftEdges(const GraphicMesh& mesh, const Mat4& toClip, PixelSize target);

}  // namespace engine

/*
 * Registers the component with its renderer and the isSkinnedMeshRenderer flag.
 */
#include "game/skins/models/MeshRendererRefrence.h"

namespace vexa {

DESCRIBE_COMPONENT(MeshRendererRefrence, Component, renderer, isSkinnedMeshRenderer)

}  // namespace vexa

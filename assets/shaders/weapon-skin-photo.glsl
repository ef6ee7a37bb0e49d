#pragma no_mipmaps  // For a photo, the pictures of a skin have been reduced to its size.
#include "weapon-skin.glsl"

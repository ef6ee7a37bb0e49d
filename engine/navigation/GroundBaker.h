#pragma once

#include <span>
#include <string>

#include "engine/core/Math.h"

namespace engine {

/// Finds where a person can walk among triangles, and gives it as the bytes that a `NavMesh` is made from. Three
/// corners make a triangle, in metres, clockwise as its front is seen. Throws when nothing is walkable.
std::string BakeGround(std::span<const Vec3> corners);

}  // namespace engine

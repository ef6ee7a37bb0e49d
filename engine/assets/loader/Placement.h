#pragma once

#include <string_view>

#include "engine/core/Math.h"

namespace engine {

class Object;
class XmlFile;
struct XmlElement;

/// Gives an object what its element says of it (name, flag, layer, place), and takes those attributes off the element.
/// What isn't said stays as it is.
void ApplyPlacement(Object& object, XmlElement& element, XmlFile& file);

/// Moves an object to a layer, and with it those below that shared its old one.
void MoveToLayer(Object& object, int layer);

/// One number for all axes, "x y" with z 1, or "x y z".
Vec3 ParseScale(std::string_view text);
/// Degrees about z, or about "x y z".
Vec3 ParseRotation(std::string_view text);

}  // namespace engine

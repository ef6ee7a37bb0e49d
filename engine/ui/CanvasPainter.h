#pragma once

#include <span>

namespace engine {

class Canvas;
class RenderTexture;
class Scenery;
struct SlotDraw;

/// Draws a canvas's graphics into a target, and among them those of `slots` whose renderers stand in it. Unless
/// the scenery is drawn already, it is drawn on the way, after the graphics that lie behind it.
void PaintCanvas(const Canvas& canvas, RenderTexture& target, std::span<const SlotDraw> slots, Scenery& scenery);

}  // namespace engine

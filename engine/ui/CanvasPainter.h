#pragma once

#include <span>

namespace engine {

class Canvas;
class RenderTexture;
struct SlotDraw;

/// Draws a canvas's graphics into a target, and among them those of `slots` whose renderers stand in it.
void PaintCanvas(const Canvas& canvas, RenderTexture& target, std::span<const SlotDraw> slots);

}  // namespace engine

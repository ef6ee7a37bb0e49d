#pragma once

#include <vector>

#include "engine/draw/Camera.h"

namespace engine {

class Material;
class Renderer;

/// One slot of a renderer, about to be drawn.
struct SlotDraw {
  Renderer* renderer = nullptr;
  int slot = 0;
  Ref<Material> material;
  float distance = 0;
  /// The canvas among whose graphics it is drawn, if any.
  const Canvas* canvas = nullptr;

  /// A failure is logged and ends alone.
  void Draw(const View& view) const;
};

/// Draws what a camera sees: its renderers, and over them its canvases, with their transparent renderers among the
/// graphics. Without a camera it draws the canvases that have none, and what stands in them. `leavesDepth` keeps the
/// target's depth for whoever draws next.
void DrawCameraPass(const Camera* camera, RenderTexture& target, bool leavesDepth);

/// What is seen of a stage on a canvas, in the order in which it is drawn.
std::vector<SlotDraw> SlotsOn(const Stage3D& stage, const View& view);
/// Never `Automatic`.
Camera::Smoothing SmoothingOf(const Stage3D& stage);

}  // namespace engine

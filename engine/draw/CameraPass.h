#pragma once

#include "engine/core/Ref.h"

namespace engine {

class Camera;
class Canvas;
class Material;
class Renderer;
class RenderTexture;
class View;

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

/// Draws what a camera sees: what is opaque, then what is transparent and stands outside its canvases, then the
/// canvases. Without a camera it draws the canvases that have none, and what stands in them.
void DrawCameraPass(const Camera* camera, RenderTexture& target);

}  // namespace engine

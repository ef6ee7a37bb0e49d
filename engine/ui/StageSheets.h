#pragma once

#include <functional>
#include <vector>

#include "engine/draw/CameraPass.h"
#include "engine/draw/PixelBox.h"

namespace engine {

/// The textures into which a canvas's stages are drawn before the canvas itself. They have the target's size, and a
/// stage lies where it will on the target. Stages that don't touch share a sheet, since each sheet costs a wait for
/// the device.
class StageSheets {
 public:
  /// One stage, ready to be drawn.
  struct Scene {
    View view;
    /// Nothing is drawn outside it.
    PixelBox box;
    Color ground;
    Camera::Smoothing smoothing;
    std::vector<SlotDraw> slots;
    /// Also the slots that stand among them.
    std::function<void(RenderTexture& sheet)> drawGraphics;
  };

  StageSheets();
  StageSheets(const StageSheets&) = delete;
  ~StageSheets();

  /// Returns the sheet that will show it.
  RenderTexture& Add(Scene scene);
  void Draw();

 private:
  struct Sheet;

  std::vector<Sheet> sheets_;
};

}  // namespace engine

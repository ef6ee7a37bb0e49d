#pragma once

#include "engine/core/Event.h"
#include "engine/draw/Bitmap.h"

namespace engine {

class RenderTexture;

/// What the player sees. Its size follows the window; without one it is 1280 x 720 until it is set. An app that runs
/// by the wall clock draws it in every frame that looks different from the last (`FrameSum`), a stepped one only when
/// asked.
class Screen {
 public:
  static PixelSize Size();
  static int Width() { return Size().width; }
  static int Height() { return Size().height; }
  /// Throws for a side below 1.
  static void SetSize(PixelSize size);
  /// Raised after the canvases were fitted to the new size.
  static Event<>& OnResized();

  /// Brings layout and text up to date, lets all enabled cameras draw, and shows the result if there is a window.
  static void Draw();
  /// Draws, and returns what is on the screen.
  static Bitmap Picture();
  /// The same without drawing.
  static Bitmap Shown();

  /// What was on the screen may be gone: the next frame is drawn in any case.
  static void DrawAnew();
  /// The frame whose picture the player sees: an earlier one, if this one looks the same and so wasn't drawn.
  static std::int64_t ShownFrame();

 private:
  friend class Camera;
  friend class Canvas;

  struct State;

  /// Makes sure that the screen takes part in the app's frames.
  static void Start();
  static Ref<RenderTexture> Surface();
  static void DrawCameras();
};

}  // namespace engine

#pragma once

#include <string>

#include "engine/core/Math.h"

namespace engine {

/// The process's one surface and its OpenGL ES 3 context. Both are made when first needed and outlive every app, so
/// GL objects may be kept from one app to the next. Only the frame loop's thread may use them.
class Window {
 public:
  struct Size {
    int width = 0;
    int height = 0;
  };

  /// Opens a resizable window on the display. It must come before the first NeedContext(). Throws when there is no
  /// display.
  static void Open(const std::string& title, Size size);
  static bool IsOpen();

  /// Makes sure that a GL context is current: the window's, or else one that needs no display. The latter has no
  /// usable framebuffer 0, so without a window everything is drawn into framebuffer objects. Cheap to call again.
  static void NeedContext();

  /// The size of framebuffer 0 in pixels; 0 x 0 without a window.
  static Size PixelSize();

  /// Shows what was drawn into framebuffer 0. Does nothing without a window.
  static void Present();

  /// Lets the system send typed text, and show its keyboard if it has one on the screen. What is typed into lies in
  /// `box`, in pixels from the lower left corner, and is kept in sight. Does nothing without a window.
  static void StartTextInput(const Rect& box);
  static void StopTextInput();
};

}  // namespace engine

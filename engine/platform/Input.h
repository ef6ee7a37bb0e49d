#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

/// One thing the player did. Positions are pixels from the screen's lower left corner.
struct InputEvent {
  enum class Kind {
    FingerDown,
    FingerMove,  ///< also the mouse moving with no button held
    FingerUp,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
  };

  Kind kind = Kind::FingerMove;
  int finger = 0;        ///< the mouse with its left button is finger 0
  Vec2 position{0};      ///< of the finger, or of the mouse when the wheel turns
  bool touch = false;    ///< a real finger: once lifted it is nowhere, whereas the mouse goes on hovering
  Vec2 wheel{0};         ///< notches; y is positive away from the player, x to the right
  std::string key{};     ///< see Input for the names
  bool repeat = false;   ///< a KeyDown that comes again because the key is held
  bool shift = false;    ///< held with the key
  bool control = false;  ///< held with the key
  std::string text{};    ///< typed characters, UTF-8
};

/// A finger on the screen, for code that asks each frame. It is Began for exactly one frame and Ended for exactly one.
struct Finger {
  enum class Phase { Began, Moved, Stationary, Ended };

  int id = 0;
  Phase phase = Phase::Began;
  Vec2 position{0};
  Vec2 movement{0};  ///< since the frame before
};

/// Fingers, keys and typed text of the running app, as they stand in this frame.
///
/// Keys have lower-case names: "a", "1", "space", "return", "escape" (also a phone's back key), "backspace", "delete",
/// "tab", "left", "right", "up", "down", "home", "end", "left shift", "f1". Mouse buttons are keys too: "mouse 1" is
/// the right one, "mouse 2" the middle one, "mouse 3" back and "mouse 4" forward.
class Input {
 public:
  /// Queues an event for the next frame. The window, scripts and tests all come in by this door.
  static void Push(InputEvent event);

  /// All that happened since the frame before, in order: a down and an up within one frame are both here.
  static std::span<const InputEvent> Events();

  /// The fingers on the screen, oldest first. One that went down and up within a frame ends in the next.
  static std::span<const Finger> Fingers();
  /// How far finger 0 moved in this frame, held or hovering.
  static Vec2 PointerMovement();
  static Vec2 Wheel();

  /// The key went down in this frame; repeats don't count.
  static bool KeyDown(std::string_view key);
  /// The key went up in this frame.
  static bool KeyUp(std::string_view key);
  static bool IsKeyHeld(std::string_view key);

  /// The system's clipboard while a window is open, else the app's own.
  static std::string Clipboard();
  static void SetClipboard(const std::string& text);
};

}  // namespace engine

#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Small values by key that outlast the app. What a frame changes is written once the frame is done, beside the frame
/// loop; `Sync`, a pause and the app's end wait for it. Should the disk refuse, that is logged and the values hold for
/// this run. A key that is missing, or holds another kind, reads as the fallback.
class Preferences {
 public:
  static int Int(std::string_view key, int fallback = 0);
  static float Float(std::string_view key, float fallback = 0);
  static std::string Text(std::string_view key, std::string_view fallback = {});

  static void SetInt(std::string_view key, int value);
  static void SetFloat(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);

  static bool Has(std::string_view key);
  static void Delete(std::string_view key);
  static void DeleteAll();

  /// Writes what isn't on disk yet, and tells whether it and this run now agree. Until then a key that reads as
  /// missing may not be: a file that can't be read is left as it is, and never written over.
  static bool Sync();
};

}  // namespace engine

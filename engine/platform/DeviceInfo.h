#pragma once

#include <string>
#include <vector>

namespace engine {

/// What the app knows of the machine it runs on, and the few things it can ask of it.
class DeviceInfo {
 public:
  /// The one text by which servers know this platform.
  static std::string Platform();
  /// "Desktop" or "Handheld".
  static std::string DeviceType();
  static std::string Model();
  /// 0 when unknown.
  static int MemoryMegabytes();
  /// Lets a test play a smaller device.
  static void SetMemoryMegabytes(int megabytes);
  /// Made at random and kept in the data folder, so it tells nothing about the machine.
  static std::string UniqueId();
  /// The name of the local time zone outside summer time, such as "CET".
  static std::string TimeZoneName();
  /// Those that its owner reads, the best first, by codes such as "de" or "pt-BR". May be empty.
  static std::vector<std::string> PreferredLanguages();

  /// The name under which stores know the app: the setting "package-id".
  static std::string PackageId();

  /// 36 characters in lower case, from the system's secure source: fit to be a secret.
  static std::string NewGuid();

  /// A desktop can only count these.
  static void Vibrate();
  static int VibrationCount();

  /// While true the screen never goes to sleep; else the system's own time-out holds.
  static void SetKeptAwake(bool keptAwake);
  static bool IsKeptAwake();
};

}  // namespace engine

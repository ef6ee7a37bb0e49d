#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

/// A compiled shader. It belongs to the device and lives as long as the process.
class Program {
 public:
  /// Compiles `source` twice, with VERTEX and with FRAGMENT defined. Throws with the compiler's complaint.
  explicit Program(const std::string& source);
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  /// Frees what the driver's compiler keeps for the next source, which brings it back within milliseconds.
  static void ReleaseCompiler();

  void Use() const;

  /// -1 for a uniform that the program doesn't use.
  int Location(std::string_view name);

  /// These set a uniform of the program in use; one that it doesn't have is ignored.
  void Set(std::string_view name, int value);
  void Set(std::string_view name, float value);
  void Set(std::string_view name, Vec2 value);
  void Set(std::string_view name, Vec3 value);
  void Set(std::string_view name, Vec4 value);
  void Set(std::string_view name, const Mat4& value);

 private:
  unsigned id_ = 0;
  std::map<std::string, int, std::less<>> locations_;
};

}  // namespace engine

#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/draw/DeviceName.h"

namespace engine {

/// A compiled shader. It belongs to the device and lives as long as the process.
class Program {
 public:
  /// Compiles `source` twice, with VERTEX and with FRAGMENT defined. Throws with the compiler's complaint. The source
  /// must stay: it is compiled again when the GL context was lost.
  explicit Program(const std::string& source);
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  /// Frees what the driver's compiler keeps for the next source, which brings it back within milliseconds.
  static void ReleaseCompiler();

  void Use();

  /// Whether it uses the uniform `time`.
  bool ReadsTime() const { return readsTime_; }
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
  void Compile();

  const std::string& source_;
  DeviceName id_{DeviceName::Kind::Program};
  std::map<std::string, int, std::less<>> locations_;
  bool readsTime_ = false;
};

}  // namespace engine

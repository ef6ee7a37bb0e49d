#pragma once

#include <string>
#include <string_view>

namespace vexa {

class MD5Helper {
 public:
  /// 32 lower-case hexadecimal digits. It names cache files; it protects nothing.
  static std::string MD5Hash(std::string_view text);
};

}  // namespace vexa

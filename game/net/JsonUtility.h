#pragma once

#include <string_view>

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

/// The presence test for reading a reply field by field. Only a missing key and null are absent: false, 0, the empty
/// text and empty lists are present.
class JsonUtility {
 public:
  static bool NotNull(const Json& value) { return !engine::IsNull(value); }
  static bool NotNull(const SharedJson& value) { return value && NotNull(*value); }
  /// Whether `object` has this key. False, not a failure, when it is no object.
  static bool NotNull(const Json& object, std::string_view key) {
    return IsObject(object) && NotNull(Member(object, key));
  }

  static bool IsNull(const Json& value) { return !NotNull(value); }
  static bool IsNull(const SharedJson& value) { return !NotNull(value); }
  static bool IsNull(const Json& object, std::string_view key) { return !NotNull(object, key); }
};

}  // namespace vexa

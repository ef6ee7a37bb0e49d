#include "game/home/AppVersion.h"

#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

std::string FormatAppVersion(int version) {
  const std::string digits = FormatPadded(version, 8);
  const auto part = [&](int first, int count) { return ParseInteger(digits.substr(first, count)).value_or(0); };
  return Format("{0}.{1}.{2}", part(0, 2), part(2, 2), part(4, 4));
}

}  // namespace vexa

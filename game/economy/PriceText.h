#pragma once

#include <cstdint>
#include <string>

#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

/// "9,999,999", and from eight digits on whole millions.
inline std::string PriceText(std::int64_t cash) {
  return UtilityFunctions::CashToString(cash, false, std::to_string(cash).size() > 7);
}

}  // namespace vexa

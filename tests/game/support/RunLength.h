#pragma once

#include <cstdlib>

namespace vexa {

/// How many seeds or moves a sweep makes: few in `./test`, and for a long run what this variable says.
inline int RunLength(const char* variable, int usually) {
  const char* wanted = std::getenv(variable);
  return wanted ? std::atoi(wanted) : usually;
}

}  // namespace vexa

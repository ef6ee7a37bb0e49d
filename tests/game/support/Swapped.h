#pragma once

#include <nlohmann/json.hpp>

#include "game/Engine.h"

namespace vexa {

/// Exchanges two JSON values for as long as it lives, which is far cheaper than changing a copy of a document.
class Swapped {
 public:
  Swapped(Json& first, Json& second) : first_(first), second_(second) { first_.swap(second_); }
  ~Swapped() { first_.swap(second_); }
  Swapped(const Swapped&) = delete;

 private:
  Json& first_;
  Json& second_;
};

}  // namespace vexa

#pragma once

#include <string_view>
#include <utility>

#include "game/Engine.h"

namespace vexa {

/// One row of a table from the server's words to what they stand for.
template <class Meaning>
using KeyRow = std::pair<std::string_view, Meaning>;

/// What `key` stands for, compared exactly, or else `fallback`.
template <class Meaning, size_t rows>
constexpr Meaning MeaningOf(const KeyRow<Meaning> (&table)[rows], std::string_view key,
                            std::type_identity_t<Meaning> fallback) {
  for (const auto& row : table)
    if (row.first == key) return row.second;
  return fallback;
}

/// The first key that stands for `meaning`, or else `fallback`.
template <class Meaning, size_t rows>
constexpr std::string_view KeyOf(const KeyRow<Meaning> (&table)[rows], Meaning meaning, std::string_view fallback) {
  for (const auto& row : table)
    if (row.second == meaning) return row.first;
  return fallback;
}

}  // namespace vexa

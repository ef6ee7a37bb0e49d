#pragma once

#include "game/Engine.h"

namespace vexa {

/// The base of every wire record. A record mirrors one JSON object of the server: one field a key, named as the key,
/// listed with `DESCRIBE`, and `std::optional` where the server may leave it out. `Read<T>(json)` fills it.
///
/// It has no `==`: every record would inherit it, and all would be equal. Compare their `ToJsonText`.
struct DataTransferObject {};

/// A list of records that access objects may share. A null on the wire is a null in here.
template <class T>
using Records = std::vector<std::shared_ptr<T>>;

/// The nested record that an optional or a pointer holds, or an empty one.
template <class Holder>
const auto& OrEmpty(const Holder& holder) {
  static const std::remove_cvref_t<decltype(*holder)> empty{};
  return holder ? *holder : empty;
}

}  // namespace vexa

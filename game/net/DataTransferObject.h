#pragma once

#include "game/Engine.h"

namespace vexa {

/// The base of every wire record. A record mirrors one JSON object of the server: one field a key, named as the key,
/// listed with `DESCRIBE`, and `std::optional` where the server may leave it out. `Read<T>(json)` fills it.
struct DataTransferObject {
  bool operator==(const DataTransferObject&) const = default;
};

}  // namespace vexa

#pragma once

#include <functional>

#include "game/Engine.h"

namespace vexa {

/// Gets a record that was just read, as `Type::make` gave it.
using RecordUse = std::function<void(std::shared_ptr<void> record)>;

void ExpectSoundRecord(const Type& type, const RecordUse& use);

/// Puts a described record through every case that its list of fields gives, nested records included: whole (written
/// and read back equal), empty, null in each field, each wrong kind (refused with the field's path), unknown keys,
/// numbers at and beyond their limits. `use` gets every record that is read: wrap it there and ask for its derived
/// values, which must not fail.
template <class Record>
void ExpectSoundRecord(std::function<void(std::shared_ptr<Record>)> use = [](auto) {}) {
  ExpectSoundRecord(TypeOf<Record>(),
                    [&](std::shared_ptr<void> record) { use(std::static_pointer_cast<Record>(record)); });
}

}  // namespace vexa

#pragma once

#include <concepts>
#include <memory>
#include <utility>

#include "game/net/DataTransferObject.h"

namespace vexa {

/// The base of the classes that wrap a wire record with typed and derived values. It reads through its record and
/// never copies it: copies of an access object share one record, and a change to that shows through all of them.
template <std::derived_from<DataTransferObject> T>
class DataAccessObject {
 public:
  /// Wraps an empty record.
  DataAccessObject() : dto(std::make_shared<T>()) {}
  /// Wraps that very record, or an empty one when there is none.
  explicit DataAccessObject(std::shared_ptr<T> record) : dto(record ? std::move(record) : std::make_shared<T>()) {}
  /// Takes over a record that nobody else holds, such as one just read.
  explicit DataAccessObject(T&& record) : dto(std::make_shared<T>(std::move(record))) {}

  T& GetDataTransferObject() const { return *dto; }

 protected:
  /// A record nested in this one, for wrapping it in turn. It keeps the whole alive.
  template <class Nested>
  std::shared_ptr<Nested> ShareNested(Nested& nested) const {
    return {dto, &nested};
  }

  /// Never null.
  std::shared_ptr<T> dto;
};

}  // namespace vexa

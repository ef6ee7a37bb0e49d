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
  std::shared_ptr<T> ShareDataTransferObject() const { return dto; }

 protected:
  /// Never null.
  std::shared_ptr<T> dto;
};

/// One access object for each record, in order; nulls are left out.
template <class Access, class T>
std::vector<Access> WrapAll(const Records<T>& records) {
  std::vector<Access> wrapped;
  wrapped.reserve(records.size());
  for (const std::shared_ptr<T>& record : records)
    if (record) wrapped.emplace_back(record);
  return wrapped;
}

template <class Access, class T>
std::optional<Access> WrapIfPresent(const std::shared_ptr<T>& record) {
  return record ? std::optional<Access>(std::in_place, record) : std::nullopt;
}

}  // namespace vexa

#pragma once

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/net/DataTransferObject.h"

// For the few things that an access object can't do without. Each throws a `JsonError` that names the field.

namespace vexa {

/// The optional or pointer itself, unless it is empty.
template <class Holder>
Holder& Required(Holder& holder, std::string_view field) {
  if (!holder) throw JsonError(std::string(field), "missing");
  return holder;
}

template <class T>
const T& RequiredAt(const std::vector<T>& list, size_t index, std::string_view field) {
  if (index >= list.size()) throw JsonError(Format("{0}[{1}]", field, index), "missing");
  return list[index];
}

/// What `make()` gives. A `JsonError` from inside it comes out as one of `field`.
template <class Make>
auto Within(std::string_view field, Make make) {
  try {
    return make();
  } catch (const JsonError& error) {
    ThrowWithin(std::string(field), error);
  }
}

/// What `make(element, index)` gives for each element of a list that must be there. Nulls keep their places.
template <class T, class Make>
auto MakeEach(const std::optional<std::vector<T>>& list, std::string_view field, Make make) {
  std::vector<std::invoke_result_t<Make, const T&, int>> made;
  made.reserve(Required(list, field)->size());
  try {
    for (const T& element : *list) made.push_back(make(element, static_cast<int>(made.size())));
  } catch (const JsonError& error) {
    ThrowWithin(Format("{0}[{1}]", field, made.size()), error);
  }
  return made;
}

}  // namespace vexa

#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

// The kinds of values that the save's writer and reader tell apart.

namespace server {

template <typename T>
concept SavedStruct = requires(const T* type) { SavedFields(type); };

template <typename T>
concept SavedByKey = std::is_pointer_v<T> && requires(T entry) { SavedKey(entry); };

template <typename T>
concept SavedText = std::is_convertible_v<T, std::string_view>;

/// An optional or a shared pointer.
template <typename T>
concept SavedMaybe = !std::is_pointer_v<T> && requires(T maybe) { *maybe, maybe.reset(); };

template <typename T>
concept SavedPair = requires(T pair) { pair.first, pair.second; };

template <typename T>
concept SavedList = requires(T list) { list.begin(), list.end(); };

template <typename T>
constexpr bool kHasNoSavedLine = sizeof(T) == 0;

}  // namespace server

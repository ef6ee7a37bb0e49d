#pragma once

#include <charconv>
#include <cmath>
#include <functional>
#include <stdexcept>
#include <string>

#include "server/save/SavedKinds.h"

namespace server {

struct LineUps;

/// Writes saved values as JSON text. It runs before every reply, so it builds no tree.
class SaveWriter {
 public:
  /// Keeps line-ups elsewhere, and answers the JSON that stands in their place.
  using LineUpsKeeper = std::function<std::string(const LineUps&)>;

  static std::string TextOf(const auto& value, LineUpsKeeper keepLineUps = {}) {
    SaveWriter writer(std::move(keepLineUps));
    writer.Write(value);
    return std::move(writer.text_);
  }

 private:
  explicit SaveWriter(LineUpsKeeper keepLineUps) : keepLineUps_(std::move(keepLineUps)) {}

  template <typename T>
  void Write(const T& value) {
    if constexpr (std::is_same_v<T, LineUps>)
      text_ += keepLineUps_(value);
    else if constexpr (std::is_same_v<T, bool>)
      text_ += value ? "true" : "false";
    else if constexpr (std::is_arithmetic_v<T>)
      WriteNumber(value);
    else if constexpr (std::is_enum_v<T>)
      WriteNumber(static_cast<int>(value));
    else if constexpr (SavedText<T>)
      WriteText(value);
    else if constexpr (SavedStruct<T>)
      WriteStruct(value);
    else if constexpr (SavedByKey<T>)
      value ? Write(value->*SavedKey(value)) : WriteNull();
    else if constexpr (SavedMaybe<T>)
      value ? Write(*value) : WriteNull();
    else if constexpr (SavedPair<T>)
      WritePair(value);
    else if constexpr (SavedList<T>)
      WriteList(value);
    else
      static_assert(kHasNoSavedLine<T>, "this type needs a SAVED or SAVED_BY line: see docs/server.md");
  }

  void WriteNull() { text_ += "null"; }
  void WriteText(std::string_view text);

  void WriteNumber(auto number) {
    if (!std::isfinite(number)) throw std::runtime_error("a number that isn't finite can't be saved");
    char digits[32];
    text_.append(digits, std::to_chars(digits, std::end(digits), number).ptr - digits);
  }

  void WriteStruct(const auto& value) {
    char before = '{';
    const auto visitFields = SavedFields(&value);
    visitFields(value, [&](std::string_view name, const auto& field) {
      text_ += std::exchange(before, ',');
      text_ += '"';
      text_.append(name).append("\":");
      Write(field);
    });
    text_ += '}';
  }

  void WritePair(const auto& pair) {
    text_ += '[';
    Write(pair.first);
    text_ += ',';
    Write(pair.second);
    text_ += ']';
  }

  void WriteList(const auto& list) {
    text_ += '[';
    for (bool isFirst = true; const auto& entry : list) {
      if (!std::exchange(isFirst, false)) text_ += ',';
      Write(entry);
    }
    text_ += ']';
  }

  LineUpsKeeper keepLineUps_;
  std::string text_;
};

}  // namespace server

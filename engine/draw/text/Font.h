#pragma once

#include <string_view>

#include "engine/core/Ref.h"

namespace engine {

class Typeface;

/// A typeface as labels hold it and templates name it.
class Font : public Resource {
 public:
  /// "regular", "medium", "bold", "condensed" or "condensed-bold"; none for any other name.
  static Ref<Font> Load(std::string_view name);

  explicit Font(const Typeface& typeface) : typeface_(typeface) {}

  const Typeface& GetTypeface() const { return typeface_; }

 private:
  const Typeface& typeface_;
};

}  // namespace engine

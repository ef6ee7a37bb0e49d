#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"

namespace engine {

class Sprite;

/// The sprites of one folder under assets/, by name.
class SpriteAtlas : public Resource {
 public:
  /// None when the folder holds no picture.
  static Ref<SpriteAtlas> Load(std::string_view folder);

  SpriteAtlas(std::string folder, std::vector<std::string> names);

  /// Sorted.
  const std::vector<std::string>& Names() const { return names_; }
  /// The sprite with exactly this name, or none. The name may come from outside: only those of Names() are loaded.
  Ref<Sprite> GetSprite(std::string_view name) const;

 private:
  std::string folder_;
  std::vector<std::string> names_;
};

}  // namespace engine

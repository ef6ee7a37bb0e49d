#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/draw/Sprite.h"
#include "game/identity/logo/LogoSettings.h"

namespace engine {
class Font;
}

namespace vexa {

ENUM(LogoLayer, Illustrations, Shapes, Patterns, Colours);

/// The lists that a logo record's indices point into. Entry 0 is "none" in all but the fonts and the colours.
class LogoAssetManagement {
 public:
  using Names = std::vector<std::string>;

  /// Loads the lists and raises `AssetsReady`. Throws when one is missing.
  void Initialize(const LogoSettings& settings);

  const Names& Fonts() const { return _fonts; }
  const Names& Illustrations() const { return _illustrations; }
  const Names& Shapes() const { return _shapes; }
  const Names& Patterns() const { return _patterns; }
  const Names& Colours() const { return _colours; }
  int AssetCount(LogoLayer kind) const { return static_cast<int>(ListOf(kind).size()); }
  int FontsCount() const { return static_cast<int>(_fonts.size()); }

  /// Throws outside the list; none for an entry without a picture.
  Ref<Sprite> GetSprite(LogoLayer kind, int index) const;
  Ref<Sprite> GetSpriteOnly(int index) const { return GetSprite(LogoLayer::Illustrations, index); }
  /// The field inside a shape's border.
  Ref<Sprite> GetMask(std::string_view spriteName) const;
  /// The one logo font, whatever the index.
  Ref<Font> GetFont(int index) const;

  Event<> AssetsReady;

 private:
  const Names& ListOf(LogoLayer kind) const;
  const std::string& FolderOf(LogoLayer kind) const;
  std::string PathOf(const std::string& folder) const { return _settings.ResourcesFolder() + "/" + folder; }

  LogoSettings _settings;
  Names _fonts, _illustrations, _shapes, _patterns, _colours;
};

}  // namespace vexa

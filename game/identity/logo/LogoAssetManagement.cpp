#include "game/identity/logo/LogoAssetManagement.h"

#include "engine/core/Text.h"
#include "engine/draw/text/Font.h"
#include "game/identity/NameList.h"

namespace vexa {

void LogoAssetManagement::Initialize(const LogoSettings& settings) {
  _settings = settings;
  _fonts = LoadNameList(PathOf(settings.FontsFolder()));
  _illustrations = LoadNameList(PathOf(settings.IllustrationsFolder()));
  _shapes = LoadNameList(PathOf(settings.ShapesFolder()));
  _patterns = LoadNameList(PathOf(settings.PatternsFolder()));
  _colours = LoadNameList(PathOf(settings.ColoursFolder()));
  AssetsReady.Raise();
}

Ref<Sprite> LogoAssetManagement::GetSprite(LogoLayer kind, int index) const {
  return Sprite::Load(PathOf(FolderOf(kind)) + "/" + ListOf(kind).at(index));
}

Ref<Sprite> LogoAssetManagement::GetMask(std::string_view spriteName) const {
  return Sprite::Load(PathOf(_settings.MasksFolder()) + "/" + ReplaceAll(spriteName, "shape", "mask"));
}

Ref<Font> LogoAssetManagement::GetFont(int) const { return Font::Load(_fonts.at(0)); }

const LogoAssetManagement::Names& LogoAssetManagement::ListOf(LogoLayer kind) const {
  switch (kind) {
    case LogoLayer::Illustrations: return _illustrations;
    case LogoLayer::Shapes: return _shapes;
    case LogoLayer::Patterns: return _patterns;
    case LogoLayer::Colours: break;
  }
  return _colours;
}

const std::string& LogoAssetManagement::FolderOf(LogoLayer kind) const {
  switch (kind) {
    case LogoLayer::Illustrations: return _settings.IllustrationsFolder();
    case LogoLayer::Shapes: return _settings.ShapesFolder();
    case LogoLayer::Patterns: return _settings.PatternsFolder();
    case LogoLayer::Colours: break;
  }
  return _settings.ColoursFolder();
}

}  // namespace vexa

#include "game/ui/framework/backgrounds/BackgroundPicture.h"

#include <algorithm>

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(BackgroundPicture, Component, picture)

namespace {

/// These are patterns that bear stretching and never drift; all others keep their shape.
constexpr std::string_view kStillPictures[] = {"dark_blue", "skins_background", "standard_two_colored",
                                               "background_clear"};
constexpr float kStillHeight = 720;

float HeightOf(const Sprite& sprite, float width) {
  if (std::ranges::count(kStillPictures, sprite.Name())) return kStillHeight;
  return width / sprite.Size().x * sprite.Size().y;
}

}  // namespace

void BackgroundPicture::Show(Ref<Sprite> sprite) {
  picture->SetEnabled(true);
  picture->SetSprite(std::move(sprite));
  Fit();
}

void BackgroundPicture::Fit() {
  if (!picture || !picture->GetSprite()) return;
  const Vec2 area = GetObject().Size();
  picture->GetObject().SetHeight(std::max(HeightOf(*picture->GetSprite(), area.x), area.y));
}

}  // namespace vexa

/*
 * Fits a logo's name into the picture of its own camera. A new text or font ends in `FitName`,
 * which measures the laid-out glyphs, scales and centres the label, and gives the plate behind it
 * a matching size. The camera's target is made in `Wake`, so there is no picture to hand out
 * before that.
 */
#include "game/identity/logo/LogoTextSetup.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/text/TextLayout.h"

namespace vexa {
namespace {

/// From the lowest to the highest point of the lines and of the marks that stick out of them, as many letters' do.
std::pair<float, float> VerticalReach(const TextLayout& layout) {
  // Needs a layout with at least one line.
  std::pair reach(layout.lines.back().bottom, layout.lines.front().top);
  for (const TextLayout::Glyph& glyph : layout.glyphs) {
    const float size = layout.characters[glyph.character].size;
    reach.first = std::min(reach.first, glyph.origin.y + glyph.shape.bottom * size);
    reach.second = std::max(reach.second, glyph.origin.y + glyph.shape.top * size);
  }
  return reach;
}

}  // namespace

DESCRIBE_COMPONENT(LogoTextSetup, Component, _text, RT_Cam, plate, plateMargin, imageSize, room, narrowest)

void LogoTextSetup::Wake() {
  RT_Cam->SetTarget(Make<RenderTexture>(static_cast<int>(imageSize.x), static_cast<int>(imageSize.y)));
}

Ref<Texture> LogoTextSetup::TextImage() const { return RT_Cam->Target(); }

void LogoTextSetup::SetText(Ref<Font> font, const std::string& txt, int index) {
  _text->SetFont(std::move(font));
  fontIndex = index;
  SetTextOnly(txt);
}

void LogoTextSetup::SetTextOnly(const std::string& txt) {
  _text->SetPlainText(txt);
  plate->SetActive(!Trim(txt).empty());
  FitName();
}

void LogoTextSetup::FitName() {
  const auto [bottom, top] = VerticalReach(_text->GetLayout());
  // At least 1 each way, so that an empty name doesn't lead to a division by zero.
  const Vec2 natural = glm::max(Vec2(_text->RenderedSize().x, top - bottom), Vec2(1));
  const Vec2 toFit = glm::min(room / natural, Vec2(1));
  // With `narrowest` 0.5 and enough room in height, a name that fits at 0.8 of its width keeps
  // height 1. One that fits at 0.4 gets height 0.4 / 0.5 = 0.8, and so is never squeezed below
  // half its height's scale.
  const float height = std::min(toFit.y, toFit.x / narrowest);
  const Vec2 scale(std::min(toFit.x, height), height);
  _text->GetObject().SetLocalScale(Vec3(scale, 1));
  // Moves the middle of the reach to the anchor: from -10 to 30 the middle is 10, which at a
  // height of 0.5 gives an offset of -5.
  _text->GetObject().SetAnchoredPosition({0, -(bottom + top) / 2 * scale.y});
  plate->SetSize(natural * scale + plateMargin);
}

}  // namespace vexa

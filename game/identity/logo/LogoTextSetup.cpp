#include "game/identity/logo/LogoTextSetup.h"

#include "engine/core/Text.h"
#include "engine/draw/RenderTexture.h"

namespace vexa {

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
  const Vec2 natural = glm::max(_text->RenderedSize(), Vec2(1));
  const Vec2 toFit = glm::min(room / natural, Vec2(1));
  const float height = std::min(toFit.y, toFit.x / narrowest);
  const Vec2 scale(std::min(toFit.x, height), height);
  _text->GetObject().SetLocalScale(Vec3(scale, 1));
  plate->SetSize(natural * scale + plateMargin);
}

}  // namespace vexa

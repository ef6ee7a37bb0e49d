#include "game/identity/LogoShootRequester.h"

#include "engine/draw/RenderTexture.h"
#include "game/character/PhotoShootRequester.h"
#include "game/identity/LogoShoot.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoShootRequester, Component, rawImage, fadeIn)

constexpr float kFadeSeconds = 1;

void LogoShootRequester::Init(std::string logoAsJsonString, const TeamBase& teamData, bool fadeIn) {
  this->fadeIn = fadeIn;
  rawImage = Get<RawImage>();
  SetTexture(std::move(logoAsJsonString), teamData);
}

void LogoShootRequester::SetTexture(std::string logoAsJsonString, const TeamBase& teamData) {
  Blank();
  if (!PageManager::IsInstantiated()) return;
  PageManager::Instance()->logoShoot->RequestTextureLogo(std::move(logoAsJsonString), teamData, this);
}

void LogoShootRequester::SetTexture(Ref<Texture> picture) {
  texture = std::move(picture);
  if (texture) Show(texture, fadeIn);
}

Ref<RenderTexture> LogoShootRequester::GetRenderTexture() const { return _renderTexture; }

void LogoShootRequester::SetRenderTexture(Ref<RenderTexture> renderTexture) {
  _renderTexture = std::move(renderTexture);
  if (!_renderTexture) return;
  Show(_renderTexture, true);
  for (const Ref<PhotoShootRequester>& subscriber : subscribedRequesters)
    if (subscriber) subscriber->SetRenderTexture(_renderTexture);
}

void LogoShootRequester::ReleaseRenderTexture() {
  if (!_renderTexture) return;
  _renderTexture = nullptr;
  Tween::CancelAll(GetObject());
  if (rawImage) rawImage->SetTexture(nullptr);
  Blank();
  subscribedRequesters.clear();
}

void LogoShootRequester::AddRenderTextureSubscriber(Ref<PhotoShootRequester> subscriber) {
  subscribedRequesters.push_back(std::move(subscriber));
}

void LogoShootRequester::SetCustomRenderSize(Vec2 size) {
  _customRenderSize = size;
  useCustomRenderSize = true;
}

void LogoShootRequester::Blank() {
  Tween::Cancel(fade);
  if (rawImage) rawImage->SetColor(ColorUtility::Instance().GetColor("FullTransparentWhite"));
}

void LogoShootRequester::Show(Ref<Texture> picture, bool fades) {
  if (!rawImage) return;
  Blank();
  rawImage->SetTexture(std::move(picture));
  if (!fades) return rawImage->SetColor(Color::White());
  const auto setAlpha = [this](float alpha) {
    if (rawImage) rawImage->SetColor(Color::White().WithAlpha(alpha));
  };
  fade = Tween::Value(this, 0.f, 1.f, kFadeSeconds, {this, setAlpha});
}

}  // namespace vexa

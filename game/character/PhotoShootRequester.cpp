#include "game/character/PhotoShootRequester.h"

#include "engine/draw/Texture.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RawImage.h"
#include "game/character/PhotoShoot.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PhotoShootRequester, Component, spinner, FadeInTexture)

namespace {

constexpr Color kInvisible{1, 1, 1, 0};
constexpr float kHeadTurn = -25;
constexpr float kSpinnerAlpha = 0.3f;

/// None where a control is shown without the game around it.
Ref<PhotoShoot> Studio() {
  if (!PageManager::IsInstantiated()) return nullptr;
  return PageManager::Instance()->photoShoot;
}

}  // namespace

void PhotoShootRequester::Init(const Skin& skin) {
  BeginWaiting();
  if (Studio()) Studio()->RequestTextureWeaponSkin(skin, this);
}

void PhotoShootRequester::Init(const CharacterAppearanceSettings& characterSetting) {
  BeginWaiting();
  if (Studio()) Studio()->RequestPlayerModelHeadAndShoulders(this, kHeadTurn, characterSetting);
}

void PhotoShootRequester::CancelPhotoShoot() {
  isWaiting = false;
  if (Studio()) Studio()->CancelPhotoShoot(this);
}

void PhotoShootRequester::SetTexture(Ref<Texture> picture) {
  texture = std::move(picture);
  if (!texture || !rawImage()) return;
  if (isWaiting) CancelPhotoShoot();
  _renderTexture = nullptr;
  Show(texture);
}

void PhotoShootRequester::SetRenderTexture(Ref<Texture> picture) {
  if (picture && isWaiting) CancelPhotoShoot();
  _renderTexture = std::move(picture);
  if (!_renderTexture) return;
  texture = nullptr;
  Show(_renderTexture);
  for (const Ref<PhotoShootRequester>& subscriber : subscribedRequesters)
    if (subscriber) subscriber->SetRenderTexture(_renderTexture);
}

void PhotoShootRequester::ReleaseRenderTexture() {
  _renderTexture = nullptr;
  Tween::CancelAll(GetObject());
  Blank();
  rawImage()->SetTexture(nullptr);
  subscribedRequesters.clear();
}

void PhotoShootRequester::AddRenderTextureSubscriber(Ref<PhotoShootRequester> subscriber) {
  subscribedRequesters.push_back(std::move(subscriber));
}

void PhotoShootRequester::FadeInTexture() { FadeIn(0.33f, 0.2f); }

Ref<RawImage> PhotoShootRequester::rawImage() const { return Get<RawImage>(); }

void PhotoShootRequester::BeginWaiting() {
  Blank();
  isWaiting = true;
}

void PhotoShootRequester::Blank() {
  Tween::Cancel(tweenIDs);
  rawImage()->SetColor(kInvisible);
}

void PhotoShootRequester::Show(Ref<Texture> picture) {
  isMakeshift = false;
  rawImage()->SetTexture(std::move(picture));
  FadeIn(1, 0.5f);
}

void PhotoShootRequester::FadeIn(float imageSeconds, float spinnerSeconds) {
  Blank();
  tweenIDs.push_back(Tween::Value(this, 0.f, 1.f, imageSeconds,
                                  [image = rawImage()](float alpha) { image->SetColor({1, 1, 1, alpha}); }));
  if (!spinner) return;
  tweenIDs.push_back(Tween::Value(this, kSpinnerAlpha, 0.f, spinnerSeconds,
                                  {spinner.Get(), [this](float alpha) { spinner->SetAlpha(alpha); }}));
}

}  // namespace vexa

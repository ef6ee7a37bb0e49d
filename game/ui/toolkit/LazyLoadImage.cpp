/*
 * Switches between a tinted, empty picture under an overlay and the finished picture without one.
 * Both directions go through FadeOverlay, which keeps the one running fade in `fade`.
 */
#include "game/ui/toolkit/LazyLoadImage.h"

#include "engine/draw/Texture.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(LazyLoadImage, Component, ImageCanvas, LoadingCanvas, StartLoading)

void LazyLoadImage::StartLoading() {
  ImageCanvas->SetTexture({});
  ImageCanvas->SetColor(ColorUtility::Instance().GetColor("LighterGrey", 0.25f));
  FadeOverlay(1);
}

void LazyLoadImage::StopLoading(Ref<Texture> texture) {
  ImageCanvas->SetTexture(std::move(texture));
  StopLoading();
}

void LazyLoadImage::StopLoading() {
  ImageCanvas->SetColor(ColorUtility::Instance().GetColor("FullWhite"));
  FadeOverlay(0);
}

void LazyLoadImage::FadeOverlay(float alpha) {
  // When the picture comes quickly, the fade in may still run and would pull against the fade out.
  Tween::Cancel(fade);
  fade = Tween::Alpha(LoadingCanvas, alpha, 1);
}

}  // namespace vexa

#include "game/tutorial/help/OnPageHelp_Slide.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/net/content/GeneralImageCacheManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Slide, Component, titleTxt, fadeCanvas, textHolder, imageHolder, contentTxt, image,
                   spinner, staff)

void OnPageHelp_Slide::Init(const HelpSlideDoc& doc) {
  titleTxt->SetText(LocalizeHelper::Get("Help/" + doc.header));
  contentTxt->SetText(LocalizeHelper::Get("Help/" + doc.body));
  imageHolder->SetActive(false);
  FadeIn();
  if (doc.image.empty()) return ShowTextAlone();
  GeneralImageCacheManager::Instance().GetImage(doc.image, {this, &OnPageHelp_Slide::ShowImage},
                                                {this, &OnPageHelp_Slide::ShowTextAlone});
}

void OnPageHelp_Slide::ShowImage(const Ref<Texture>& picture) {
  hasImage = true;
  image->SetTexture(picture);
  image->SetAlpha(0);
  Tween::Tint(image, Color::White(), 1);
  Tween::Alpha(spinner, 0, 1).Then({this, [this] { spinner->SetActive(false); }});
  imageHolder->SetActive(true);
}

void OnPageHelp_Slide::ShowTextAlone() {
  spinner->SetActive(false);
  textHolder->SetAnchoredPosition({0, textHolder->AnchoredPosition().y});
  staff->SetActive(true);
}

void OnPageHelp_Slide::FadeIn() {
  fadeCanvas->SetAlpha(0);
  Tween::Alpha(fadeCanvas, 1, 0.6f).With(Ease::InCubic);
}

void OnPageHelp_Slide::SetShown(bool shown) {
  if (textHolder) textHolder->SetActive(shown);
  if (hasImage) imageHolder->SetActive(shown);
}

}  // namespace vexa

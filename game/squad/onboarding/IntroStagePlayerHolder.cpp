/*
 * Fills one plate and brings it in. Init sets the texts and activates the object, ModifyIcon adds
 * the role's picture, and FadeIn starts a task that waits before it fires the animator's trigger.
 */
#include "game/squad/onboarding/IntroStagePlayerHolder.h"

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(IntroStagePlayerHolder, Component, animator, nameTxt, roleTxt, roleImage, roleImageShadow)

void IntroStagePlayerHolder::Init(std::string name, std::string role) {
  nameTxt->SetPlainText(std::move(name));
  roleTxt->SetText(std::move(role));
  SetActive(true);
}

void IntroStagePlayerHolder::ModifyIcon(const Ref<Sprite>& roleSprite) {
  // If either image is missing neither is changed, so picture and shadow can't show different
  // roles.
  if (!roleImage || !roleImageShadow) return Log::Error("No role image reference assigned");
  roleImage->SetSprite(roleSprite);
  roleImageShadow->SetSprite(roleSprite);
}

Task IntroStagePlayerHolder::FadeInAfter(float delay) {
  co_await Seconds(delay);
  animator->SetTrigger("fadeIn");
}

}  // namespace vexa

/*
 * Activate and Deactivate only choose a direction; Update then moves the alpha frame by frame
 * until EndFade settles it.
 */
#include "game/ui/effects/FadeContent.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(FadeContent, Component, FadeSpeed, FadeIn, FadeOut, Group, Activate, Deactivate)

void FadeContent::Activate() { Begin(true, FadeIn); }

void FadeContent::Deactivate() { Begin(false, FadeOut); }

void FadeContent::Update() {
  if (!isFading) return;
  const float goal = isActive ? 1 : 0;
  // At 1.5 a second, a full fade takes two thirds of a second; a reversal midway starts from the
  // present alpha.
  Group->SetAlpha(MoveTowards(Group->Alpha(), goal, Clock::DeltaTime() * FadeSpeed));
  if (Group->Alpha() == goal) EndFade();
}

void FadeContent::Begin(bool active, bool gradually) {
  isActive = active;
  isFading = true;
  if (!gradually) EndFade();
}

void FadeContent::EndFade() {
  isFading = false;
  Group->SetAlpha(isActive ? 1 : 0);
  if (!isActive) SetActive(false);
}

}  // namespace vexa

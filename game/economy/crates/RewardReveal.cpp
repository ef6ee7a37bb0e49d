#include "game/economy/crates/RewardReveal.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "game/economy/RarityScale.h"
#include "game/ui/effects/motion/AnimatorEventListener.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardReveal, RewardModalListElementV2, flatHolder, modelHolder, modelAnimator, revealParticles,
                   halo, paints)

/// By rarity. The states of assets/Reward/Reveal/States.xml are as long.
constexpr float kSecondsToBurst[] = {0.5f, 1, 1.2500001f, 1.7500001f, 2.25f};

void RewardReveal::Prepare(int itemRarity) {
  rarity = RarityScale::Nearest(itemRarity);
  flatHolder->SetActive(false);
  modelHolder->SetActive(true);
  modelHolder->SetLocalScale(0);
  modelAnimator->Get<AnimatorEventListener>()->Init({this, &RewardReveal::ShowAnimationEnd});
  halo->SetColor(RarityScale::ColorOf(rarity));
}

void RewardReveal::ShowModel() {
  modelHolder->SetLocalScale(1);
  modelAnimator->SetInteger("Rarity", rarity);
  modelAnimator->SetBool("Paints", paints);
}

float RewardReveal::SecondsToBurst() const { return RarityScale::EntryOf(kSecondsToBurst, rarity); }

Task RewardReveal::Reveal(float delay) {
  co_await Seconds(delay);
  ShowModel();
  modelAnimator->SetTrigger("Show");
  co_await Seconds(SecondsToBurst());
  ShowRevealParticle();
  ShowTransition();
}

void RewardReveal::ShowRevealParticle() { RarityScale::EntryOf(revealParticles, rarity)->SetActive(true); }

void RewardReveal::ShowAnimationEnd() {
  modelHolder->SetActive(false);
  flatHolder->SetActive(true);
  showAnimationFinished = true;
}

void RewardReveal::Fall(float delay) {
  Tween::Call(this, delay, [this] { RarityScale::EntryOf(revealParticles, rarity)->SetActive(false); });
  Drop(flatHolder, delay);
}

}  // namespace vexa

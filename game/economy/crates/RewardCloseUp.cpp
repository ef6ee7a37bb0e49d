#include "game/economy/crates/RewardCloseUp.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardCloseUp, Component, backdrop, wash)

namespace {

/// How much of the width the rewards take in the end, and how large they get at most, next to their size in a full row.
constexpr float kShareOfWidth = 0.6f, kLargest = 1.75f;
constexpr float kHitScale = 1.07f, kHitSeconds = 0.4f, kFlashSeconds = 0.5f;
constexpr float kLookSeconds = 0.6f, kPullBackSeconds = 0.45f;
constexpr Color kLightsDown{0.4f, 0.4f, 0.5f};
constexpr float kOthersAlpha = 0.3f;

}  // namespace

void RewardCloseUp::CloseIn(const Ref<Object>& first, const Ref<Object>& last, float delay, float secondsToBurst,
                            Color light) {
  Object& row = GetObject();
  const Vec3 left = row.PointToLocal(first->Position()), right = row.PointToLocal(last->Position());
  const float size = last->Width() * last->Parent()->LocalScale().x;
  scale = std::clamp(row.Width() * kShareOfWidth / (right.x - left.x + size), 1.f, kLargest * last->Width() / size);
  const Vec3 center = (left + right) / 2.f;
  subject = first;

  Tween::MoveLocal(this, {-center.x * scale, center.y * (1 - scale), 0}, secondsToBurst)
      .With(Ease::InOutSine)
      .After(delay);
  Tween::Scale(this, Vec3(scale), secondsToBurst).With(Ease::InOutSine).After(delay);
  Tween::Tint(Ref<Image>(backdrop), kLightsDown, secondsToBurst).After(delay);
  FadeOthers(kOthersAlpha, secondsToBurst, delay);
  Tween::Call(this, delay + secondsToBurst, [this, light] { Burst(light); });
}

void RewardCloseUp::FadeOthers(float alpha, float seconds, float delay) {
  if (!subject) return;
  for (const Ref<Object>& reward : subject->Parent()->Children()) {
    if (reward == subject) return;
    Tween::Alpha(reward->Get<CanvasGroup>(), alpha, seconds).After(delay);
  }
}

void RewardCloseUp::Burst(Color light) {
  Tween::Scale(this, Vec3(scale * kHitScale), kHitSeconds).With(Ease::Punch);
  Tween::Tint(Ref<Image>(backdrop), Color::White(), kHitSeconds);
  wash->SetActive(true);
  wash->SetColor(light);
  Tween::Tint(Ref<Image>(wash), light.WithAlpha(0), kFlashSeconds).Then({this, [this] { wash->SetActive(false); }});
}

void RewardCloseUp::PullBack() {
  Tween::MoveLocal(this, Vec3(0), kPullBackSeconds).With(Ease::InOutSine).After(kLookSeconds);
  Tween::Scale(this, Vec3(1), kPullBackSeconds).With(Ease::InOutSine).After(kLookSeconds);
  FadeOthers(1, kPullBackSeconds, kLookSeconds);
}

void RewardCloseUp::Reset() {
  for (const Ref<Object>& moved : {Ref(&GetObject()), Ref(&backdrop->GetObject()), Ref(&wash->GetObject())})
    Tween::CancelAll(*moved);
  wash->SetActive(false);
  GetObject().SetLocalPosition(Vec3(0));
  GetObject().SetLocalScale(1);
  backdrop->SetColor(Color::White());
}

}  // namespace vexa

#include "game/viewer/hud/IntermissionTransition.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(IntermissionTransition, Component, HighlightOverlays, Team01Logo, Team02Logo, RightLogo, Map,
                   Overlay, CTWind, TWind, Team01Score, Team02Score, LeftAliveAmountLabel, CTTextColor, TTextColor,
                   animator, skipHighlightBtn, skipHighlightBtnCanvas)

namespace {

using enum IntermissionTransition::SkipHighlighButtonBehaviour;

constexpr float kButtonFadeSeconds = 0.3f;
const Vec3 kLeftBanner(-180, -120, 0), kRightBanner(180, -120, 0);

void ShowPicture(Image& image, const Ref<Sprite>& sprite) {
  image.SetSprite(sprite);
  image.SetEnabled(bool(sprite));
}

}  // namespace

void IntermissionTransition::Wake() {
  skipHighlightBtn->Setup("Game/Skip Highlight", MainButtonColorPreset::BLUE_ALTERNATIVE,
                          {this, &IntermissionTransition::SkipHighlightButtonClick});
  skipHighlightBtn->active = true;
  skipHighlightBtn->SetActive(false);
}

void IntermissionTransition::Init(Ref<Texture> team01Logo, bool isCT, Ref<Texture> team02Logo, MapType map,
                                  SkipCallback callback) {
  SkipHighlightClipCallback = std::move(callback);
  IsCT = isCT;
  SetTextColor();
  Team01Logo->SetTexture(std::move(team01Logo));
  Team02Logo->SetTexture(std::move(team02Logo));
  SetupMapSelection(map);
}

void IntermissionTransition::SetupMapSelection(MapType map) {
  const auto listed = std::ranges::find(HighlightOverlays, map, &HighlightMaps::type);
  selectedMap = listed == HighlightOverlays.end() ? HighlightMaps() : *listed;
  ShowPicture(*Map, selectedMap.Map);
  ShowPicture(*Overlay, nullptr);
}

void IntermissionTransition::SetTextColor() {
  Team01Score->SetColor(IsCT ? CTTextColor : TTextColor);
  Team02Score->SetColor(IsCT ? TTextColor : CTTextColor);
}

void IntermissionTransition::SetRound(int team01Score, int team02Score) {
  Team01Score->SetText(std::to_string(team01Score));
  Team02Score->SetText(std::to_string(team02Score));
}

void IntermissionTransition::SetZone(std::string_view area) {
  if (area == "A") return ShowPicture(*Overlay, selectedMap.OverlayA);
  if (area == "B") return ShowPicture(*Overlay, selectedMap.OverlayB);
  ShowPicture(*Overlay, selectedMap.OverlayMID);
  if (area != "MID")
    Log::Warning(
        Format("{0} is not a area in the IntermissionTransition yet, please implement! (defaults to MID)", area));
}

void IntermissionTransition::Want(bool isHighlight, bool isSkip) {
  animator->SetBool("IsSwitch", false);
  animator->SetBool("IsHighlight", isHighlight);
  animator->SetBool("IsSkip", isSkip);
}

void IntermissionTransition::ComeIn() {
  TransitionedIn = true;
  // A curtain that is still coming opens on the view that is wanted by then.
  if (!animator->IsInState("coming")) animator->SetTrigger("Transition");
}

void IntermissionTransition::TransitionIn() {
  Want(false, false);
  ComeIn();
}

void IntermissionTransition::TransitionOut() {
  TransitionedIn = false;
  animator->SetTrigger("Transition");
}

void IntermissionTransition::HighlightTransitionInt(int aliveAmount, bool leftHasMostAlive) {
  LeftAliveAmountLabel->SetText(std::to_string(aliveAmount));
  RightLogo->SetTexture((leftHasMostAlive ? Team01Logo : Team02Logo)->GetTexture());
  Want(true, false);
  ComeIn();
}

void IntermissionTransition::SkipTransitionIn(int team01Score, int team02Score) {
  SetRound(team01Score, team02Score);
  Want(false, true);
  CTWind->SetLocalPosition(IsCT ? kLeftBanner : kRightBanner);
  TWind->SetLocalPosition(IsCT ? kRightBanner : kLeftBanner);
  ComeIn();
}

void IntermissionTransition::SkipScoreUpdate(int team01Score, int team02Score) {
  TWind->SetActive(true);
  CTWind->SetActive(true);
  SetRound(team01Score, team02Score);
}

void IntermissionTransition::SkipSwitch() {
  TWind->SetActive(false);
  CTWind->SetActive(false);
  ChangeSides();
}

void IntermissionTransition::SwitchTransitionIn(int team01Score, int team02Score) {
  SetRound(team01Score, team02Score);
  Want(false, false);
  ChangeSides();
}

void IntermissionTransition::ChangeSides() {
  // The view begins from the sides as they were.
  animator->SetBool("IsCT", std::exchange(IsCT, !IsCT));
  SetTextColor();
  animator->SetBool("IsSwitch", true);
  ComeIn();
}

void IntermissionTransition::FadeSkipButtonIn() {
  skipHighlightBtn->SetInteractable(true);
  skipHighlightBtnCanvas->SetAlpha(0);
  skipHighlightBtn->SetActive(true);
  Tween::Cancel(buttonFade);
  buttonFade = Tween::Alpha(skipHighlightBtnCanvas, 1, kButtonFadeSeconds).Then([this] {
    skipHighlighButtonBehaviour = SkipFromTransition;
  });
}

void IntermissionTransition::FadeSkipButtonOut() {
  SkipButtonSetNonInteractable();
  skipHighlightBtnCanvas->SetAlpha(1);
  Tween::Cancel(buttonFade);
  buttonFade =
      Tween::Alpha(skipHighlightBtnCanvas, 0, kButtonFadeSeconds).Then([this] { skipHighlightBtn->SetActive(false); });
}

void IntermissionTransition::SkipButtonSetNonInteractable() {
  skipHighlightBtn->SetInteractable(false);
  skipHighlighButtonBehaviour = NotAllowed;
}

void IntermissionTransition::SkipButtonDisable() {
  Tween::Cancel(buttonFade);
  skipHighlighButtonBehaviour = NotAllowed;
  skipHighlightBtnCanvas->SetAlpha(0);
  skipHighlightBtn->SetActive(false);
}

void IntermissionTransition::SetSkipButtonToQueueSkip() { SetBehaviourIfAllowed(QueueUntilReady); }

void IntermissionTransition::SetSkipButtonToMidClipSkip() { SetBehaviourIfAllowed(SkipMidClip); }

void IntermissionTransition::SetBehaviourIfAllowed(SkipHighlighButtonBehaviour behaviour) {
  if (skipHighlighButtonBehaviour != NotAllowed) skipHighlighButtonBehaviour = behaviour;
}

}  // namespace vexa

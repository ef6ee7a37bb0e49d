#include "game/ui/toolkit/buttons/MainButton.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"
#include "engine/draw/Texture.h"
#include "game/character/PhotoShootRequester.h"
#include "game/ui/toolkit/glides/GlideHelper.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr Vec3 kWithPictureButtonClickSize{0.75f, 0.8f, 1};
constexpr int kPictureFadeFrames = 60;
constexpr double kConfirmSeconds = 3.2, kTurnedBackSeconds = 0.2;

}  // namespace

using enum MainButtonColorPreset;

DESCRIBE_COMPONENT(MainButton, PresetButton, text_, colorPreset, spritePreset, buttonLabel, buttonGraphics,
                   buttonGraphicsHolder, spriteStandard, spriteForm, glassStandard, glassForm, glowStandard, glowForm,
                   selectionGlow, highlightGlow, hasHighlightGlow, animator, isMainMenuButton, mainMenuHighlight,
                   mainMenuCanvasGroup, hasValutaIcon, valutaIcon, playerPictureImage, pictureStandIn, index, countdown,
                   progressBar, progressBarHolder, tokenCountTxt, buttonStartColor, shownColor, shownShape,
                   SetInteractable, SetClearHighlight, Shake)

void MainButton::ShowTemplateLook() {
  buttonStartColor = colorPreset;
  UpdateButtonColor(IsInteractable() ? colorPreset : GREY_DISABLED);
  UpdateSprite(spritePreset);
  ShowTerm(buttonLabel, text_);
}

void MainButton::Enable() {
  // The tasks that would have finished a flip or a fade ended when the object went off.
  TurnBack();
  if (hasPlayerPicture && playerPictureImage && playerPictureImage->GetTexture()) playerPictureImage->SetAlpha(1);
  Update();
}

void MainButton::Update() {
  ShowRefill();
  // Until the picture has faded in over it.
  if (pictureStandIn)
    pictureStandIn->SetActive(!playerPictureImage->GetTexture() || playerPictureImage->GetColor().a < 1);
}

// Plain set-ups.

Ref<Object> MainButton::Setup(std::string_view text, Callback<> action) {
  return Setup(text, colorPreset, spritePreset, std::move(action));
}

Ref<Object> MainButton::Setup(std::string_view text, ColorPreset color, Callback<> action) {
  return Setup(text, color, spritePreset, std::move(action));
}

Ref<Object> MainButton::Setup(std::string_view text, ColorPreset color, SpritePreset shape, Callback<> action) {
  SetupPrefab(text, color, shape, std::move(action));
  return &GetObject();
}

void MainButton::SetupPrefab(std::string_view text, ColorPreset color, SpritePreset shape, Callback<> action) {
  Rewire(std::move(action));
  buttonStartColor = color;
  ShowFace(text, color, shape);
}

void MainButton::SetupWithoutTextChanges(Callback<> action) { Rewire(std::move(action)); }

void MainButton::SetupWithoutTextChanges(ColorPreset color, bool isActive, Callback<> action) {
  Rewire(std::move(action));
  active = isActive;
  UpdateButtonColor(color);
}

void MainButton::SetupAsActiveOrInactive(std::string_view text, ColorPreset color, bool isActive, Callback<> action) {
  SetupWithoutTextChanges(color, isActive, std::move(action));
  UpdateLabel(text);
}

void MainButton::SetupWithOnlyTextChanges(std::string_view text, Callback<> action) {
  Rewire(std::move(action));
  UpdateLabel(text);
}

void MainButton::Rewire(Callback<> action) {
  Prepare();
  if (front) TurnBack();
  pressesAsPicture = clickBehaviour->isForGood = false;
  Wire(std::move(action));
}

// The look.

void MainButton::SetInteractable(bool interactable) {
  Prepare();
  if (front && interactable && IsInteractable()) return;
  if (front) TurnBack();
  clickBehaviour->isInteractable = interactable;
  UpdateButtonColor(interactable ? buttonStartColor : GREY_DISABLED);
}

void MainButton::ShowFace(std::string_view text, ColorPreset color, SpritePreset shape) {
  UpdateButtonColor(color);
  UpdateLabel(text);
  UpdateSprite(shape);
}

void MainButton::UpdateLabel(std::string_view text) { ShowText(buttonLabel, LocalizeHelper::Get(text, text)); }

void MainButton::UpdateButtonColor(ColorPreset color) {
  Prepare();
  shownColor = color;
  buttonGraphics->SetColor(MainButtonDefinitions::GetColorPreset(color));
  ShowShape();
  if (IsInteractable())
    StyleLabel(*buttonLabel, fontShadowMaterial, "FullWhite");
  else
    StyleLabel(*buttonLabel, fontInactiveMaterial, "LightGrey");
}

void MainButton::UpdateSprite(SpritePreset shape) {
  Prepare();
  if (shape != SpritePreset::STANDARD && shape != SpritePreset::FORM) return;
  shownShape = shape;
  ShowShape();
}

void MainButton::ShowShape() {
  const bool isForm = shownShape == SpritePreset::FORM;
  const Ref<Sprite>& tinted = isForm ? spriteForm : spriteStandard;
  const Ref<Sprite>& glass = isForm ? glassForm : glassStandard;
  const Ref<Sprite>& glow = isForm ? glowForm : glowStandard;
  if (const Ref<Sprite>& face = glass && shownColor == WHITE_STANDARD ? glass : tinted) buttonGraphics->SetSprite(face);
  if (glow && selectionGlow) selectionGlow->SetSprite(glow);
  if (glow && highlightGlow) highlightGlow->SetSprite(glow);
}

void MainButton::SetClearHighlight(bool shown) {
  if (hasHighlightGlow) highlightGlow->SetActive(shown);
}

void MainButton::SetMainMenuHighlight(bool shown) {
  if (isMainMenuButton) mainMenuHighlight->SetActive(shown);
}

void MainButton::Shake(bool go) {
  if (selectionGlow) selectionGlow->SetActive(go);
  if (animator) animator->SetBool("shake", go);
}

Ref<Object> MainButton::PressTarget() const {
  return buttonGraphicsHolder ? buttonGraphicsHolder.Get() : &buttonGraphics->GetObject();
}

void MainButton::AnimatePress(bool pressDown) {
  if (!pressesAsPicture) return GlideHelper::ButtonInteractTween(PressTarget(), pressDown);
  const Vec3 full(1), pressed = kWithPictureButtonClickSize;
  GlideHelper::ButtonInteractTweenFromToScale(PressTarget(), pressDown, pressDown ? full : pressed,
                                              pressDown ? pressed : full);
}

// Flip to confirm.

Ref<Object> MainButton::Setup(std::string_view text, bool startFlipped, Callback<> action) {
  return Setup(text, startFlipped, colorPreset, spritePreset, std::move(action));
}

Ref<Object> MainButton::Setup(std::string_view text, bool startFlipped, ColorPreset color, SpritePreset shape,
                              Callback<> action) {
  SetupPrefabWithFlip(text, startFlipped, color, shape, std::move(action));
  return &GetObject();
}

void MainButton::SetupPrefabWithFlip(std::string_view text, bool startFlipped, ColorPreset color, SpritePreset shape,
                                     Callback<> action) {
  // On the click, not the press: a thumb that scrolls a list by its prices must buy nothing.
  SetupPrefab(text, color, shape, {this, [this, text = std::string(text), color, action = OrTemplateClick(action)] {
                                     FlipButtonClickEvent(text, color, action);
                                   }});
  isFlipped = startFlipped;
  IsFlippable = true;
}

void MainButton::FlipButtonClickEvent(const std::string& text, ColorPreset color, const Callback<>& action) {
  if (std::exchange(isFlipped, false)) return action();
  // Once confirmed, the face stays green until it turns back.
  if (flip.IsRunning()) return;
  ShowConfirmFace(text, color);
  flip = StartTask(TurnBackLater());
}

void MainButton::ShowConfirmFace(const std::string& text, ColorPreset color) {
  GlideHelper::ButtonInteractFlipTween(PressTarget(), true);
  front = {text, color, buttonLabel->Align(), buttonLabel->GetObject().LocalPosition().x, buttonLabel->GetColor()};
  isFlipped = clickBehaviour->isForGood = true;
  Pointer::NoteNewFace(GetObject());
  ShowFace("Confirm", GREEN_WIN, spritePreset);
  MoveLabel(Alignment::Center, 0);
  if (hasValutaIcon) valutaIcon->SetActive(false);
}

void MainButton::ShowFrontFace() {
  const std::optional<FrontFace> face = std::exchange(front, {});
  if (!face) return;
  isFlipped = clickBehaviour->isForGood = false;
  ShowFace(face->text, face->color, spritePreset);
  MoveLabel(face->labelAlignment, face->labelX);
  buttonLabel->SetColor(face->labelColor);
  if (hasValutaIcon) valutaIcon->SetActive(true);
}

void MainButton::MoveLabel(Alignment alignment, float x) {
  buttonLabel->SetAlign(alignment);
  Object& label = buttonLabel->GetObject();
  label.SetLocalPosition({x, label.LocalPosition().y, 0});
}

Task MainButton::TurnBackLater() {
  co_await RealSeconds(kConfirmSeconds);
  GlideHelper::ButtonInteractFlipTween(PressTarget(), false);
  ShowFrontFace();
  co_await Seconds(kTurnedBackSeconds);
}

void MainButton::TurnBack() {
  flip.Stop();
  ShowFrontFace();
}

// A player's picture.

Ref<Object> MainButton::Setup(std::string_view text, const CharacterAppearanceSettings& appearance, Callback<> action) {
  return Setup(text, appearance, colorPreset, spritePreset, std::move(action));
}

Ref<Object> MainButton::Setup(std::string_view text, const CharacterAppearanceSettings& appearance, ColorPreset color,
                              SpritePreset shape, Callback<> action, bool setPicture) {
  SetupPrefabWithPicture(text, appearance, color, shape, std::move(action), setPicture);
  return &GetObject();
}

void MainButton::SetupPrefabWithPicture(std::string_view text, const CharacterAppearanceSettings& appearance,
                                        ColorPreset color, SpritePreset shape, Callback<> action, bool setPicture) {
  SetupPrefab(text, color, shape, std::move(action));
  pressesAsPicture = hasPlayerPicture = true;
  if (!setPicture || pictureIsSet) return;
  pictureIsSet = true;
  playerPictureImage->Get<PhotoShootRequester>()->Init(appearance);
}

void MainButton::SetupPrefabWithPictureAndIndex(std::string_view text, int listIndex, int id, bool isTerrorist,
                                                Ref<Texture> playerTexture, ColorPreset color, SpritePreset shape,
                                                Callback<> action) {
  SetupPrefab(text, color, shape, std::move(action));
  hasPlayerPicture = true;
  if (playerTexture) UpdatePlayerTexture(std::move(playerTexture));
  index = listIndex;
  playerID = id;
  terrorist = isTerrorist;
}

void MainButton::UpdatePlayerTexture(Ref<Texture> playerTexture) {
  playerPictureImage->SetTexture(std::move(playerTexture));
  playerPictureImage->SetColor(Color::White());
  pictureFade.Stop();
  pictureFade = StartTask(FadeInPicture());
}

Task MainButton::FadeInPicture() {
  for (int frame = 0; frame < kPictureFadeFrames; ++frame) {
    playerPictureImage->SetAlpha(float(frame) / kPictureFadeFrames);
    co_await NextFrame();
  }
  playerPictureImage->SetAlpha(1);
}

// Tokens.

void MainButton::SetupWithProgressBarAndTokens(bool isReady, std::string_view textWhenReady, ColorPreset,
                                               Callback<> action, int tokens, int mostTokens, std::int64_t secondsLeft,
                                               std::int64_t refillSeconds, bool) {
  tokenAmount = tokens;
  maxTokenAmount = mostTokens;
  buttonTextWhenReady = textWhenReady;
  maxTime = refillSeconds;
  Rewire(std::move(action));
  if (isReady) return ShowTokens(tokens);

  ready = false;
  refilling = true;
  countdown->ResetSeconds(secondsLeft).Play().OnCountdownEnd = {this, [this](float) { ShowTokens(1); }};
  buttonGraphics->SetActive(false);
  progressBarHolder->SetActive(true);
  progressBar->SetActive(true);
  ShowRefill();
}

void MainButton::ShowTokens(std::int64_t amount) {
  // A refill that is still counting must not set the count back to 1 when it ends.
  if (std::exchange(refilling, false)) countdown->ResetSeconds(0);
  ready = true;
  UpdateLabel(buttonTextWhenReady);
  UpdateButtonColor(ORANGE_IMPORTANT);
  buttonGraphics->SetActive(true);
  SetNewCurrentTokenAmount(amount);
  progressBarHolder->SetActive(false);
}

void MainButton::SetNewCurrentTokenAmount(std::int64_t newAmount) {
  tokenAmount = newAmount;
  const std::int64_t shown = std::max<std::int64_t>(0, std::min<std::int64_t>(newAmount, maxTokenAmount));
  tokenCountTxt->SetText(Format("{0}/{1}", shown, maxTokenAmount));
}

/// The bar moves with the whole seconds of the countdown beside it: one that grew a little in each frame would have
/// every frame drawn.
void MainButton::ShowRefill() {
  if (!refilling) return;
  const float secondsLeft = std::floor(countdown->seconds - countdown->newTime);
  const float amount = maxTime > 0 ? Clamp01((maxTime - secondsLeft) / maxTime) : 1;
  if (amount != progressBar->FillAmount()) progressBar->SetFillAmount(amount);
}

}  // namespace vexa

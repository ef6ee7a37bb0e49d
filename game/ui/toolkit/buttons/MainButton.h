#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RawImage.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/buttons/PresetButton.h"

namespace vexa {

struct CharacterAppearanceSettings;

/// The game's standard button. Its texts are terms, or plain text. Each set-up replaces the action, and turns a
/// confirm face back. Which of the optional parts it has is up to its template: see docs/toolkit.md.
class MainButton : public PresetButton {
  COMPONENT(MainButton)

 public:
  using ColorPreset = MainButtonColorPreset;
  using SpritePreset = MainButtonSpritePreset;

  // A plain button. What isn't given comes from the template.
  Ref<Object> Setup(std::string_view text, Callback<> action);
  Ref<Object> Setup(std::string_view text, ColorPreset color, Callback<> action);
  Ref<Object> Setup(std::string_view text, ColorPreset color, SpritePreset shape, Callback<> action);
  void SetupPrefab(std::string_view text, ColorPreset color, SpritePreset shape, Callback<> action);

  // Flip to confirm, for whatever spends or sells: the first click turns up a green face, and one click on that runs
  // the action. Pass false: `startFlipped` lets the first click count as the confirmation.
  Ref<Object> Setup(std::string_view text, bool startFlipped, Callback<> action);
  Ref<Object> Setup(std::string_view text, bool startFlipped, ColorPreset color, SpritePreset shape, Callback<> action);
  void SetupPrefabWithFlip(std::string_view text, bool startFlipped, ColorPreset color, SpritePreset shape,
                           Callback<> action);

  // With a player's head. A button asks the photo studio once, and keeps that picture.
  Ref<Object> Setup(std::string_view text, const CharacterAppearanceSettings& appearance, Callback<> action);
  Ref<Object> Setup(std::string_view text, const CharacterAppearanceSettings& appearance, ColorPreset color,
                    SpritePreset shape, Callback<> action, bool setPicture = true);
  void SetupPrefabWithPicture(std::string_view text, const CharacterAppearanceSettings& appearance, ColorPreset color,
                              SpritePreset shape, Callback<> action, bool setPicture);
  /// `playerTexture` may be none.
  void SetupPrefabWithPictureAndIndex(std::string_view text, int listIndex, int id, bool isTerrorist,
                                      Ref<Texture> playerTexture, ColorPreset color, SpritePreset shape,
                                      Callback<> action);

  // These change only what they are given; not the colour to which `SetInteractable(true)` returns.
  void SetupWithoutTextChanges(Callback<> action);
  void SetupWithoutTextChanges(ColorPreset color, bool isActive, Callback<> action);
  void SetupAsActiveOrInactive(std::string_view text, ColorPreset color, bool isActive, Callback<> action);
  void SetupWithOnlyTextChanges(std::string_view text, Callback<> action);

  /// Shows how many tokens there are, always in orange; or, when not ready, a bar that fills for the `secondsLeft` of
  /// `refillSeconds` until the next one comes. The colour and the last flag have no effect.
  void SetupWithProgressBarAndTokens(bool isReady, std::string_view textWhenReady, ColorPreset, Callback<> action,
                                     int tokens, int mostTokens, std::int64_t secondsLeft, std::int64_t refillSeconds,
                                     bool = true);
  void SetNewCurrentTokenAmount(std::int64_t newAmount);

  /// Also greys it, or brings back the colour of its set-up.
  void SetInteractable(bool interactable);
  void UpdateLabel(std::string_view text);
  void UpdateButtonColor(ColorPreset color);
  void UpdateSprite(SpritePreset shape);
  void UpdatePlayerTexture(Ref<Texture> playerTexture);
  void UpdatePlayerID(int id) { playerID = id; }
  void SetClearHighlight(bool shown);
  void SetMainMenuHighlight(bool shown);
  /// Shows the selection glow, and shakes the button if it has an animator.
  void Shake(bool go);
  /// What a click on a flip button does.
  void FlipButtonClickEvent(const std::string& text, ColorPreset color, const Callback<>& action);

  ColorPreset colorPreset = ColorPreset::WHITE_STANDARD;
  SpritePreset spritePreset = SpritePreset::STANDARD;
  /// Stays true once it was a flip button.
  bool IsFlippable = false;

  Needed<Label> buttonLabel;
  Needed<Image> buttonGraphics;
  /// What shrinks under the finger; without it, the background does.
  Optional<Object> buttonGraphicsHolder;
  Optional<Image> selectionGlow, highlightGlow, mainMenuHighlight, valutaIcon;
  bool hasHighlightGlow = false, isMainMenuButton = false, hasValutaIcon = false;
  Optional<CanvasGroup> mainMenuCanvasGroup;
  Optional<RawImage> playerPictureImage;
  bool hasPlayerPicture = false, pictureIsSet = false;

  // Kept for the caller; the button never reads them.
  int index = 0, playerID = 0;
  bool terrorist = true, active = false;

  bool ready = false;
  std::int64_t tokenAmount = 0;
  Optional<Countdown> countdown;

 private:
  /// What the confirm face hides.
  struct FrontFace {
    std::string text;
    ColorPreset color;
    Alignment labelAlignment;
    float labelX;
    Color labelColor;
  };

  void Enable() override;
  void Update() override;
  void ShowTemplateLook() override;
  void AnimatePress(bool pressDown) override;

  Ref<Object> PressTarget() const;
  void Rewire(Callback<> action);
  void ShowFace(std::string_view text, ColorPreset color, SpritePreset shape);
  void ShowShape();

  void ShowConfirmFace(const std::string& text, ColorPreset color);
  void ShowFrontFace();
  void MoveLabel(Alignment alignment, float x);
  Task TurnBackLater();
  void TurnBack();

  Task FadeInPicture();
  void ShowTokens(std::int64_t amount);
  void ShowRefill();

  /// The label until code gives one.
  std::string text_;
  Optional<Sprite> spriteStandard, spriteForm;
  /// Stand in for the two shapes on the white preset, whose white label needs a face with colours of its own.
  Optional<Sprite> glassStandard, glassForm;
  Optional<Sprite> glowStandard, glowForm;
  Optional<Animator> animator;
  /// Shows until there is a picture.
  Optional<Object> pictureStandIn;
  Optional<Image> progressBar;
  Optional<Object> progressBarHolder;
  Optional<Label> tokenCountTxt;

  ColorPreset buttonStartColor = ColorPreset::WHITE_STANDARD;
  ColorPreset shownColor = ColorPreset::WHITE_STANDARD;
  SpritePreset shownShape = SpritePreset::STANDARD;
  bool pressesAsPicture = false;
  TaskHandle pictureFade;

  /// The next click confirms.
  bool isFlipped = false;
  /// Set while the confirm face is up.
  std::optional<FrontFace> front;
  /// From the first click until the face has turned back and rested.
  TaskHandle flip;

  bool refilling = false;
  std::int64_t maxTime = 1000;
  int maxTokenAmount = 10;
  std::string buttonTextWhenReady;
};

}  // namespace vexa

/*
 * Works out whether each of the viewer's three buttons can be pressed, from a flag and a count of
 * blocks kept for each. Whatever changes either one ends in ShowStatus, which brings the button
 * and its icons in line.
 */
#include "game/viewer/playback/ViewerControls.h"

#include <algorithm>

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerControls, Component, MVPausePlayBtn, MVFastForwardBtn, MVSkipToEndBtn, playPauseBtnPauseIcon,
                   playPauseBtnPlayIcon, FastForwardIcon, SkipToEndIcon)

void ViewerControls::Setup(Callback<> pausePlay, Callback<> fastForward, Callback<> skipToEnd) {
  MVPausePlayBtn->Setup("", MainButtonColorPreset::WHITE_STANDARD, std::move(pausePlay));
  MVFastForwardBtn->Setup("", MainButtonColorPreset::WHITE_STANDARD, std::move(fastForward));
  MVSkipToEndBtn->Setup("", MainButtonColorPreset::BLUE_ALTERNATIVE, std::move(skipToEnd));
  // What was skipped can't be seen for the first time again, and "Begin match" was in the same place.
  for (const Ref<MainButton>& button : {MVFastForwardBtn, MVSkipToEndBtn}) button->clickBehaviour->isForGood = true;
  // Blocks added before this call still count, as Setup doesn't reset them.
  for (const Control control : {kPausePlay, kFastForward, kSkipToEnd}) ShowStatus(control);
}

void ViewerControls::SlideIn() { Tween::MoveAnchored(this, Vec2(0, 317.5f), 1).With(Ease::OutCubic); }

void ViewerControls::ShowPaused(bool paused) {
  playPauseBtnPauseIcon->SetActive(!paused);
  playPauseBtnPlayIcon->SetActive(paused);
}

void ViewerControls::BlockAll() {
  for (const Control control : {kPausePlay, kFastForward, kSkipToEnd}) AddBlocks(control, 1);
}

void ViewerControls::UnblockAll() {
  for (const Control control : {kPausePlay, kFastForward, kSkipToEnd}) AddBlocks(control, -1);
}

// Nothing sets the flag back to true, so lifting blocks later can't revive the button.
void ViewerControls::DisableForGood(Control control) {
  buttonStatuses[control] = false;
  ShowStatus(control);
}

// The count stops at zero. After one block and two unblocks it is 0 rather than -1, so the next
// block takes hold at once.
void ViewerControls::AddBlocks(Control control, int count) {
  blocks[control] = std::max(blocks[control] + count, 0);
  ShowStatus(control);
}

// Play and pause share a button, so both icons are coloured, including the one that ShowPaused has
// hidden. Otherwise it would come back in a stale colour.
void ViewerControls::ShowStatus(Control control) {
  const bool status = buttonStatuses[control] && blocks[control] == 0;
  switch (control) {
    case kPausePlay:
      return MVBUtton_SetIsInteractable(*MVPausePlayBtn, {playPauseBtnPauseIcon, playPauseBtnPlayIcon}, status);
    case kFastForward: return MVBUtton_SetIsInteractable(*MVFastForwardBtn, {FastForwardIcon}, status);
    case kSkipToEnd: return MVBUtton_SetIsInteractable(*MVSkipToEndBtn, {SkipToEndIcon}, status);
  }
}

// The icons are separate images, so they have to be coloured along with the button's own sprite.
void ViewerControls::MVBUtton_SetIsInteractable(MainButton& button, std::initializer_list<Ref<Image>> icons,
                                                bool status) {
  button.SetInteractable(status);
  button.UpdateSprite(status ? MainButtonSpritePreset::STANDARD : MainButtonSpritePreset::FORM);
  for (const Ref<Image>& icon : icons)
    icon->SetColor(ColorUtility::Instance().GetColor(status ? "FullWhite" : "LighterGrey"));
}

}  // namespace vexa

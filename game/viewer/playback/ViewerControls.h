#pragma once

#include <array>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
}

namespace vexa {

class MainButton;

/// The viewer's three buttons. Blocks add up: a button comes back when the last is lifted, unless it was disabled.
class ViewerControls : public Component {
  COMPONENT(ViewerControls)

 public:
  void Setup(Callback<> pausePlay, Callback<> fastForward, Callback<> skipToEnd);
  void SlideIn();
  /// While paused, the first button offers to play.
  void ShowPaused(bool paused);

  // For the rest of the page's life.
  void DisableFastForward() { DisableForGood(kFastForward); }
  void DisableSkipToEnd() { DisableForGood(kSkipToEnd); }

  void BlockMVPausePlayBtn() { AddBlocks(kPausePlay, 1); }
  void BlockMVFastForwardBtn() { AddBlocks(kFastForward, 1); }
  void BlockMVSkipToEndBtn() { AddBlocks(kSkipToEnd, 1); }
  void UnblockMVPausePlayBtn() { AddBlocks(kPausePlay, -1); }
  void UnblockMVFastForwardBtn() { AddBlocks(kFastForward, -1); }
  void UnblockMVSkipToEndBtn() { AddBlocks(kSkipToEnd, -1); }
  void BlockAll();
  void UnblockAll();

 private:
  enum Control { kPausePlay, kFastForward, kSkipToEnd };

  static void MVBUtton_SetIsInteractable(MainButton& button, std::initializer_list<Ref<Image>> icons, bool status);
  void DisableForGood(Control control);
  void AddBlocks(Control control, int count);
  void ShowStatus(Control control);

  Needed<MainButton> MVPausePlayBtn, MVFastForwardBtn, MVSkipToEndBtn;
  Needed<Image> playPauseBtnPauseIcon, playPauseBtnPlayIcon, FastForwardIcon, SkipToEndIcon;

  /// What each button is while nothing blocks it.
  std::array<bool, 3> buttonStatuses = {true, true, true};
  std::array<int, 3> blocks = {};
};

}  // namespace vexa

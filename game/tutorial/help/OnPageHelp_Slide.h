#pragma once

#include "game/tutorial/help/OnPageHelp_Doc.h"

namespace engine {
class CanvasGroup;
class Label;
class RawImage;
class Texture;
}  // namespace engine

namespace vexa {

/// A slide of the help with a title, a text and perhaps a picture; and the base of the two with tables.
class OnPageHelp_Slide : public Component {
  COMPONENT(OnPageHelp_Slide)

 public:
  void Init(const HelpSlideDoc& doc);
  // Slides off the screen are hidden, since they would cost as much to draw.
  void ShowSlide() { SetShown(true); }
  void HideSlide() { SetShown(false); }

 protected:
  void FadeIn();

  Needed<Label> titleTxt;

 private:
  void ShowImage(const Ref<Texture>& picture);
  void ShowTextAlone();
  void SetShown(bool shown);

  Needed<CanvasGroup> fadeCanvas;
  Optional<Object> textHolder, imageHolder;
  Optional<Label> contentTxt;
  Optional<RawImage> image;
  Optional<CanvasGroup> spinner;
  /// They stand around a text that has no picture.
  Optional<Object> staff;

  bool hasImage = false;
};

}  // namespace vexa

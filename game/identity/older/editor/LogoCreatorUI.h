#pragma once

#include "game/identity/older/editor/Carousel.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// The logo editor's screen. Its carousels drive the view, also where they are hidden.
class LogoCreatorUI : public Component {
  COMPONENT(LogoCreatorUI)

 public:
  void Construct(Ref<LogoDataManagement> dataManagement, const std::shared_ptr<LogoAssetManagement>& assets,
                 const Ref<LogoView>& view);
  void Initialize();
  void SetShown(bool shown);

  void Save();
  void Reset();
  void Randomize();

  /// One button that draws a logo and saves it, in place of the three plain ones.
  bool randomizeOnly = false;

 private:
  /// On a canvas with a camera of its own, so that the saved picture has no backdrop.
  Needed<Object> _preview;
  Optional<Button> _saveBtn, _resetBtn, _randomBtn;
  Optional<MainButton> _randomMBtn;

  std::vector<Ref<Carousel>> _carousels;
  Ref<LogoDataManagement> _logoDataManagement;
};

}  // namespace vexa

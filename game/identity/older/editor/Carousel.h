#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "game/identity/older/editor/LogoView.h"

namespace vexa {

class LogoDataManagement;

/// One layer's controls in the logo editor: two buttons that go round its list, and sliders that move and size it.
class Carousel : public Component {
  COMPONENT(Carousel)

 public:
  void Construct(Ref<LogoView> view, LogoDataManagement& dataManagement, std::shared_ptr<LogoAssetManagement> assets);
  /// Wires the controls.
  virtual void Initialize();
  void Next();
  void Previous();

 protected:
  virtual void DataReceived(const std::optional<LogoDataObject>& record) = 0;
  /// Shows the entry at `_curIndex`, in the carousel and in the logo.
  virtual void Assign() = 0;
  virtual void UpdatePosition(float offset) = 0;
  virtual void UpdateScale(float scale) = 0;

  /// Sets the controls, and the logo after them.
  void ShowChoice(int index, float offset, float scale);
  /// Lets a layer of this height go just out of the view at either end.
  void SetOffsetRangeFor(float layerHeight);

  int _assetCount = 0, _curIndex = 0;
  Ref<LogoView> _logoView;
  std::shared_ptr<LogoAssetManagement> _logoAssetManagement;

 private:
  Needed<Button> _nextBtn, _prevBtn;
  /// A layer that can't be moved or sized has none.
  Optional<Slider> _offsetSlider, _scaleSlider;
};

}  // namespace vexa

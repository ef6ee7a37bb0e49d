/*
 * Keeps the index that goes round a layer's list and passes slider moves to the subclass.
 * `Construct` subscribes to incoming records and `Initialize` wires the controls. A change of
 * index here ends in `Assign`, which the subclass supplies.
 */
#include "game/identity/older/editor/Carousel.h"

#include "game/identity/older/editor/LogoDataManagement.h"

namespace vexa {

DESCRIBE_COMPONENT(Carousel, Component, _nextBtn, _prevBtn, _offsetSlider, _scaleSlider)

void Carousel::Construct(Ref<LogoView> view, LogoDataManagement& dataManagement,
                         std::shared_ptr<LogoAssetManagement> assets) {
  _logoView = std::move(view);
  _logoAssetManagement = std::move(assets);
  dataManagement.DataReady.Add(this, &Carousel::DataReceived);
}

void Carousel::Initialize() {
  _nextBtn->onClick.Add(this, &Carousel::Next);
  _prevBtn->onClick.Add(this, &Carousel::Previous);
  if (_offsetSlider) _offsetSlider->onValueChanged.Add(this, &Carousel::UpdatePosition);
  if (_scaleSlider) _scaleSlider->onValueChanged.Add(this, &Carousel::UpdateScale);
}

void Carousel::Next() {
  // With 3 entries, 2 goes on to 0; in `Previous`, 0 goes back to 2.
  _curIndex = _curIndex < _assetCount - 1 ? _curIndex + 1 : 0;
  Assign();
}

void Carousel::Previous() {
  _curIndex = _curIndex > 0 ? _curIndex - 1 : _assetCount - 1;
  Assign();
}

void Carousel::ShowChoice(int index, float offset, float scale) {
  _curIndex = index;
  if (_offsetSlider) {
    _offsetSlider->SetValue(offset);
    // Called with the value read back from the slider, so that the logo agrees with what the
    // control holds.
    UpdatePosition(_offsetSlider->Value());
  }
  if (_scaleSlider) {
    _scaleSlider->SetValue(scale);
    UpdateScale(_scaleSlider->Value());
  }
  Assign();
}

void Carousel::SetOffsetRangeFor(float layerHeight) {
  // A layer 100 high in a view 300 high gets -200 to 200: at 200 its lower edge is at 150, just
  // where the view ends.
  const float reach = layerHeight / 2 + _logoView->ViewHeight() / 2;
  _offsetSlider->SetRange(-reach, reach);
}

}  // namespace vexa

#pragma once

#include "game/identity/shirt/creator/TShirtDesigner.h"

namespace vexa {

class MainButton;
class TShirtDataManagement;

/// The shirt creator's screen. It edits the record on the device, and shows it on two people.
class TShirtModelView : public TShirtDesigner {
  COMPONENT(TShirtModelView)

 public:
  void Construct(Ref<TShirtDataManagement> dataManagement, std::shared_ptr<TShirtAssetManagement> assetManagement,
                 Ref<TShirtCreatorPresets> presets);
  /// Also saves what it shows a moment later, so that a new team has a shirt without a single tap.
  void InitializeData(const std::optional<TShirtDataObject>& record) override;
  void Save() override;
  void PlaceTshirtModels();

 private:
  void SaveSoon();

  /// Draws a shirt and saves it.
  Optional<MainButton> randomMBtn;
  Needed<Object> frontModel, backModel, frontPoint, backPoint;

  Ref<TShirtDataManagement> data;
};

}  // namespace vexa

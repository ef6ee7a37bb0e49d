#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "game/identity/shirt/ShirtMaterials.h"
#include "game/identity/shirt/TShirtCreatorPresets.h"

namespace vexa {

class TShirtControls;

/// The base of the screens that design a shirt: it keeps the materials in step with the controls. A derived class says
/// where the record comes from and where it goes, and puts the preview material on something.
class TShirtDesigner : public Component {
  COMPONENT(TShirtDesigner)

 public:
  /// Shows a record as soon as the logo is there; without one, a random shirt.
  virtual void InitializeData(const std::optional<TShirtDataObject>& record);
  void InitializeAssets(const Ref<Texture>& logo, const Ref<Texture>& ramp);

  /// A preset, three pictures and a place for the logo.
  void Randomize();
  virtual void Save() = 0;
  TShirtDataObject GatherData() const;

 protected:
  /// Wires the controls, and waits for the logo of `assetManagement`.
  void Construct(std::shared_ptr<TShirtAssetManagement> assetManagement, Ref<TShirtCreatorPresets> presets);
  const ShirtMaterials& Materials() const { return materials; }
  /// Puts the preview on a person.
  void Dress(const Object& model) const;

 private:
  Task FinishWhenReady(std::optional<TShirtDataObject> record);
  void ShowControls();

  Needed<TShirtControls> controls;
  Needed<Material> previewMaterial;
  std::vector<Needed<Material>> bakeMaterials;

  std::shared_ptr<TShirtAssetManagement> assets;
  Ref<TShirtCreatorPresets> presetTable;
  ShirtMaterials materials;
  bool assetsReady = false;
};

}  // namespace vexa

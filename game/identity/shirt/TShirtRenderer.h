#pragma once

#include <memory>

#include "engine/assets/Template.h"
#include "game/identity/shirt/ShirtMaterials.h"
#include "game/identity/shirt/TShirtCreatorPresets.h"
#include "game/identity/shirt/TShirtSettings.h"

namespace vexa {

class BakeDown;
class LogoRetrieverController;

/// The base of those who turn a shirt record and a logo text into a shirt's picture. Each has its own logo retriever,
/// materials and bake.
class TShirtRenderer : public Component {
  COMPONENT(TShirtRenderer)

 public:
  using OnShirt = Callback<void(const Ref<Texture>&)>;

  /// The picture that the shirt creator saved on this device, or none.
  Ref<Texture> GetPlayerTShirt() const;

  TShirtSettings tShirtSettings;

 protected:
  void Wake() override;
  /// One shirt at a time: the logo in one frame, the bake in the next. Without a record it is the first preset.
  Task Render(std::optional<TShirtDataObject> shirtData, std::string logoJSON, OnShirt completion);
  TShirtDataObject FirstPreset() const { return presets->Presets.at(0).ToRecord(kShirtLogoPlacements[0]); }

 private:
  void OnAssetsReady(const Ref<Texture>& logo, const Ref<Texture>& ramp);

  std::vector<Needed<Material>> bakeMaterials;
  Needed<TShirtCreatorPresets> presets;
  Needed<Template> bakeTemplate, logoRetrieverTemplate;

  std::shared_ptr<TShirtAssetManagement> assetManagement;
  Ref<BakeDown> bakeDown;
  ShirtMaterials materials;
};

}  // namespace vexa

/*
 * Turns a record and a logo text into a picture in two steps. Render asks for the logo, which
 * OnAssetsReady puts into the materials, then sets the record's pictures and values on those same
 * materials and bakes them. Since one set of materials serves each call, a second Render must wait
 * until the first has finished.
 */
#include "game/identity/shirt/TShirtRenderer.h"

#include "engine/draw/RenderTexture.h"
#include "game/identity/logo/LogoRetrieverController.h"
#include "game/identity/shirt/BakeDown.h"
#include "game/identity/shirt/TShirtAssetManagement.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtRenderer, Component, tShirtSettings, bakeMaterials, presets, bakeTemplate,
                   logoRetrieverTemplate)

void TShirtRenderer::Wake() {
  const Quat unturned(1, 0, 0, 0);
  bakeDown = bakeTemplate->Instantiate<BakeDown>(&GetObject(), {2000, 0, 0}, unturned);
  bakeDown->Initialize(tShirtSettings.TextureSize());
  materials = ShirtMaterials(bakeMaterials);

  assetManagement = std::make_shared<TShirtAssetManagement>();
  assetManagement->Construct(
      logoRetrieverTemplate->Instantiate<LogoRetrieverController>(&GetObject(), {4000, 4000, 0}, unturned),
      tShirtSettings);
  assetManagement->AssetsReady.Add(this, &TShirtRenderer::OnAssetsReady);
}

void TShirtRenderer::OnAssetsReady(const Ref<Texture>& logo, const Ref<Texture>& ramp) {
  materials.SetLogo(logo, ramp);
}

Task TShirtRenderer::Render(std::optional<TShirtDataObject> shirtData, std::string logoJSON, OnShirt completion) {
  assetManagement->Initialize(std::move(logoJSON));
  // The logo comes at the end of the frame.
  co_await EndOfFrame();
  co_await NextFrame();

  // FirstPreset runs even when a record is given, since the argument of value_or is evaluated
  // first, so the preset table needs at least one entry.
  const TShirtDataObject record = shirtData.value_or(FirstPreset());
  materials.SetPictures(record, *assetManagement);
  materials.SetValues(record);
  completion(Make<Texture>(bakeDown->Bake(BakeDown::BakeType::TShirt, materials.ForBake())->ReadPixels()));
}

Ref<Texture> TShirtRenderer::GetPlayerTShirt() const {
  const OwnDesignFiles files = tShirtSettings.OwnFiles();
  files.MakeFolder();
  return files.ReadPicture();
}

}  // namespace vexa

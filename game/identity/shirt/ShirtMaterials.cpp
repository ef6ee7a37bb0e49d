/*
 * Holds copies of the bake's materials and, if there is one, of the preview's, and writes each
 * texture and value to all of them, so that preview and bake get the same shirt. The bake's copies
 * come first, and `bakeCount` tells where they end.
 */
#include "game/identity/shirt/ShirtMaterials.h"

#include "game/identity/shirt/TShirtAssetManagement.h"

namespace vexa {
namespace {

// Spreads a byte over red, green and blue with full alpha: 51 gives 0.2 for each.
Vec4 Grey(std::uint8_t level) { return {Vec3(level / 255.f), 1}; }

}  // namespace

ShirtMaterials::ShirtMaterials(std::span<const Needed<Material>> bakeMaterials, const Ref<Material>& preview)
    : bakeCount(bakeMaterials.size()) {
  // Copied, so that the values of one shirt don't change the materials passed in.
  for (const Ref<Material>& material : bakeMaterials) all.push_back(material->Copy());
  if (preview) all.push_back(preview->Copy());
}

void ShirtMaterials::SetLogo(const Ref<Texture>& logo, const Ref<Texture>& ramp) {
  // Without the clamp the logo could repeat beyond its edges. This changes the texture itself,
  // also for others who use it.
  logo->SetWrap(Wrap::Clamp);
  Set("_Logo", logo);
  Set("_GradientRamp", ramp);
}

// Sets pictures only; scales, offsets and greys wait for `SetValues`, so a whole record needs both
// calls.
void ShirtMaterials::PickPictures(const TShirtDataObject& record, TShirtAssetManagement& assets, bool random) {
  Set("_DetailsMap", assets.GetDetailsTexture(record.DetailIndex, random));
  Set("_ShapeAMap", assets.GetShapesTexture(record.ShapeAIndex, true, random));
  Set("_ShapeBMap", assets.GetShapesTexture(record.ShapeBIndex, false, random));
}

void ShirtMaterials::SetValues(const TShirtDataObject& record) {
  SetLayer("_Logo", record.LogoScale, record.LogoPositionX, record.LogoPositionY);
  SetLayer("_Detail", record.DetailScale, record.DetailOffsetX, record.DetailOffsetY);
  SetLayer("_ShapeA", record.ShapeAScale, record.ShapeAOffsetX, record.ShapeAOffsetY);
  SetLayer("_ShapeB", record.ShapeBScale, record.ShapeBOffsetX, record.ShapeBOffsetY);
  Set("_DetailColor", Grey(record.DetailColor));
  Set("_ShapeColor", Grey(record.ShapeColor));
  Set("_CanvasColor", Grey(record.CanvasColor));
}

// Builds the shader's names from the layer's: "_Logo" gives "_LogoScale" and "_LogoOffset". A
// layer whose properties are named otherwise can't be set through this.
void ShirtMaterials::SetLayer(const std::string& layer, float scale, float x, float y) {
  Set(layer + "Scale", Vec4(scale, 0, 0, 0));
  Set(layer + "Offset", Vec4(x, y, 0, 0));
}

void ShirtMaterials::Set(std::string_view name, const Ref<Texture>& texture) {
  for (const Ref<Material>& material : all) material->SetTexture(name, texture);
}

void ShirtMaterials::Set(std::string_view name, Vec4 value) {
  for (const Ref<Material>& material : all) material->SetVector(name, value);
}

}  // namespace vexa

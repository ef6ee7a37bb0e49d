#pragma once

#include <span>
#include <vector>

#include "engine/draw/Material.h"
#include "game/identity/TShirtDataObject.h"

namespace vexa {

class TShirtAssetManagement;

/// The materials that show one design: the two that are baked, logo layer first, and perhaps a preview. Each is told
/// every value, and reads those that its shader has.
class ShirtMaterials {
 public:
  ShirtMaterials() = default;
  /// Makes copies of its own, since several shirts are drawn in one frame.
  explicit ShirtMaterials(std::span<const Needed<Material>> bakeMaterials, const Ref<Material>& preview = nullptr);

  void SetLogo(const Ref<Texture>& logo, const Ref<Texture>& ramp);
  /// The record's three pictures, which become the current ones of `assets`.
  void SetPictures(const TShirtDataObject& record, TShirtAssetManagement& assets) {
    PickPictures(record, assets, false);
  }
  void SetRandomPictures(TShirtAssetManagement& assets) { PickPictures({}, assets, true); }
  /// All else of the record.
  void SetValues(const TShirtDataObject& record);

  std::span<const Ref<Material>> ForBake() const { return std::span(all).first(bakeCount); }
  Ref<Material> Preview() const { return all.size() > bakeCount ? all.back() : nullptr; }

 private:
  void PickPictures(const TShirtDataObject& record, TShirtAssetManagement& assets, bool random);
  void Set(std::string_view name, const Ref<Texture>& texture);
  void Set(std::string_view name, Vec4 value);
  void SetLayer(const std::string& layer, float scale, float x, float y);

  std::vector<Ref<Material>> all;
  std::size_t bakeCount = 0;
};

}  // namespace vexa

#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/draw/Material.h"
#include "game/Engine.h"

namespace vexa {

class Skin;

/// Makes the material of each skin design and keeps it for the run. A picture comes from the app's own files, else from
/// the content host, else it is the weapon's default: so a request always gets its answer.
class SkinCacheManager {
 public:
  MEMBER_ENUM(Type, Diffuse, Normal, Wear);
  using MaterialCallback = Callback<void(const Ref<Material>&)>;

  /// The names of a skin material's pictures.
  static constexpr const char* kPictures[] = {"_Diffuse", "_Skin", "_Normals", "_Mask"};

  static SkinCacheManager& Instance();
  /// What the game's skin materials are copied from.
  static Ref<Material> Template();
  /// A copy for a weapon that is drawn at most `width` pixels wide. The full pictures, which the viewer needs, take 9
  /// MB.
  static Ref<Material> Reduced(const Material& skinMaterial, int width);

  /// Answers once, inside the call unless a picture must be downloaded. The material is shared by all copies of the
  /// design, so wear is set on the model (`ModelReferenceScript::SetWear`), not on it.
  void GetSkinMaterial(const Ref<Material>& skinMaterialTemplate, const Skin& skin, MaterialCallback OnSuccess);
  /// The material that all copies of the design share. None until all its pictures have come, nor without a type id.
  Ref<Material> Kept(const Skin& skin) const;
  /// Fills one slot. `weaponName` is the name that players see; `defaulted` tells that a download failed.
  void GetTexture(std::string_view weaponName, std::string_view textureName, Type type, Ref<Material> material,
                  Callback<void(bool defaulted)> OnComplete);
  /// The paint alone.
  void GetTextureShowcase(std::string_view weaponName, std::string_view textureName, Ref<Material> material,
                          Callback<> OnComplete);

  /// Whether failed downloads are told in the developers' log.
  bool DEBUG = true;

 private:
  std::map<int, Ref<Material>> materials;
};

}  // namespace vexa

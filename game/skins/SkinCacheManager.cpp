/*
 * Builds the material of a skin design by copying a template and filling three slots, each from a
 * shipped picture, a download or the weapon's default. GetSkinMaterial answers from the materials
 * map if it can. Otherwise it makes three GetTexture calls with one completion, which counts them
 * down, then stores the material and hands it out.
 */
#include "game/skins/SkinCacheManager.h"

#include "engine/core/App.h"
#include "engine/draw/Texture.h"
#include "game/net/content/CDNManager.h"
#include "game/skins/Skin.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {
namespace {

using Type = SkinCacheManager::Type;

constexpr std::string_view kFolder = "skins/";
constexpr std::string_view kEnding = ".png";
/// Skins that no server sent all have this id, whatever their design.
constexpr int kNoTypeId = 0;

struct Slot {
  const char* property;
  const char* defaultEnding;
};

Slot SlotOf(Type type) {
  if (type == Type::Normal) return {"_Normals", "_default_normals"};
  if (type == Type::Wear) return {"_Mask", "_default_wear"};
  return {"_Skin", "_default_diff"};
}

}  // namespace

SkinCacheManager& SkinCacheManager::Instance() { return PerApp<SkinCacheManager>(); }

Ref<Material> SkinCacheManager::Template() { return Material::Load("models/weapons/skin"); }

// Works on a copy, so the shared material keeps its full pictures. Slots without a texture are
// skipped.
Ref<Material> SkinCacheManager::Reduced(const Material& skinMaterial, int width) {
  const Ref<Material> copy = skinMaterial.Copy();
  for (const char* name : kPictures)
    if (const Ref<Texture> picture = copy->GetTexture(name)) copy->SetTexture(name, picture->Reduced(width));
  return copy;
}

void SkinCacheManager::GetSkinMaterial(const Ref<Material>& skinMaterialTemplate, const Skin& skin,
                                       MaterialCallback OnSuccess) {
  if (const Ref<Material> kept = Kept(skin)) return OnSuccess(kept);

  const int typeID = skin.typeID();
  const Ref<Material> material = skinMaterialTemplate->Copy();
  // Runs once for each slot: missing goes from 3 to 2, 1 and 0, and only the last run goes on.
  // GetTexture takes the callback by value, so the count relies on copies of a Callback sharing
  // one closure.
  const Callback<void(bool)> completion = [=, this, missing = 3, sound = true](bool defaulted) mutable {
    sound = sound && !defaulted;
    if (--missing > 0) return;
    // After a failed download the next request tries again.
    if (sound && typeID != kNoTypeId) materials[typeID] = material;
    OnSuccess(material);
  };
  GetTexture(skin.weaponSubtype, skin.textureNameDiffuse(), Type::Diffuse, material, completion);
  GetTexture(skin.weaponSubtype, skin.textureNameNormal(), Type::Normal, material, completion);
  GetTexture(skin.weaponSubtype, skin.textureNameWear(), Type::Wear, material, completion);
}

Ref<Material> SkinCacheManager::Kept(const Skin& skin) const {
  const auto kept = materials.find(skin.typeID());
  return kept == materials.end() ? nullptr : kept->second;
}

void SkinCacheManager::GetTexture(std::string_view weaponName, std::string_view textureName, Type type,
                                  Ref<Material> material, Callback<void(bool)> OnComplete) {
  const Slot slot = SlotOf(type);
  // The default goes in first, so the slot has a picture during a download and keeps it if that
  // fails. "AK47" with Type::Diffuse loads "skins/ak47_default_diff".
  const Ref<Texture> weaponDefault =
      Texture::Load(Format("{0}{1}{2}", kFolder, ToLower(weaponName), slot.defaultEnding));
  material->SetTexture(slot.property, weaponDefault);
  // Worn paint lets the bare weapon through.
  if (type == Type::Diffuse) material->SetTexture("_Diffuse", weaponDefault);
  // Having no name is not a failure: the default is the right picture, so false lets the material
  // be kept.
  if (textureName.empty()) return OnComplete(false);

  const auto use = [=](const Ref<Texture>& texture) {
    material->SetTexture(slot.property, texture);
    // What the caller throws is no failed download, and must not be answered a second time.
    Guard("A skin's material", [&] { OnComplete(false); });
  };
  const std::string path = Format("{0}{1}", kFolder, textureName);
  // Shipped pictures are loaded without the ending, downloads with it: "a.png" is tried as
  // "skins/a" here and then fetched as "skins/a.png".
  const std::string bare = path.substr(0, path.size() - (path.ends_with(kEnding) ? kEnding.size() : 0));
  if (const Ref<Texture> shipped = Texture::Load(bare)) return use(shipped);

  const auto keepDefault = [=, this](const std::string& error, std::int64_t) {
    if (DEBUG) LogUtil::Log("[CDN]" + error, "Using default texture instead");
    OnComplete(true);
  };
  CDNManager::Instance()->GetTexture(path, true).OnSuccessTexture(use).OnFail(keepDefault);
}

// Drops the defaulted flag, so OnComplete also runs after a failed download, with the default
// paint in place.
void SkinCacheManager::GetTextureShowcase(std::string_view weaponName, std::string_view textureName,
                                          Ref<Material> material, Callback<> OnComplete) {
  GetTexture(weaponName, textureName, Type::Diffuse, std::move(material), [=](bool) { OnComplete(); });
}

}  // namespace vexa

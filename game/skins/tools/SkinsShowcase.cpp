#include "game/skins/tools/SkinsShowcase.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/app/Config.h"
#include "game/net/APICallManager.h"
#include "game/skins/Skin.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinsShowcase, Component, skinMaterialTemplate, holders, modelWidth)

struct SkinTypeTextures {
  std::string d;
};
DESCRIBE(SkinTypeTextures, d)

struct SkinTypeDTO {
  std::string weapon_key, name, collection = "None";
  int rarity = 0;
  SkinTypeTextures textures;
};
DESCRIBE(SkinTypeDTO, weapon_key, name, collection, rarity, textures)

void SkinsShowcase::Start() {
  APICallManager::Instance()->Post("public/get-skin-types", {this, &SkinsShowcase::OnSkinTypes});
}

void SkinsShowcase::OnSkinTypes(const Json& reply) {
  std::vector<SkinTypeDTO> types;
  try {
    ReadInto(types, Member(reply, "data"), "skins");
  } catch (const JsonError& error) {
    if (Config::DEBUG()) Log::Error(Format("Error loading skin list {0}", error.what()));
    return PageManager::HideLoadingOverlay();
  }
  for (const SkinTypeDTO& type : types) {
    const Ref<Material> material = skinMaterialTemplate->Copy();
    SkinCacheManager::Instance().GetTextureShowcase(SkinUtility::GetWeaponName(type.weapon_key),
                                                    ToLower(type.textures.d), material,
                                                    {this, [=, this] { Place(type, material); }});
  }
}

void SkinsShowcase::Place(const SkinTypeDTO& type, const Ref<Material>& material) {
  if (type.rarity < 1 || type.rarity > std::ssize(holders)) return;
  for (const Ref<Object>& column : holders[type.rarity - 1]->Children()) {
    if (column->Name() != type.collection) continue;
    const Ref<Object> place = Object::Create(type.name, column);
    place->SetLocalPosition({0, 0.75f - static_cast<float>(column->ChildCount()), 0});

    const auto model = ModelReferenceScript::Create(SkinUtility::GetWeaponName(type.weapon_key), place);
    model->SetSkinMaterial(material);
    model->Stand();
    model->FitToWidth(modelWidth);
  }
}

}  // namespace vexa

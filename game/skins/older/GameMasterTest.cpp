/*
 * Makes a skinned weapon from two names by way of two tables, one for the model's template and one
 * for its material. An unknown weapon gives nothing, while an unknown skin still gives a weapon,
 * in the default material.
 */
#include "game/skins/older/GameMasterTest.h"

#include "engine/core/Text.h"
#include "game/net/KeyTable.h"
#include "game/skins/models/MeshRendererRefrence.h"

namespace vexa {

DESCRIBE_COMPONENT(GameMasterTest, Component, materials, templates, scene)

Ref<Object> GameMasterTest::GetWeaponModelWithSkin(std::string_view modelName, std::string_view skinName) {
  const KeyRow<Ref<Template>> weapons[] = {{"pistol", templates->pistolModel},
                                           {"sniper_rifle", templates->sniperRifleModel},
                                           {"rifle", templates->rifleModel}};
  // The keys join weapon and skin, so a skin counts only on its own weapon: "rifle/Rabbit" is
  // found, but "pistol/Rabbit" falls back to `defaultSkin`.
  const KeyRow<Ref<Material>> skins[] = {{"pistol/Savana 3500", materials->pistol_Savana3500},
                                         {"pistol/NSX", materials->pistol_NSX},
                                         {"pistol/F350", materials->pistol_F350},
                                         {"sniper_rifle/Tundra", materials->sniperRifle_Thundra},
                                         {"sniper_rifle/Contour", materials->sniperRifle_Contour},
                                         {"sniper_rifle/Legacy", materials->sniperRifle_Legacy},
                                         {"rifle/Protege", materials->rifle_Protege},
                                         {"rifle/Rabbit", materials->rifle_Rabbit},
                                         {"rifle/Suburban", materials->rifle_Suburban}};
  const Ref<Template> weapon = MeaningOf(weapons, modelName, nullptr);
  // Tested before the copy is made, so that an unknown name leaves no object behind.
  if (!weapon) return {};

  const Ref<Object> model = weapon->Instantiate();
  // The caller has to switch the model on.
  model->SetActive(false);
  model->Get<MeshRendererRefrence>()->SetMaterialOnRenderer(
      MeaningOf(skins, Format("{0}/{1}", modelName, skinName), materials->defaultSkin));
  return model;
}

}  // namespace vexa

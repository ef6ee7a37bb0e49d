/*
 * Keeps one record per slot, which ties the slot to a skin's id and, once it exists, to its model.
 * Show clears and marks the slot, then asks for the material; when that comes, Spawn builds the
 * model and places it by category and name. The record is what tells a late material from a wanted
 * one.
 */
#include "game/skins/tradeup/SkinTradeStand.h"

#include "engine/draw/Material.h"
#include "game/net/KeyTable.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinTradeStand, Component, pistolSpawnPoints, riflesAndSubsSpawnPoints, knifesAndGlovesSpawnPoints)

namespace {

constexpr KeyRow<float> kScales[] = {
    {"Nova", 3},     {"Famas", 3},      {"P90", 3},      {"AUG", 3},       {"MAC10", 3},   {"M4A4", 3},
    {"M4A1-S", 3},   {"Galil", 3},      {"Karambit", 2}, {"Butterfly", 2}, {"Bayonet", 2}, {"Viper", 2},
    {"Elite", 2},    {"Goalkeeper", 2}, {"Driving", 2},  {"Deagle", 2},    {"P250", 2.5f}, {"AWP", 2.7f},
    {"Scout", 2.7f}, {"AK47", 0.798f},  {"UMP", 0.4f},   {"USP-S", 0.3f},  {"Glock", 300}};
constexpr KeyRow<float> kHeights[] = {{"Nova", 12}, {"AUG", 9.8f}};
constexpr Vec3 kGlovesRotation{-135.238f, 0, 0};

}  // namespace

void SkinTradeStand::Show(int slot, const Skin& skin) {
  if (const Ref<Object> old = ModelIn(slot)) old->Destroy();
  slots[slot] = {skin.id()};
  const auto spawn = [this, slot, skin](const Ref<Material>& material) {
    // Drops a material whose slot was cleared, refilled or already served: if skin 7 is followed
    // by skin 8 in slot 2, the reply for 7 finds id 8 and spawns nothing.
    if (slots.contains(slot) && slots[slot].skinId == skin.id() && !slots[slot].model) Spawn(slot, skin, material);
  };
  SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin, {this, spawn});
}

void SkinTradeStand::Spawn(int slot, const Skin& skin, const Ref<Material>& material) {
  const std::string category = skin.categoryName();
  const auto& spawnPoints = category == "Pistol"                          ? pistolSpawnPoints
                            : category == "Knife" || category == "Gloves" ? knifesAndGlovesSpawnPoints
                                                                          : riflesAndSubsSpawnPoints;
  const Ref<Object> model = slots[slot].model = &ModelReferenceScript::Create(skin, material)->GetObject();
  // `at` throws for a slot without a spawn point, so each list needs one for every slot in use.
  model->SetParent(spawnPoints.at(slot));
  // An unknown weapon has got another's model, whose name it then bears.
  model->SetLocalScale(MeaningOf(kScales, model->Name(), 1));
  model->SetLocalEuler(category == "Gloves" ? kGlovesRotation : Vec3(0));
  model->SetLocalPosition({0, MeaningOf(kHeights, model->Name(), 0), 0});
  model->SetLayerWithChildren(ModelReferenceScript::k3dModelLayer);
  model->SetActive(true);
}

void SkinTradeStand::Clear() {
  // Waiting slots lose their records too, so their materials spawn nothing later.
  for (const auto& [index, slot] : std::exchange(slots, {}))
    if (slot.model) slot.model->Destroy();
}

}  // namespace vexa

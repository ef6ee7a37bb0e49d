/*
 * Stands a bare weapon that can be faded into its painted look. `Init` gives the model a reveal
 * material filled from the bare one, and the skin's own pictures go into that same material once
 * they arrive. `SetTransition` changes just one number in it, so it may be called before then.
 */
#include "game/skins/models/SkinTransition.h"

#include "engine/draw/Texture.h"
#include "game/economy/RarityScale.h"
#include "game/skins/Skin.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinTransition, Component, revealMaterial)

namespace {

/// The pictures that `source` has; an unknown weapon's skin may have none.
void TakePictures(Material& reveal, const Material& source, const char* paint) {
  // The picture called `paint` becomes what the fade ends in; the other three keep their names. A
  // picture that `source` lacks leaves the earlier one in place.
  for (const auto& [from, to] :
       {std::pair(paint, "_DiffuseTo"), {"_Diffuse", "_Diffuse"}, {"_Normals", "_Normals"}, {"_Mask", "_Mask"}})
    if (const Ref<Texture> picture = source.GetTexture(from)) reveal.SetTexture(to, picture);
}

}  // namespace

void SkinTransition::Init(const Skin& skin) {
  Clear();
  currentSkinModel = ModelReferenceScript::Create(skin.weaponSubtype, &GetObject());
  currentSkinModel->Stand();
  // Read before `SetSkinMaterial`, which puts another material on the renderer.
  const Ref<Material> bare = currentSkinModel->meshRenderer->SharedMaterial();
  currentSkinModel->SetSkinMaterial(revealMaterial);
  currentSkinModel->SetWear(skin.wearQualityName());

  const Ref<Material> reveal = currentSkinModel->meshRenderer->OwnMaterial();
  reveal->SetColor("_EdgeColor", RarityScale::ColorOf(skin.rarity()));
  // Both ends of the fade now show the bare weapon, until `takeSkin` replaces them.
  TakePictures(*reveal, *bare, "_Diffuse");

  const auto takeSkin = [reveal](const Ref<Material>& arrived) { TakePictures(*reveal, *arrived, "_Skin"); };
  SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin, {currentSkinModel.Get(), takeSkin});
}

void SkinTransition::SetTransition(float share) {
  if (currentSkinModel) currentSkinModel->meshRenderer->OwnMaterial()->SetFloat("_Transition", Clamp01(share));
}

void SkinTransition::Clear() {
  if (currentSkinModel) currentSkinModel->GetObject().Destroy();
}

}  // namespace vexa

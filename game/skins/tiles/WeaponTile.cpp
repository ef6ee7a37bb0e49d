#include "game/skins/tiles/WeaponTile.h"

#include "engine/core/Random.h"
#include "engine/ui/RawImage.h"
#include "game/character/PhotoShootRequester.h"
#include "game/economy/RarityScale.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/models/WeaponPlacement.h"
#include "game/skins/models/WeaponStand.h"
#include "game/skins/tiles/RarityHeader.h"
#include "game/skins/tiles/SkinDetailsPage.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(WeaponTile, Component, hideName, namelessHeader, initiateRandomSkin, mode3DEnganged,
                   VisualsParentObject, rarityHeader, typeLabel, nameLabel, valueLabel, skinIcon, collumnButton,
                   wearAndTearDots, weaponShadow, weaponShadowSmall, loadSpinner, rarityGlow, rarityLight, weaponStand)

constexpr float kGlowAlpha = 0.35f;
constexpr int kShadowFadeFrames = 60;
constexpr float kSpinnerFadeSeconds = 0.5f;

void WeaponTile::Start() {
  if (initiateRandomSkin)
    APICallManager::Instance()->Post(ApiCalls::GET_SKIN_STORE, {this, &WeaponTile::OnSuccessRandomSkinFromStore});
}

void WeaponTile::OnSuccessRandomSkinFromStore(const Json& results) {
  auto skins = Read<std::vector<WeaponSkinDTO>>(Member(results, "data"), "skins");
  if (skins.empty()) return;
  // Never the last one, which is the store's free skin.
  SetData({Skin(std::move(skins.at(Random::Shared().Range(0, static_cast<int>(skins.size()) - 1))))});
}

void WeaponTile::SetData(const SkinventoryCollumnData& data, Ref<GamePage> page, Ref<Texture> texture) {
  if (page) parent = page;
  const Skin& skin = skinData.emplace(Skin(data.skinData));
  indexInList = data.index;
  if (page && !mode3DEnganged) collumnButton->SetupWithoutTextChanges({this, &WeaponTile::OpenDetails});

  if (!hideName) {
    SetRarityHeader(skin.rarity());
    if (!namelessHeader) nameLabel->SetText(skin.name());
  }
  const Color color = RarityScale::ColorOf(skin.rarity());
  rarityGlow->SetColor(color.WithAlpha(kGlowAlpha));
  if (rarityLight) rarityLight->SetColor(color.WithAlpha(rarityLight->GetColor().a));
  typeLabel->SetText(skin.weaponSubtype);
  if (valueLabel) valueLabel->SetText(ValueText(skin));
  wearAndTearDots->Init(skin.wearQualityName());
  VisualsParentObject->SetActive(true);

  HideShadows();
  if (mode3DEnganged) return ShowSkinDetails(skin);
  ShowPicture(std::move(texture));
}

std::string WeaponTile::ValueText(const Skin& skin) {
  return UtilityFunctions::CashToString(skin.value(), true, std::to_string(skin.value()).size() > 7);
}

void WeaponTile::OpenDetails() {
  // A copy, since the page may fill this tile anew.
  if (auto* page = dynamic_cast<SkinDetailsPage*>(parent.Get())) page->ShowSkinDetails(Skin(*skinData));
}

void WeaponTile::SetRarityHeader(int rarity) { nameLabel = RarityHeader::ReplaceForSkin(rarityHeader, rarity); }

Color WeaponTile::RarityColor(int rarity, bool useAlpha) {
  const Color color = SkinUtility::GetRarityColor(rarity);
  return useAlpha ? color.WithAlpha(kGlowAlpha) : color;
}

// The picture.

void WeaponTile::ShowPicture(Ref<Texture> texture) {
  pictureRetry.Stop();
  const Ref<PhotoShootRequester> requester = skinIcon->Get<PhotoShootRequester>();
  // The studio shows the icon again with its picture.
  skinIcon->SetActive(bool(texture));
  searchForIcon = true;
  if (!texture) return requester->Init(*skinData);
  requester->CancelPhotoShoot();
  requester->SetTexture(std::move(texture));
}

/// What was still to be done for the picture ended when the tile went off, as with its tab, and begins anew.
void WeaponTile::Enable() { searchForIcon = skinData.has_value(); }

void WeaponTile::Update() {
  if (!searchForIcon || !skinIcon->IsActiveInTree()) return;
  searchForIcon = false;
  EnableModelShadowFromWeaponSubtype(skinData->weaponSubtype);
  if (skinIcon->Get<PhotoShootRequester>()->isMakeshift) pictureRetry = StartTask(RetakePicture());
}

/// Asks for the textures that failed to come, and once all are there has the picture taken anew.
Task WeaponTile::RetakePicture() {
  constexpr float kFirstWait = 5, kLastWait = 320;
  SkinCacheManager& cache = SkinCacheManager::Instance();
  for (float seconds = kFirstWait; seconds <= kLastWait; seconds *= 2) {
    co_await Seconds(seconds);
    const auto isAnswered = std::make_shared<bool>(false);
    cache.GetSkinMaterial(SkinCacheManager::Template(), *skinData,
                          [isAnswered](const Ref<Material>&) { *isAnswered = true; });
    co_await Until([isAnswered] { return *isAnswered; });
    if (cache.Kept(*skinData)) co_return ShowPicture(nullptr);
  }
}

void WeaponTile::HidePicture() {
  pictureRetry.Stop();
  skinIcon->Get<PhotoShootRequester>()->CancelPhotoShoot();
  skinIcon->SetActive(false);
  HideShadows();
}

void WeaponTile::EnableModelShadowFromWeaponSubtype(std::string_view weaponSubtype) {
  HideShadows();
  const bool isBig = WeaponPlacement::Of(weaponSubtype).shadow == WeaponPlacement::Shadow::Big;
  const Ref<Image> shadow = isBig ? weaponShadow : weaponShadowSmall;
  shadow->SetActive(true);
  shadowFade = StartTask(FadeInShadow(shadow));
}

void WeaponTile::HideShadows() {
  shadowFade.Stop();
  weaponShadow->SetActive(false);
  weaponShadowSmall->SetActive(false);
}

Task WeaponTile::FadeInShadow(Ref<Image> shadow) {
  // By the tint, so that the colour keeps the template's alpha.
  for (int frame = 1; frame <= kShadowFadeFrames; ++frame) {
    shadow->SetTint(Color().WithAlpha(static_cast<float>(frame) / kShadowFadeFrames));
    co_await EndOfFrame();
  }
}

// The model.

void WeaponTile::ShowSkinDetails(const Skin& skin) {
  weaponStand->Clear();
  Tween::Cancel(spinnerFade);
  loadSpinner->SetColor(Color::White());
  loadSpinner->SetActive(true);

  const auto show = [this, skin, request = ++newestRequest](const Ref<Material>& material) {
    if (request == newestRequest) Show3dViewer(material, skin);
  };
  SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin, {this, show});
}

void WeaponTile::Show3dViewer(const Ref<Material>& material, const Skin& skin) {
  spinnerFade = Tween::Tint(Ref<Image>(loadSpinner), Color::White().WithAlpha(0), kSpinnerFadeSeconds)
                    .Then({this, [this] { loadSpinner->SetActive(false); }});
  weaponStand->Show(ModelReferenceScript::Create(skin, material), skin.weaponSubtype);
}

}  // namespace vexa

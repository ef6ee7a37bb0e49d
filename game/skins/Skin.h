#pragma once

#include "game/net/DataAccessObject.h"
#include "game/skins/SkinUtility.h"
#include "game/skins/WeaponSkinDTO.h"

namespace vexa {

/// A weapon skin, as every screen reads it.
class Skin : public DataAccessObject<WeaponSkinDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int id() const { return dto->id; }
  int typeID() const { return dto->type_id; }
  const std::string& name() const { return dto->name; }
  /// 1 (common) to 5, unchecked.
  int rarity() const { return dto->rarity; }
  std::int64_t value() const { return dto->value; }
  std::int64_t timeAcquired() const { return dto->time_acquired; }
  int collectionID() const { return dto->collection_id; }
  const std::string& collectionName() const { return dto->collection; }

  /// Who has it equipped; 0 for nobody.
  std::int64_t playerID() const { return dto->player_id; }
  void SetPlayerID(std::int64_t playerID) { dto->player_id = static_cast<int>(playerID); }

  /// The key, such as "ak47"; `weaponSubtype` is the name to show.
  const std::string& weaponName() const { return dto->weapon; }
  /// The key, such as "rif".
  const std::string& category() const { return dto->category; }
  std::string categoryName() const { return SkinUtility::GetWeaponCategoryName(dto->category); }

  /// The wear value, rounded down.
  int wearAndTear() const;
  /// The key, such as "ft".
  const std::string& wearQualityName() const { return dto->wear_quality; }
  int wearQualityInt() const { return SkinUtility::GetWearQualityAsInt(dto->wear_quality); }

  // File names on the content host, unchecked; empty where the weapon's default applies.
  std::string textureNameDiffuse() const { return TextureName("d"); }
  std::string textureNameNormal() const { return TextureName("n"); }
  std::string textureNameWear() const { return TextureName("w"); }

  /// In the store, where 0 marks the free skin.
  std::int64_t price() const { return dto->price.value_or(0); }
  std::int64_t expiresIn() const { return dto->expires_in.value_or(0); }
  bool canPurchase() const { return dto->can_purchase.value_or(false); }

  SkinUtility::WeaponType weaponType = SkinUtility::WeaponType::Pistol;  ///< of demo skins only
  /// "AK47", "USP-S", "Bayonet": models and default textures go by this name.
  std::string weaponSubtype = SkinUtility::GetWeaponName(dto->weapon);
  std::string modelName;  ///< of demo skins only

 private:
  std::string TextureName(std::string_view key) const;
};

}  // namespace vexa

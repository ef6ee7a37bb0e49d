// Scripts make the weapons, artworks and crates, and the game finds them by name alone: the two must agree.

#include <set>

#include "engine/core/Text.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Model.h"
#include "engine/draw/Texture.h"
#include "game/economy/CrateName.h"
#include "game/skins/SkinUtility.h"
#include "server/world/Catalogue.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

class ShippedArt : public DrivenTest {};

TEST_F(ShippedArt, EveryWeaponHasItsModelAndPicturesWithinSixMegabytes) {
  // Many designs share a weapon; the set of pointers leaves each weapon once.
  std::set<const server::Weapon*> weapons;
  for (const server::SkinType& type : server::SkinTypes()) weapons.insert(type.weapon);
  EXPECT_EQ(weapons.size(), 23);

  for (const server::Weapon* weapon : weapons) {
    const std::string name = ToLower(SkinUtility::GetWeaponName(weapon->key));
    SCOPED_TRACE(name);
    double bytes = 0;
    for (const char* ending : {"_default_diff", "_default_normals", "_default_wear"}) {
      const Ref<Texture> picture = Texture::Load("skins/" + name + ending);
      ASSERT_TRUE(picture) << ending;
      // Four bytes a pixel, and a third more for the mipmaps. Three pictures of 512 by 512 come to
      // 4.2 million bytes and fit; a single one of 1024 by 1024 takes 5.6 million and leaves
      // little for the other two.
      bytes += picture->Width() * picture->Height() * 4 * 4 / 3.0;  // with mipmaps
    }
    EXPECT_LE(bytes, 6e6);

    const Ref<Object> mesh = Model::Load("models/weapons/" + name)->Instantiate()->Find(name);
    // Knives and gloves are done here, as the points below are asked only of the other weapons.
    if (weapon->category == "kni" || weapon->category == "glo") continue;
    // The muzzle has to lie where the mesh ends in front, and the left hand lower than the muzzle.
    const float front = mesh->Get<MeshRenderer>()->LocalBounds().max.z;
    EXPECT_NEAR(mesh->Find("muzzle")->LocalPosition().z, front, 0.005);
    EXPECT_LT(mesh->Find("leftHand")->LocalPosition().y, mesh->Find("muzzle")->LocalPosition().y);
  }
}

TEST_F(ShippedArt, OnlyTheTwoTopRaritiesNeedNoDownload) {
  for (const server::SkinType& type : server::SkinTypes()) {
    const std::string file = type.Texture();
    const Ref<Texture> artwork = Texture::Load("skins/" + file.substr(0, file.rfind('.')));
    // Checks both ways: an artwork of rarity 4 or 5 must load, and one below must not be there.
    EXPECT_EQ(static_cast<bool>(artwork), type.rarity >= 4) << file;
  }
}

TEST_F(ShippedArt, EveryCrateHasItsModelAndItsFlatPicture) {
  std::set<std::string> names;
  for (const char* type : {"general", "skin", "tactics", "ladder", "trade_offer", "skin_cataclysm", "skin_vanguard",
                           "skin_renegade", "skin_false_flag"})
    for (int rarity = 1; rarity <= 5; ++rarity) names.insert(CrateName::GetCrateName(true, rarity, type));
  // Nine types in five rarities make 45 requests but only 24 names, so some combinations share a
  // crate. The set keeps each name once.
  EXPECT_EQ(names.size(), 24);

  for (const std::string& name : names) {
    EXPECT_TRUE(Texture::Load("Crates/" + name)) << name;
    const Ref<Object> crate = Model::Load("models/crates/" + name)->Instantiate();
    for (const char* piece : {"front", "back", "left", "right", "core", "hinge/lid"})
      EXPECT_TRUE(crate->Find("body")->Find(piece)->Get<MeshRenderer>()) << name << ": " << piece;
  }
}

}  // namespace
}  // namespace vexa

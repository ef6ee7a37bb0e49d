#include "engine/draw/Renderer.h"
#include "game/character/CharacterUniformController.h"
#include "game/identity/TShirtShoot.h"
#include "game/identity/logo/LogoAssetManagement.h"
#include "game/identity/shirt/TShirtRetrieverController.h"
#include "tests/game/identity/KitTest.h"

namespace vexa {
namespace {

class ShirtQueueTest : public KitTest {
 protected:
  struct Wearer {
    Ref<Texture> Shirt() const { return material->GetTexture("_Diffuse"); }

    Ref<Material> material;
    Ref<CharacterUniformController> uniform;
  };

  /// Plain cloth in the team's colour, with a crest.
  static TShirtDataObject Plain() { return TShirtPreset{.Colors = {128, 128, 128}}.ToRecord(kShirtLogoPlacements[0]); }

  static Wearer Dress(std::int64_t teamID, std::optional<TShirtDataObject> shirt, const std::string& logoText) {
    const Ref<Object> character = Object::Create("character");
    character->SetActive(false);
    const Wearer wearer{Material::Load("models/plain")->Copy(), character->Add<CharacterUniformController>()};
    wearer.material->SetTexture("_Diffuse", nullptr);
    PageManager::Instance()->tShirtShoot->RequestTextureTShirt(
        wearer.material, teamID, shirt ? std::make_shared<TShirtDataObject>(*shirt) : nullptr, logoText,
        wearer.uniform);
    return wearer;
  }
  Bitmap Worn(const Wearer& wearer) {
    driver.WaitUntil([&] { return wearer.uniform->ready; });
    WaitForFiles();
    return wearer.Shirt()->ReadPixels();
  }

  static Names ShirtFiles() { return Files::List("cache/shirts"); }
  static Bitmap Back(const Bitmap& shirt) { return shirt.Cropped(512, 0, 512, 720); }
  static Vec3 Hue(Pixel pixel) { return glm::normalize(Vec3(pixel.r, pixel.g, pixel.b)); }
};

TEST_F(ShirtQueueTest, ShirtsBakedAmongOtherTeamsLogosHaveTheirOwnColoursAndLogo) {
  std::vector<Wearer> wearers;
  for (int ramp = 0; ramp < 3; ++ramp) wearers.push_back(Dress(ramp + 1, Plain(), LogoText(ramp * 4)));
  for (int id = 0; id < 10; ++id) Ask(TeamWith(100 + id, LogoText(15 - id)));

  for (int ramp = 0; ramp < 3; ++ramp) {
    const Bitmap shirt = Worn(wearers[ramp]);
    const Pixel teamColour =
        Studio().GetAssets().GetSprite(LogoLayer::Colours, ramp * 4)->GetTexture()->ReadPixels().At(128, 0);
    EXPECT_GT(glm::dot(Hue(shirt.At(768, 400)), Hue(teamColour)), 0.9995f) << ramp;
  }
  driver.Wait(1);
  EXPECT_TRUE(Worn(Dress(9, Plain(), LogoText(4))) == Worn(wearers[1])) << "as if it had been baked alone";
}

TEST_F(ShirtQueueTest, TheLogoStandsOnTheFrontAloneAndTheRightWayRound) {
  // A tapering name is taller at its beginning, and this one lies above the logo's middle.
  const std::string nameAlone = ToJsonText(LogoDataObject{{"Meridian Wardens", 0, 1, 150, 4}, {}, {1, 1, 5000}, {}});
  TShirtDataObject design = Plain();
  const Bitmap crest = Worn(Dress(1, design, nameAlone));
  design.LogoScale = 0;
  const Bitmap bare = Worn(Dress(2, design, nameAlone));
  design.LogoScale = 6.1f;
  design.LogoPositionX = 1.18f;
  design.LogoPositionY = 0.72f;
  const Bitmap badge = Worn(Dress(3, design, nameAlone));
  EXPECT_TRUE(Back(crest) == Back(bare));

  // Of the pixels that the logo changes: their mean place, and how many they are.
  const auto print = [&](const Bitmap& shirt) {
    Vec3 sum(0);
    for (int y = 0; y < 720; y += 2)
      for (int x = 0; x < 512; x += 2)
        if (shirt.At(x, y) != bare.At(x, y)) sum += Vec3(x, y, 1);
    return Vec3(Vec2(sum) / sum.z, sum.z);
  };
  const Vec3 large = print(crest), small = print(badge);
  EXPECT_LT(large.x, 252) << "mirrored";
  EXPECT_GT(large.x, 226);
  EXPECT_GT(small.x, large.x + 30);
  EXPECT_LT(small.y, large.y - 30);
  EXPECT_LT(small.z, large.z / 2);
}

TEST_F(ShirtQueueTest, AShirtComesFromTheBakeThenFromDiskThenFromMemory) {
  const Wearer first = Dress(42, Plain(), LogoText(1)), twin = Dress(42, Plain(), LogoText(1));
  const Bitmap baked = Worn(twin);
  EXPECT_EQ(first.Shirt(), twin.Shirt()) << "team mates share one picture";
  const Names files = ShirtFiles();
  ASSERT_EQ(files.size(), 1);

  driver.Wait(2);
  const Wearer fromDisk = Dress(42, Plain(), LogoText(1)), mate = Dress(42, Plain(), LogoText(1));
  EXPECT_FALSE(fromDisk.uniform->ready);
  EXPECT_TRUE(Worn(fromDisk) == baked && Worn(mate) == baked);
  EXPECT_EQ(fromDisk.Shirt(), mate.Shirt());
  EXPECT_EQ(ShirtFiles(), files);

  const Wearer fromMemory = Dress(42, Plain(), LogoText(1));
  EXPECT_TRUE(fromMemory.uniform->ready);
  EXPECT_EQ(fromMemory.Shirt(), fromDisk.Shirt());

  EXPECT_FALSE(Worn(Dress(42, Plain(), LogoText(2))) == baked) << "as it was in an old match";
  EXPECT_EQ(ShirtFiles().size(), 1);
  EXPECT_EQ(Dress(42, Plain(), LogoText(1)).Shirt(), fromDisk.Shirt());
  TShirtCacheManager::Instance().RemoveShirtFromMemory(42);
  EXPECT_FALSE(Dress(42, Plain(), LogoText(1)).uniform->ready);
}

TEST_F(ShirtQueueTest, EveryLivingTargetIsDressedWhateverItsRecords) {
  const TShirtDataObject firstPreset =
      TShirtCreatorPresets::Load("TShirt/presets")->Presets[0].ToRecord(kShirtLogoPlacements[0]);
  TShirtDataObject outside = firstPreset, wild = firstPreset;
  outside.DetailIndex = 8;
  outside.ShapeAIndex = -1;
  outside.ShapeBIndex = 1 << 30;
  wild.LogoScale = wild.ShapeAScale = wild.DetailOffsetX = 3e38f;

  Dress(1, Plain(), LogoText(1));  // and gone before his turn
  const Wearer withoutRecord = Dress(2, std::nullopt, LogoText(1)), withBadIndices = Dress(3, outside, LogoText(1));
  const Wearer withoutLogo = Dress(4, wild, "garbage"), sound = Dress(5, firstPreset, LogoText(1));
  const Bitmap expected = Worn(sound);
  EXPECT_TRUE(Worn(withoutRecord) == expected);
  EXPECT_TRUE(Worn(withBadIndices) == expected);
  EXPECT_TRUE(Worn(withoutLogo).IsOpaque());
  EXPECT_THAT(ShirtFiles(), testing::Not(testing::Contains(testing::HasSubstr("-1-"))));

  Files::Write("cache/shirts/" + ShirtFiles().back(), "cut");
  const Wearer leaving = Dress(6, Plain(), LogoText(1)), again = Dress(5, firstPreset, LogoText(1));
  driver.WaitFrames(2);
  leaving.uniform->GetObject().Destroy();
  leaving.material->Destroy();
  EXPECT_TRUE(Worn(again) == expected);
  EXPECT_EQ(TakeErrors().size(), 1) << "the damaged file";
}

TEST_F(ShirtQueueTest, TheRetrieverServesRequestsOfOneFrameInTurn) {
  const auto retriever = Template::Load("TShirt/TShirtRetriever")->Instantiate<TShirtRetrieverController>();
  EXPECT_FALSE(retriever->GetPlayerTShirt());
  EXPECT_TRUE(Files::FolderExists("TShirt"));

  std::vector<Bitmap> shirts;
  for (const int ramp : {1, 2})
    retriever->GetOpponentTShirt(ToJsonText(Plain()), LogoText(ramp),
                                 [&](const Ref<Texture>& shirt) { shirts.push_back(shirt->ReadPixels()); });
  driver.WaitUntil([&] { return shirts.size() == 2; });
  for (const int ramp : {1, 2}) EXPECT_TRUE(shirts[ramp - 1] == Worn(Dress(ramp, Plain(), LogoText(ramp))));
}

}  // namespace
}  // namespace vexa

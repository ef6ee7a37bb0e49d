#include <set>

#include "engine/assets/Template.h"
#include "engine/ui/RawImage.h"
#include "game/app/DataManager.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/tiles/SkinDetailsPage.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/skins/viewer/Skin3DViewer_New.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/GiftCrates.h"

namespace vexa {
namespace {

using server::SkinTypes;
using testing::ElementsAre;

class SkinViewsPage : public GamePage, public SkinDetailsPage {
 public:
  void ShowSkinDetails(const Skin& skin) override { opened.push_back(skin.id()); }

  std::vector<int> opened;

 private:
  void Start() override {}
};

class SkinViewsTest : public GameTest {
 protected:
  SkinViewsTest() { LogIn(); }

  template <class T>
  static Ref<T> Place(const char* path) {
    return Template::Load(path)->Instantiate<T>(PageManager::Instance()->pageHolder);
  }
  Ref<Material> MaterialOf(const Skin& skin) {
    Ref<Material> made;
    SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin,
                                                 [&](const Ref<Material>& material) { made = material; });
    driver.WaitUntil([&] { return bool(made); });
    return made;
  }
  void OpenOffer(std::int64_t price, std::int64_t cash) {
    Skin skin = SkinOf(SkinTypes()[0]);
    skin.GetDataTransferObject().price = price;
    DataManager::Instance().SetCash(cash);
    Skin3DViewer_New::OpenOffer(PageManager::Instance().Get(), skin, [this](const Skin&) { ++bought; });
    driver.WaitFor("withButtonParent");
    driver.Wait(0.5);
  }

  int bought = 0;
};

TEST_F(SkinViewsTest, ADesignsMaterialIsMadeOnceButNotThatOfSkinsWithoutADesign) {
  EXPECT_EQ(MaterialOf(SkinOf(SkinTypes()[0], "fn")), MaterialOf(SkinOf(SkinTypes()[0], "bs")));
  EXPECT_EQ(server.Requests("content/*").size(), 1);

  const auto bareOf = [&](const char* weapon) {
    return MaterialOf(SkinUtility::GetSkin(1, "Demo", 1, {}, weapon, ""))->GetTexture("_Skin")->Name();
  };
  EXPECT_EQ(bareOf("AWP"), "awp_default_diff");
  EXPECT_EQ(bareOf("USP-S"), "usp-s_default_diff");
}

TEST_F(SkinViewsTest, AMaterialIsNotKeptAfterAnyOfItsDownloadsFailed) {
  Skin skin = SkinOf(SkinTypes()[0]);
  skin.GetDataTransferObject().textures =
      ParseJson(Format(R"({"d": "{0}", "n": "missing.png", "w": "awp_default_wear"})", SkinTypes()[0].Texture()));
  server.Answer("content/skins/" + SkinTypes()[0].Texture(), server::Fault::Late(1));
  const Ref<Material> first = MaterialOf(skin);
  EXPECT_EQ(first->GetTexture("_Normals")->Name(), ToLower(skin.weaponSubtype) + "_default_normals");
  EXPECT_EQ(first->GetTexture("_Mask")->Name(), "awp_default_wear");
  EXPECT_NE(MaterialOf(skin), first);
  TakeErrors();
}

TEST_F(SkinViewsTest, EveryWeaponFillsItsFrameAroundItsMiddle) {
  std::set<std::string> names;
  for (const server::SkinType& type : SkinTypes()) {
    const auto model = ModelReferenceScript::Create(SkinOf(type).weaponSubtype, nullptr);
    names.insert(model->GetObject().Name());
    model->Stand();
    std::vector<Vec3> points = model->meshRenderer->GetMesh()->Vertices();
    for (Vec3& point : points) point = model->meshRenderer->GetObject().PointToWorld(point);
    const Bounds bounds = Bounds::Around(points);
    const Vec2 filled = Vec2(bounds.Size()) / ModelReferenceScript::kFrame;
    EXPECT_NEAR(std::max(filled.x, filled.y), 1, 0.01) << type.weapon->key;
    EXPECT_LT(glm::length(bounds.Center()), 1) << type.weapon->key;
  }
  EXPECT_EQ(names.size(), 23);
}

TEST_F(SkinViewsTest, ATileIn3DShowsOnlyItsNewestSkinInItsWear) {
  const auto tile = Place<WeaponTile>("Controls/WeaponTile3D");
  server.Answer("content/skins/" + SkinTypes()[0].Texture(), server::Fault::Late(2));
  tile->SetData({SkinOf(SkinTypes()[17], "fn")});
  tile->SetData({SkinOf(SkinTypes()[0], "bs")});
  tile->SetData({SkinOf(SkinTypes()[1], "ww")});
  driver.Wait(3);

  const auto models = tile->GetObject().GetAllBelow<ModelReferenceScript>();
  ASSERT_EQ(models.size(), 1);
  EXPECT_EQ(models[0]->GetObject().Name(), SkinOf(SkinTypes()[1]).weaponSubtype);
  EXPECT_EQ(models[0]->meshRenderer->SharedMaterial()->GetFloat("_WearLevel"), 0.75f);
  EXPECT_FALSE(driver.Sees("loadSpinner"));
}

TEST_F(SkinViewsTest, AReusedTileKeepsAGivenPictureAndItsShadowAndOpensItsNewestSkin) {
  const auto tile = Place<WeaponTile>("Controls/WeaponTile");
  const Ref<SkinViewsPage> page = Object::Create("page")->Add<SkinViewsPage>();
  const Ref<Texture> given = Texture::Load("Icons/skins");
  Skin pistol = SkinOf(SkinTypes()[17]);
  pistol.weaponSubtype = "Glock";
  tile->SetData({SkinOf(SkinTypes()[0])}, page);
  tile->SetData({pistol}, {}, given);
  driver.Wait(2);

  EXPECT_EQ(tile->skinIcon->GetTexture(), given);
  EXPECT_TRUE(driver.Sees("weaponShadowSmall"));
  EXPECT_EQ(driver.Text("WeaponTile/Legendary"), pistol.name());
  EXPECT_FALSE(driver.Sees("WeaponTile/Common"));
  driver.Tap("WeaponTile");
  EXPECT_THAT(page->opened, ElementsAre(pistol.id()));
}

TEST_F(SkinViewsTest, ARandomTileNeverTakesTheStoresLastSkin) {
  const std::string first = SkinRecord(SkinTypes()[17]), second = SkinRecord(SkinTypes()[16]);
  const std::pair<std::string, int> cases[] = {{first, 18}, {first + "," + second, 18}, {"", 0}};
  for (const auto& [offers, shown] : cases) {
    server.Answer("skin/get-store", server::Fault::Reply(200, R"({"data": {"skins": [)" + offers + "]}}"), 1);
    const auto tile = Place<WeaponTile>("Controls/WeaponTile");
    tile->initiateRandomSkin = true;
    driver.Wait(0.2);
    EXPECT_EQ(tile->skinData ? tile->skinData->id() : 0, shown);
  }
}

TEST_F(SkinViewsTest, TheSteppedBarFillsUpToItsStar) {
  const auto bar = Place<StarSteppedProgressBar>("Controls/StepBar");
  const auto look = [&] {
    std::string steps;
    for (const Ref<Image>& step : bar->progressSteps)
      steps += step->GetSprite()->Name().ends_with("filled") ? '#' : '.';
    return steps + (driver.Sees("reachedMaxParticle") ? "*" : "");
  };
  for (const auto& [wear, expected] : {std::pair("fn", "#####*"), {"bs", "#...."}, {"mw", "####."}, {"??", "####."}}) {
    bar->Init(wear);
    EXPECT_EQ(look(), expected) << wear;
  }
  for (const auto& [level, expected] : {std::pair(0, "....."), {1, "#...."}, {8, "....."}}) {
    bar->Init(level);
    EXPECT_EQ(look(), expected) << level;
  }
}

TEST_F(SkinViewsTest, TheStoresViewerSellsAfterAConfirmationOrLeadsToTheShop) {
  OpenOffer(0, 0);
  driver.Tap("text:Free!");
  EXPECT_EQ(bought, 1);

  OpenOffer(5000, 5000);
  driver.Tap("text:5,000");
  EXPECT_EQ(bought, 1);
  driver.Wait(0.5);
  driver.Tap("tradeButton");
  EXPECT_EQ(bought, 2);

  OpenOffer(5000, 4999);
  driver.Tap("tradeButton");
  EXPECT_FALSE(ModalManager::Instance()->CurrentModal());
  EXPECT_EQ(PageManager::Instance()->DestinationPageState(), PageState::SHOP);
  EXPECT_EQ(bought, 2);
}

TEST_F(SkinViewsTest, TheOwnersViewerTurnsWithADragAndLeadsToTheSquad) {
  Skin3DViewer_New::OpenOwned(PageManager::Instance().Get(), SkinOf(SkinTypes()[17], "mw"), {}, true);
  driver.Wait(0.5);
  EXPECT_THAT(driver.Texts("withoutButtonParent"),
              testing::IsSupersetOf({"Mildly worn", "Value 12,500", "Not equipped"}));

  const Ref<Object> stand = driver.Get("withoutButtonParent/weaponStand");
  const auto angle = [&] { return driver.Get("modelparent")->LocalEuler().y; };
  const Vec2 middle = driver.PointOf(stand), quarter(stand->Width() * stand->WorldScale().x / 4, 0);
  const float before = angle();
  driver.Drag(middle - quarter, middle + quarter);
  const float released = angle();
  EXPECT_NEAR(DeltaAngle(before, released), -90, 2);
  driver.Wait(0.9);
  EXPECT_EQ(angle(), released);
  driver.Wait(1);
  EXPECT_LT(DeltaAngle(released, angle()), -3);

  driver.Tap("equipBtn");
  driver.WaitFrames(3);
  EXPECT_FALSE(ModalManager::Instance()->CurrentModal());
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("selectedSkinID"), 18);
}

}  // namespace
}  // namespace vexa

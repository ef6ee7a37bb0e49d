#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/Model.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Animator.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

class ModelsInPagesTest : public DrivenTest {
 protected:
  /// How many pixels differ within `reach` of a point on the screen.
  static int Differences(const Bitmap& a, const Bitmap& b, Vec2 point, int reach) {
    int count = 0;
    const glm::ivec2 middle(point.x, a.Height() - point.y);
    for (int y = middle.y - reach; y < middle.y + reach; ++y)
      for (int x = middle.x - reach; x < middle.x + reach; ++x) count += a.At(x, y) != b.At(x, y);
    return count;
  }
};

TEST_F(ModelsInPagesTest, ThePersonStandsBetweenCardAndNamePlate) {
  showcase.Show("Samples/Models");
  driver.Wait(1);
  const Vec2 chest = driver.PointOf("Chest");
  const Vec2 shin(driver.PointOf("RightLeg").x, driver.PointOf("namePlate").y);
  const Bitmap whole = Screen::Picture();
  driver.Get("person")->SetActive(false);
  const Bitmap empty = Screen::Picture();
  EXPECT_EQ(Differences(whole, empty, chest, 5), 100);
  EXPECT_EQ(Differences(whole, empty, shin, 5), 0);

  showcase.canvas->FindBelow("person")->SetActive(true);
  driver.Get("namePlate")->SetAnchoredPosition3D({driver.Get("namePlate")->AnchoredPosition(), 300});
  EXPECT_EQ(Differences(Screen::Picture(), empty, shin, 5), 100);
}

TEST_F(ModelsInPagesTest, ThePersonBreathesTheWeaponTurnsAndTheCrateOpensAtATap) {
  showcase.Show("Samples/Models");
  driver.Wait(2);
  const Bitmap before = Screen::Picture();
  const Vec2 aboveCrate = driver.PointOf("crate") + Vec2(0, 250);
  const Ref<ParticleSystem> sparks = showcase.canvas->GetBelow<ParticleSystem>(Inactive::Include);
  driver.Wait(1);
  const Bitmap later = Screen::Picture();
  EXPECT_GT(Differences(before, later, driver.PointOf("Chest"), 50), 1000);
  EXPECT_GT(Differences(before, later, driver.PointOf("weapon"), 50), 1000);
  EXPECT_EQ(Differences(before, later, aboveCrate, 10), 0);
  EXPECT_EQ(sparks->ParticleCount(), 0);

  driver.Tap("crateArea");
  driver.Wait(0.8);
  EXPECT_GT(sparks->ParticleCount(), 0);
  EXPECT_GT(driver.Get("lid")->Forward().y, 0.5f);
  EXPECT_EQ(Differences(before, Screen::Picture(), aboveCrate, 10), 400);

  driver.Tap("openButton");
  driver.Wait(2);
  EXPECT_TRUE(driver.Get("crate")->Get<Animator>()->IsInState("Idle"));
  EXPECT_EQ(sparks->ParticleCount(), 0);
}

Task Photograph(std::vector<Bitmap>* pictures) {
  co_await Seconds(0.5f);
  const Ref<Object> studio = Template::Load("Samples/Models/HeadStudio")->Instantiate();
  for (int take = 0; take < 2; ++take) {
    const Ref<RenderTexture> film = RenderTexture::Borrow(512, 512);
    studio->GetBelow<Camera>()->RenderInto(film);
    pictures->push_back(film->ReadPixels());
    RenderTexture::GiveBack(film);
  }
  studio->Destroy();
}

TEST_F(ModelsInPagesTest, AHeadPictureTakenInsideATaskIsTheSameEveryTime) {
  const Ref<Object> page = showcase.Show("Samples/Models");
  std::vector<Bitmap> pictures;
  for (int sitting = 0; sitting < 2; ++sitting) {
    page->StartTask(Photograph(&pictures));
    driver.Wait(0.7);
    Screen::Draw();
  }

  ASSERT_EQ(pictures.size(), 4);
  for (const Bitmap& picture : pictures) EXPECT_TRUE(picture.ToPng() == pictures.front().ToPng());
  const Bitmap& picture = pictures.front();
  EXPECT_EQ(picture.Size(), (PixelSize{512, 512}));
  for (const int x : {0, 60, 450, 511}) EXPECT_EQ(picture.At(x, 200), Pixel{}) << x;
  const Pixel nose = picture.At(256, 290), jersey = picture.At(256, 505);
  EXPECT_EQ(nose.a, 255);
  EXPECT_TRUE(nose.r > nose.g && nose.g > nose.b && nose.r > 150);
  EXPECT_GT(jersey.b, jersey.r);
}

TEST_F(ModelsInPagesTest, EveryModelAndItsMaterialsLoadAndCompile) {
  const std::vector<std::string> models = Assets::List("models", ".glb", true);
  ASSERT_FALSE(models.empty());
  for (const std::string& path : models) {
    // What only collides is never drawn, and has no material.
    if (path.ends_with("-solid")) continue;
    for (const Ref<Renderer>& renderer : Model::Load(path)->Prototype().GetAllBelow<Renderer>())
      EXPECT_THAT(renderer->SharedMaterials(), testing::Each(testing::Ne(Material::Load("models/plain")))) << path;
  }
  for (const std::string& path : Assets::List("models", ".material", true))
    for (const char* variant : {"", "TANGENTS"}) EXPECT_TRUE(Material::Load(path)->Use(variant)) << path;
}

}  // namespace
}  // namespace engine

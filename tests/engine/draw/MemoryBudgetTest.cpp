#include "engine/draw/MemoryBudget.h"

#include <SDL.h>

#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Model.h"
#include "engine/platform/Memory.h"
#include "engine/platform/PngFile.h"
#include "engine/platform/WindowEvents.h"
#include "engine/ui/RawImage.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

class MemoryBudgetTest : public Stage {
 protected:
  static Ref<Texture> Packed(int side, Pixel color) { return Texture::FromPng(Bitmap(side, side, color).ToPng()); }
  static std::int64_t Decoded() { return Device::Counted().picturesDecoded; }

  /// The middle of the screen in the last of them.
  Pixel DrawFrames(int count) {
    for (int frame = 0; frame < count; ++frame) {
      app.Step();
      Screen::Draw();
    }
    return Screen::Picture().At(Screen::Width() / 2, Screen::Height() / 2);
  }

  Ref<RawImage> AddRawImage(float side) {
    Screen::SetSize({static_cast<int>(side), static_cast<int>(side)});
    return AddBox(root, {0, 0, side, side})->Add<RawImage>();
  }

  MemoryBudget& budget = MemoryBudget::Current();
};

TEST_F(MemoryBudgetTest, HeldPicturesLeaveAndComeBackHoweverTheyAreDrawn) {
  budget.SetLimit(0);
  for (const auto& [how, side, shownSide] :
       {std::tuple{"on a shared page", 32, 32}, {"as it is", 400, 400}, {"halved", 800, 400}}) {
    SCOPED_TRACE(how);
    const Ref<RawImage> image = AddRawImage(shownSide);
    const Ref<Texture> texture = Packed(side, kRed);
    image->SetTexture(texture);
    EXPECT_EQ(DrawFrames(1), kRed);

    image->SetActive(false);
    DrawFrames(4);
    EXPECT_EQ(budget.BytesInUse(), 0);

    const std::int64_t decoded = Decoded();
    image->SetActive(true);
    EXPECT_EQ(DrawFrames(0), kRed);
    EXPECT_EQ(DrawFrames(10), kRed);
    EXPECT_EQ(Decoded(), decoded + 1) << "what is on the screen stays";
    image->GetObject().Destroy();
  }
}

TEST_F(MemoryBudgetTest, ThePictureUsedLongestAgoLeavesFirstAndCanBeUnpackedAhead) {
  budget.SetLimit(2 * 400 * 400 * sizeof(Pixel));
  const Ref<RawImage> image = AddRawImage(400);
  const Ref<Texture> red = Packed(400, kRed), green = Packed(400, kGreen), blue = Packed(400, kBlue);
  Screen::Draw();
  for (const Ref<Texture>& texture : {red, green, blue, red}) {
    image->SetTexture(texture);
    Screen::Draw();
  }
  DrawFrames(4);
  EXPECT_FALSE(red->NeedsUnpacking());
  EXPECT_TRUE(green->NeedsUnpacking());
  EXPECT_FALSE(blue->NeedsUnpacking());

  const std::int64_t decoded = Decoded();
  PngFile::Prefetch(green);
  image->SetTexture(green);
  EXPECT_EQ(DrawFrames(1), kGreen);
  EXPECT_EQ(Decoded(), decoded);
}

TEST_F(MemoryBudgetTest, WhatIsStaleGoesByALowerLimitThanWhatTheSceneHasJustUsed) {
  for (const bool isNewScene : {true, false}) {
    SCOPED_TRACE(isNewScene ? "a new scene" : "five minutes");
    int evicted = 0;
    MemoryBudget::Share older([&] { evicted += 1; }), newer([&] { evicted += 2; });
    older.Use(25 << 20);
    newer.Use(25 << 20);
    for (int frame = 0; frame < 30; ++frame) app.Step();
    EXPECT_EQ(evicted, 0);

    if (isNewScene) budget.BeginScene();
    for (int frame = 0; frame < (isNewScene ? 1 : 9000); ++frame) app.Step();
    EXPECT_EQ(evicted, 1);
  }
}

TEST_F(MemoryBudgetTest, WhatPicturesShowedIsStaleASecondAfterTheLastOfThem) {
  int evicted = 0;
  MemoryBudget::Share older([&] { evicted += 1; }), newer([&] { evicted += 2; });
  older.Use(25 << 20);
  newer.Use(25 << 20);
  for (int picture = 0; picture < 4; ++picture) {
    camera->Capture(4, 4);
    app.Run(0.8);
  }
  EXPECT_EQ(evicted, 0);
  app.Run(0.4);
  EXPECT_EQ(evicted, 1);
}

TEST_F(MemoryBudgetTest, AReducedPictureTakesThePlaceOfTheFullOneAndComesBackReduced) {
  Bitmap picture(800, 400, kRed);
  std::ranges::fill(picture.Pixels().last(800 * 200), kBlue);
  const Ref<Texture> full = Texture::FromPng(picture.ToPng());
  EXPECT_EQ(full->Reduced(401), full);

  const Ref<Texture> reduced = full->Reduced(150);
  ASSERT_EQ(reduced->Size(), (PixelSize{200, 100}));
  EXPECT_EQ(budget.BytesInUse(), 200 * 100 * sizeof(Pixel));
  EXPECT_EQ(full->Reduced(200), reduced);
  const Bitmap first = reduced->ReadPixels();
  EXPECT_EQ(first.At(199, 49), kRed);
  EXPECT_EQ(first.At(0, 50), kBlue);

  for (const bool isAhead : {true, false}) {
    budget.EvictAll();
    if (isAhead) PngFile::Prefetch(reduced);
    app.Step();
    EXPECT_EQ(reduced->NeedsUnpacking(), !isAhead);
    EXPECT_EQ(reduced->ReadPixels(), first);
  }
  EXPECT_EQ(full->ReadPixels(), picture);
}

TEST_F(MemoryBudgetTest, TheLowMemoryEventEmptiesItAndModelsComeBackAsTheyWere) {
  Screen::SetSize({200, 100});
  const auto addCrate = [&](float x) {
    const Ref<Object> crate = Model::Load("models/crates/crate_standard_legendary")->Instantiate(root);
    crate->SetLocalScale(Vec3(80));
    crate->SetAnchoredPosition({x, -30});
    return crate;
  };
  addCrate(0);
  // A mesh that was changed must not be read from its file again.
  const Ref<Mesh> lid = addCrate(60)->FindBelow("lid")->Get<MeshRenderer>()->GetMesh();
  std::vector<Vec3> raised = lid->Vertices();
  for (Vec3& vertex : raised) vertex.y += 0.2f;
  lid->SetVertices(raised);
  const Bitmap before = Screen::Picture();
  ASSERT_NE(before, Bitmap(200, 100, kBlack));

  SDL_Event lowMemory{.type = SDL_APP_LOWMEMORY};
  SDL_PushEvent(&lowMemory);
  WindowEvents().Pump();
  EXPECT_EQ(budget.BytesInUse(), 0);
  EXPECT_EQ(Screen::Picture(), before);
  EXPECT_EQ(lid->Vertices(), raised);
}

TEST_F(MemoryBudgetTest, FreedMemoryGoesBackToTheSystemOnlyOnceNothingMoreComes) {
#if __has_feature(address_sanitizer)
  GTEST_SKIP() << "the sanitizers bring an allocator of their own";
#endif
  budget.SetLimit(0);
  MemoryBudget::Share evicted([] {});
  evicted.Use(5 << 20);
  constexpr std::size_t kFreed = 200 << 20;
  std::vector<char>(kFreed, 1);

  const std::size_t before = Memory::ResidentBytes();
  for (int picture = 0; picture < 4; ++picture) {
    camera->Capture(4, 4);
    app.Run(0.8);
  }
  EXPECT_GT(Memory::ResidentBytes(), before - kFreed / 2);
  app.Run(0.4);
  EXPECT_LT(Memory::ResidentBytes(), before - kFreed / 2);
}

}  // namespace
}  // namespace engine

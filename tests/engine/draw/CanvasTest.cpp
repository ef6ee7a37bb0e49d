#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectMask.h"
#include "tests/engine/draw/Stage.h"

namespace engine {

class DrawCanvas : public Stage {
 protected:
  /// What is hit at each pixel, by the letter of its colour.
  static std::string Hit() {
    Bitmap map(4, 4, kBlack);
    for (int y = 0; y < 4; ++y)
      for (int x = 0; x < 4; ++x)
        if (const Ref<Graphic> hit = Graphic::HitAt({x + 0.5f, 3.5f - y})) map.At(x, y) = ToPixel(hit->GetColor());
    return LettersOf(map);
  }

  static void ExpectSeenAndHit(const std::string& rows, std::source_location place = std::source_location::current()) {
    EXPECT_EQ(Seen(), rows) << "seen, line " << place.line();
    EXPECT_EQ(Hit(), rows) << "hit, line " << place.line();
  }

  static Ref<Object> AddMask(const Ref<Object>& parent, Vec4 box, std::string_view shape) {
    const Ref<Image> image = AddImage(parent, box, SpriteOf(shape));
    image->SetMinHitAlpha(0.5f);
    image->GetObject().Add<Mask>()->SetShowsGraphic(false);
    return &image->GetObject();
  }

  static std::int64_t BatchesDrawn() {
    const std::int64_t before = Device::Counted().canvasBatches;
    Screen::Draw();
    return Device::Counted().canvasBatches - before;
  }
};

TEST_F(DrawCanvas, ScalesToTheScreen) {
  using enum Canvas::Scaling;
  const struct {
    Canvas::Scaling scaling;
    PixelSize screen;
    Vec2 size;
  } cases[] = {
      {MatchHeight, {2880, 1440}, {1440, 720}}, {MatchWidth, {2560, 1920}, {1280, 960}},
      {MatchWidth, {640, 320}, {1280, 640}},    {Expand, {640, 320}, {1440, 720}},
      {Expand, {640, 480}, {1280, 960}},        {Fixed, {300, 200}, {300, 200}},
  };
  Vec2 sizeWhenTold;
  Screen::OnResized().Add(root.Get(), [&] { sizeWhenTold = root->Size(); });
  for (const auto& [scaling, screen, size] : cases) {
    canvas->SetScaling(scaling);
    Screen::SetSize(screen);
    EXPECT_NEAR(glm::distance(root->Size(), size), 0, 0.01) << NameOf(scaling) << ' ' << screen.width;
  }
  EXPECT_EQ(sizeWhenTold, Vec2(300, 200));
}

TEST_F(DrawCanvas, LaterSiblingsDeeperCamerasAndCanvasesWithoutOneLieOnTop) {
  const Ref<Canvas> loose = Object::Create("loose")->Add<Canvas>();
  loose->SetScaleFactor(1);
  AddImage(&loose->GetObject(), {3, 0, 1, 4}, kWhite);
  const Ref<Canvas> dialog = AddCanvas(100);
  dialog->GetCamera()->SetOrthographic(true);
  dialog->GetObject().SetPosition({2000, 4000, 0});
  AddImage(&dialog->GetObject(), {2, 0, 2, 2}, kBlue);
  const Ref<Image> first = AddImage(root, {0, 0, 4, 3}, kRed);
  AddImage(root, {1, 1, 3, 3}, kGreen);
  ExpectSeenAndHit("rrbw rgbw rggw .ggw");

  first->GetObject().MoveToLast();
  dialog->SetEnabled(false);
  loose->GetObject().Destroy();
  ExpectSeenAndHit("rrrr rrrr rrrr .ggg");

  dialog->SetEnabled(true);
  camera->SetEnabled(false);
  ExpectSeenAndHit("..bb ..bb .... ....");
}

TEST_F(DrawCanvas, NestedCanvasHidesAloneOrEscapesOrderAndMasks) {
  const Ref<Object> window = AddBox(root, {0, 0, 2, 4});
  window->Add<RectMask>();
  const Ref<Canvas> list = AddImage(window, {0, 0, 4, 2}, kRed)->GetObject().Add<Canvas>();
  AddImage(root, {0, 1, 4, 2}, kGreen);
  ExpectSeenAndHit("rr.. gggg gggg ....");

  list->SetEnabled(false);
  ExpectSeenAndHit(".... gggg gggg ....");

  list->SetEnabled(true);
  list->SetSortOrder(1);
  ExpectSeenAndHit("rrrr rrrr gggg ....");

  canvas->SetEnabled(false);
  ExpectSeenAndHit(".... .... .... ....");
}

TEST_F(DrawCanvas, GroupsMultiplyAlphaAndOnlyTheirFlagLetsInputThrough) {
  AddImage(root, kWhole, kBlue);
  const Ref<CanvasGroup> outer = AddBox(root, kWhole)->Add<CanvasGroup>();
  const Ref<Image> image = AddImage(&outer->GetObject(), kWhole, kRed);
  outer->SetAlpha(0.5f);
  image->GetObject().Add<CanvasGroup>()->SetAlpha(0.5f);
  EXPECT_THAT(Screen::Picture().At(0, 0), Near(Pixel{64, 0, 191, 255}));

  outer->SetAlpha(0);
  EXPECT_EQ(Seen(), "bbbb bbbb bbbb bbbb");
  EXPECT_EQ(Hit(), "rrrr rrrr rrrr rrrr");

  outer->SetBlocksInput(false);
  EXPECT_EQ(Hit(), "bbbb bbbb bbbb bbbb");

  EXPECT_TRUE(CanvasGroup::AllowsInteraction(image->GetObject()));
  outer->SetInteractable(false);
  EXPECT_FALSE(CanvasGroup::AllowsInteraction(image->GetObject()));
}

TEST_F(DrawCanvas, InputPassesThroughTransparentPixelsOnlyWhenAsked) {
  AddImage(root, kWhole, kBlue);
  const Ref<Image> overlay = AddImage(root, kWhole, SpriteOf("w_ ww"));
  EXPECT_EQ(Hit(), "wwww wwww wwww wwww");
  overlay->SetMinHitAlpha(0.1f);
  EXPECT_EQ(Hit(), "wwbb wwbb wwww wwww");
  overlay->SetTakesInput(false);
  EXPECT_EQ(Hit(), "bbbb bbbb bbbb bbbb");
}

TEST_F(DrawCanvas, RectangleMasksNest) {
  const Ref<Object> outer = AddBox(root, {1, 0, 3, 3});
  outer->Add<RectMask>();
  AddImage(outer, {-5, -5, 20, 20}, kRed);
  const Ref<Object> inner = AddBox(outer, {-1, 1, 3, 3});
  inner->Add<RectMask>();
  AddImage(inner, {-5, -5, 20, 20}, kGreen);
  AddImage(root, {0, 3, 1, 1}, kBlue);
  ExpectSeenAndHit(".rrr .ggr .ggr b...");
}

TEST_F(DrawCanvas, PictureMasksNestAndOverlapWithoutMixing) {
  const Ref<Object> outer = AddMask(root, kWhole, "_www wwww wwww www_");
  AddImage(outer, kWhole, kRed);
  AddImage(AddMask(outer, {0, 0, 4, 2}, "ww_w w_ww"), kWhole, kGreen);
  AddImage(AddMask(root, {2, 2, 2, 2}, "w_ _w"), {-2, -2, 4, 4}, kBlue);
  ExpectSeenAndHit(".grg grgg rrbr rrrb");
}

TEST_F(DrawCanvas, MaskIsAsSoftAsItsPictureWhateverItsColor) {
  const Ref<Image> shape = AddImage(root, kWhole, Make<Sprite>(Make<Texture>(Bitmap(1, 1, {0, 0, 0, 128}))));
  shape->SetAlpha(0);
  shape->GetObject().Add<Mask>();
  AddImage(&shape->GetObject(), kWhole, kRed);
  EXPECT_THAT(Screen::Picture().At(1, 1), Near(Pixel{128, 0, 0, 255}));
}

TEST_F(DrawCanvas, BatchesAcrossSpritesAndMaterialsButKeepsTheOrderWhereTheyOverlap) {
  const Ref<Material> material = Material::Parse(R"(<material shader="tinted"/>)");
  for (float row = 0; row < 4; ++row) {
    AddImage(root, {0, row, 4, 1}, SpriteOf("r"));
    AddImage(root, {0, row, 1, 1}, kBlue);
    AddImage(root, {2, row, 2, 1}, kGreen)->SetMaterial(material);
  }
  EXPECT_EQ(BatchesDrawn(), 2);
  EXPECT_EQ(Seen(), "brgg brgg brgg brgg");

  AddImage(root, {3, 1, 1, 1}, SpriteOf("w"));
  EXPECT_EQ(Seen(), "brgg brgw brgg brgg");
}

TEST_F(DrawCanvas, SkipsWhatAnOpaqueBackgroundHides) {
  Screen::SetSize({128, 128});
  AddImage(root, {0, 0, 128, 128}, kRed)->OwnMaterial();
  const Ref<Image> background = AddImage(root, {0, 0, 128, 128}, SpriteOf("b"));
  EXPECT_EQ(BatchesDrawn(), 1);

  background->SetAlpha(0.5f);
  EXPECT_THAT(Screen::Picture().At(0, 0), Near(Pixel{127, 0, 128, 255}));

  background->SetAlpha(1);
  background->GetObject().SetLocalEuler({0, 0, 45});
  EXPECT_THAT(Screen::Picture().At(0, 0), Near(kRed));
}

TEST_F(DrawCanvas, PicturesStayRightWhenPagesFillUpAndAreStartedAnew) {
  AddImage(root, {0, 0, 4, 1}, SpriteOf("rgbw"));
  const Ref<Image> changing = AddImage(root, {0, 1, 300, 300}, kWhite);
  for (int i = 0; i < 60; ++i) {
    const Pixel color{static_cast<std::uint8_t>(i * 4), 0, 0, 255};
    changing->SetSprite(Make<Sprite>(Make<Texture>(Bitmap(300, 300, color))));
    ASSERT_THAT(Screen::Picture().At(0, 1), Near(color)) << i;
  }
  changing->SetSprite(SpriteOf("g"));
  const std::int64_t texturesBefore = Device::Counted().texturesMade;
  for (int i = 0; i < 1200; ++i) Screen::Draw();
  EXPECT_EQ(Device::Counted().texturesMade, texturesBefore + 1) << "one fresh page";
  EXPECT_EQ(Seen(), "rgbw gggg gggg gggg");
}

}  // namespace engine

#include "engine/draw/ByteTexture.h"
#include "engine/draw/Material.h"
#include "engine/ui/RawImage.h"
#include "tests/engine/draw/Stage.h"

namespace engine {

using DrawImage = Stage;

TEST_F(DrawImage, ShowsItsSpriteAsItsFieldsSay) {
  using enum Image::FillMethod;
  const auto fill = [](Image::FillMethod method, float amount, float startAngle = 0) {
    return [=](Image& image) {
      image.SetFillMethod(method, startAngle);
      image.SetFillAmount(amount);
    };
  };
  const struct {
    std::function<void(Image&)> change;
    std::string seen;
  } cases[] = {
      {[](Image&) {}, "rrgg rrgg bbww bbww"},
      {[](Image& image) { image.SetFlipped(true, false); }, "ggrr ggrr wwbb wwbb"},
      {[](Image& image) { image.SetFlipped(false, true); }, "bbww bbww rrgg rrgg"},
      {[](Image& image) { image.SetColor({0, 1, 0, 1}); }, "..gg ..gg ..gg ..gg"},
      {[](Image& image) { image.SetTint({1, 0, 0, 1}); }, "rr.. rr.. ..rr ..rr"},
      {[](Image& image) { image.SetSprite(nullptr); }, "wwww wwww wwww wwww"},
      {[](Image& image) { image.SetEnabled(false); }, ".... .... .... ...."},
      {[](Image& image) { image.GetObject().SetLocalEuler({0, 0, 90}); }, "ggww ggww rrbb rrbb"},
      {[](Image& image) { image.SetSprite(SpriteOf("rg rg rg rg")), image.SetPreserveAspect(true); },
       ".rg. .rg. .rg. .rg."},
      {fill(LeftToRight, 0.75f), "rrg. rrg. bbw. bbw."},
      {fill(RightToLeft, 0.25f), "...g ...g ...w ...w"},
      {fill(BottomToTop, 0.75f), ".... rrgg bbww bbww"},
      {fill(TopToBottom, 0.25f), "rrgg .... .... ...."},
      {fill(Clockwise, 0), ".... .... .... ...."},
      {fill(Clockwise, 0.25f), "..gg ..gg .... ...."},
      {fill(Clockwise, 0.5f, 90), ".... .... bbww bbww"},
      {fill(Clockwise, 0.82f), "..gg r.gg bbww bbww"},
      {fill(CounterClockwise, 0.75f), "rr.. rr.. bbww bbww"},
  };
  for (const auto& [change, seen] : cases) {
    root->DestroyChildren();
    const Ref<Image> image = AddImage(root, kWhole, SpriteOf("rrgg rrgg bbww bbww"));
    Screen::Draw();
    change(*image);
    EXPECT_EQ(Seen(), seen);
  }
}

TEST_F(DrawImage, SlicesKeepTheirBordersAndFollowTheRectangle) {
  Screen::SetSize({7, 5});
  const Ref<Image> image = AddImage(root, {0, 0, 7, 5}, SpriteOf("rgggb wgggw wgggw", 1, {1, 1, 1, 0}));
  EXPECT_EQ(Seen(), "rgggggb wgggggw wgggggw wgggggw wgggggw");

  image->SetSprite(SpriteOf("rggb rggb rggb rggb rggb", 1, {1, 0, 1, 0}));
  image->SetFillAmount(4 / 7.f);
  image->SetFlipped(true, false);
  EXPECT_EQ(Seen(), "bggr... bggr... bggr... bggr... bggr...");

  image->SetFillAmount(1);
  image->SetSprite(SpriteOf("rrrrr r___r r___r r___r rrrrr", 1, {2, 2, 2, 2}));
  EXPECT_EQ(Seen(), "rrrrrrr r.....r r.....r r.....r rrrrrrr");
  image->GetObject().SetWidth(5);
  EXPECT_EQ(Seen(), ".rrrrr. .r...r. .r...r. .r...r. .rrrrr.");
}

TEST_F(DrawImage, LargePanelLooksAlikeInItsCenterAndAtItsEdge) {
  Screen::SetSize({200, 200});
  const Ref<Sprite> glass =
      Make<Sprite>(Make<Texture>(Bitmap(6, 6, {200, 100, 0, 128})), 1, Sprite::Border{2, 2, 2, 2});
  AddImage(root, {0.3f, 0.3f, 199, 199}, glass)->SetColor({1, 0.5f, 1, 1});
  const Bitmap picture = Screen::Picture();
  EXPECT_THAT(picture.Cropped(0, 0, 199, 199).Pixels(), testing::Each(Near(Pixel{100, 25, 0, 255})));
}

TEST_F(DrawImage, HairlineThinnerThanAPixelFillsOneWhereverItLies) {
  for (const float y : {0.f, 0.2f, 0.4f, 0.6f, 0.8f, 1.f}) {
    root->DestroyChildren();
    AddImage(root, {0, y, 4, 0.75f}, SpriteOf("w"));
    EXPECT_EQ(std::ranges::count(Seen(), 'w'), 4) << y;
    AddImage(root, {y, 0, 0.75f, 4}, SpriteOf("r"));
    EXPECT_EQ(std::ranges::count(Seen(), 'r'), 4) << y;
  }
}

TEST_F(DrawImage, GradientMultipliesTheColor) {
  const Ref<Image> image = AddImage(root, kWhole, Pixel{255, 0, 255, 255});
  image->SetGradient(Image::Gradient::Vertical, {1, 1, 0, 1}, {0, 1, 1, 1});
  const Bitmap picture = Screen::Picture();
  EXPECT_THAT(picture.At(3, 0), Near(Pixel{223, 0, 32, 255}));
  EXPECT_THAT(picture.At(0, 3), Near(Pixel{32, 0, 223, 255}));
}

TEST_F(DrawImage, DenseSpriteIsCrispAtBothResolutionsEvenBetweenPixels) {
  AddImage(root, {0.2f, 0.2f, 2, 2}, SpriteOf("rrgg rrgg bbww bbww", 2));
  EXPECT_EQ(Seen(), "rg.. bw.. .... ....");
  canvas->SetScaleFactor(2);
  EXPECT_EQ(Seen(), "rrgg rrgg bbww bbww");
}

TEST_F(DrawImage, MuchShrunkPictureIsAveraged) {
  Bitmap stripes(64, 64, kBlack);
  for (int y = 0; y < 64; ++y)
    for (int x = 0; x < 64; x += 4) stripes.At(x, y) = kWhite;
  const Ref<Texture> texture = Make<Texture>(stripes);
  AddImage(root, {0, 0, 2, 2}, Make<Sprite>(texture));
  AddImage(root, {2, 2, 2, 2}, Make<Sprite>(texture))->OwnMaterial();

  const Bitmap picture = Screen::Picture();
  EXPECT_THAT(picture.At(0, 0), Near(Pixel{64, 64, 64, 255}));
  EXPECT_THAT(picture.At(3, 3), Near(Pixel{64, 64, 64, 255}));
}

TEST_F(DrawImage, OwnMaterialChangesNeitherOthersNorClones) {
  const Ref<Material> shared =
      Material::Parse(R"(<material shader="tinted"><color name="_Color" value="#FF0000"/></material>)");
  AddImage(root, {0, 0, 4, 1}, kWhite)->SetMaterial(shared);
  const Ref<Image> image = AddImage(root, {0, 1, 4, 1}, kWhite);
  image->SetMaterial(shared);
  image->OwnMaterial()->SetColor("_Color", {0, 1, 0, 1});
  image->GetObject().Clone(root)->SetAnchoredPosition({2, -2.5f});
  image->OwnMaterial()->SetColor("_Color", {0, 0, 1, 1});
  AddImage(root, {0, 3, 4, 1}, kWhite)->OwnMaterial();

  EXPECT_EQ(Seen(), "rrrr bbbb gggg wwww");
}

TEST_F(DrawImage, RawImageKeepsItsTextureAndShowsItsChanges) {
  const Ref<RawImage> image = AddBox(root, {0, 0, 4, 2})->Add<RawImage>();
  EXPECT_EQ(Seen(), ".... .... .... ....");

  image->SetTexture(Make<Texture>(BitmapOf("rg bw")));
  image->GetTexture()->SetWrap(Wrap::Repeat);
  image->SetRegion({0.5f, 0, 2, 1});
  EXPECT_EQ(Seen(), "grgr wbwb .... ....");

  const Ref<ByteTexture> sheet = Make<ByteTexture>(4, 2);
  image->SetTexture(sheet);
  image->SetRegion({0, 0, 1, 1});
  Screen::Draw();
  sheet->Write(1, 1, 2, 1, std::array<std::uint8_t, 2>{255, 255});
  EXPECT_EQ(Seen(), ".... .rr. .... ....");

  sheet->Destroy();
  EXPECT_EQ(Seen(), ".... .... .... ....");
}

}  // namespace engine

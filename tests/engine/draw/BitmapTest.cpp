#include "engine/draw/Bitmap.h"

#include "tests/engine/draw/Stage.h"

namespace engine {

TEST(Bitmap, SurvivesPngWithItsAlpha) {
  Bitmap bitmap = BitmapOf("rg_ bw.");
  bitmap.At(1, 1) = {200, 100, 50, 7};
  EXPECT_EQ(Bitmap::FromPng(bitmap.ToPng()), bitmap);
}

TEST(Bitmap, RefusesWhatIsNoWholePngOrTooLarge) {
  const std::string png = Bitmap(40, 9, kRed).ToPng();
  std::string claimsToBeHuge = png;
  claimsToBeHuge.replace(16, 8, "\x7f\xff\xff\xff\x7f\xff\xff\xff");

  EXPECT_TRUE(Bitmap::FromPng(png, 40));
  EXPECT_FALSE(Bitmap::FromPng(png, 39));
  for (const std::string& bytes :
       {std::string(), std::string("<html>This picture is gone</html>"), png.substr(0, 50), claimsToBeHuge})
    EXPECT_FALSE(Bitmap::FromPng(bytes)) << bytes.size();
}

TEST(Bitmap, ResamplesWithoutDarkFringes) {
  EXPECT_EQ(BitmapOf("r_ _r").Resampled(1, 1).At(0, 0), (Pixel{255, 0, 0, 128}));
  EXPECT_EQ(BitmapOf("r_b").Resampled(1, 1).At(0, 0), (Pixel{128, 0, 128, 170}));

  const Bitmap grown = BitmapOf(".w").Resampled(4, 1);
  EXPECT_THAT(grown.Pixels(), testing::ElementsAre(kBlack, Pixel{64, 64, 64, 255}, Pixel{191, 191, 191, 255}, kWhite));
}

TEST(Bitmap, CropsOnlyInside) {
  const Bitmap bitmap = BitmapOf("rgb w.r");
  EXPECT_EQ(LettersOf(bitmap.Cropped(1, 0, 2, 2)), "gb .r");
  EXPECT_THROW(bitmap.Cropped(2, 0, 2, 1), std::out_of_range);
}

}  // namespace engine

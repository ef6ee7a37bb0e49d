#include "engine/draw/Bitmap.h"

#include <zlib.h>

#include <fstream>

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

std::size_t PeakMemory() {
  std::ifstream status("/proc/self/status");
  std::string word;
  while (status >> word && word != "VmHWM:") {
  }
  std::size_t kilobytes = 0;
  status >> kilobytes;
  return kilobytes << 10;
}

/// A few kilobytes that hold a text of nearly 8 MB, the most that the library unpacks from one chunk.
std::string SwellingTextChunk() {
  const std::vector<Bytef> text(7'900'000, 'x');
  uLongf length = compressBound(text.size());
  std::vector<Bytef> packed(length);
  compress(packed.data(), &length, text.data(), text.size());
  std::string content("zTXta\0\0", 7);
  content.append(packed.begin(), packed.begin() + length);
  const auto bigEndian = [](std::uint32_t value) {
    return std::string{char(value >> 24), char(value >> 16), char(value >> 8), char(value)};
  };
  const auto checksum = crc32(0, reinterpret_cast<const Bytef*>(content.data()), content.size());
  return bigEndian(content.size() - 4) + content + bigEndian(checksum);
}

TEST(Bitmap, UnpacksNothingOfAPngButItsPicture) {
  std::string png = Bitmap(1, 1, kRed).ToPng();
  constexpr std::size_t kHeaderEnd = 33;
  for (const std::string chunk = SwellingTextChunk(); png.size() < 40 * chunk.size();) png.insert(kHeaderEnd, chunk);

  std::ofstream("/proc/self/clear_refs") << 5;  // the peak begins anew
  const std::size_t before = PeakMemory();
  EXPECT_EQ(Bitmap::FromPng(png), Bitmap(1, 1, kRed));
  EXPECT_LT(PeakMemory(), before + (100 << 20));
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

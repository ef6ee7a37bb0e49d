#include "engine/video/Film.h"

#include "engine/assets/Assets.h"
#include "engine/core/Random.h"
#include "engine/platform/SoundClip.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

class FilmTest : public DrivenTest {
 protected:
  /// A second of red and a second of blue, 70 × 40 at ten pictures a second, with a tone in mono at 22 kHz.
  const std::string file = *Assets::Read("Samples/red-then-blue.mp4");
};

TEST_F(FilmTest, GivesEachPictureWhenItIsDueAndAllItsSound) {
  Film film(file);
  EXPECT_NEAR(film.Length(), 2, 0.01);
  EXPECT_NEAR(SoundClip(film.DecodeSound()).Length(), 2, 0.1);

  EXPECT_TRUE(film.DecodePicture(0));
  EXPECT_FALSE(film.DecodePicture(0.05));
  for (const auto& [seconds, isRed] : {std::pair(0.95, true), {1.05, false}, {1.95, false}}) {
    const Pixel last = film.DecodePicture(seconds).value().At(69, 39);
    EXPECT_TRUE((last.r > 240) == isRed && (last.b > 240) != isRed && last.a == 255) << seconds;
  }
  EXPECT_FALSE(film.DecodePicture(5));
}

TEST_F(FilmTest, WhatIsNoFilmIsRefusedAndDamageAtWorstThrows) {
  const std::string crowded = *Assets::Read("Samples/crowded.mp4");  // 121 pictures in a second
  for (const std::string& bytes : {std::string(), std::string("#EXTM3U\n/etc/passwd\n"), file.substr(0, 600), crowded})
    EXPECT_THROW(Film{bytes}, std::runtime_error);

  Random dice(1);
  for (int round = 0; round < 150; ++round) {
    std::string damaged = file.substr(0, round % 3 ? file.size() : dice.Range(600, int(file.size())));
    for (int hit = 0; hit < 4; ++hit)
      damaged[dice.Range(0, int(damaged.size()))] = static_cast<char>(dice.Range(0, 256));
    try {
      Film film(damaged);
      film.DecodeSound();
      for (const double seconds : {0.0, 1.0, 300.0}) film.DecodePicture(seconds);
    } catch (const std::runtime_error&) {
    }
  }
}

}  // namespace
}  // namespace engine

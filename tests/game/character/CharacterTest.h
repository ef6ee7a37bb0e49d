/*
 * Gives character tests a logged-in game and turns a player or a skin into a bitmap by way of the
 * photo studio. The path runs through a tile, an object with a RawImage and a requester: Init
 * hands over the subject, waiting lets the studio work, and the pixels are then read from the
 * RawImage. Tests share the driver, the log and a counter of player ids.
 */
#pragma once

#include <algorithm>

#include "engine/draw/RenderTexture.h"
#include "engine/ui/RawImage.h"
#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/character/PhotoShootRequester.h"
#include "game/character/lists/CustomizationItemsRepository.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The logged-in game, with short ways to its photo studio.
class CharacterTest : public GameTest {
 protected:
  CharacterTest() { LogIn(); }

  static PhotoShoot& Studio() { return *PageManager::Instance()->photoShoot; }
  static CharacterCreator& Creator() { return *Studio().characterCreator; }
  static const CharacterCustomizationItems& Master() { return Creator().Repository().allItems(); }

  static Ref<PhotoShootRequester> MakeTile() {
    const Ref<Object> tile = Object::Create("tile");
    tile->Add<RawImage>();
    return tile->Add<PhotoShootRequester>();
  }
  static Ref<Texture> PictureOf(const Ref<PhotoShootRequester>& tile) { return tile->Get<RawImage>()->GetTexture(); }

  void WaitForStudio() {
    driver.WaitUntil([] { return !Studio().IsBusy(); });
    driver.WaitFrames(3);
  }

  /// Of a skin, or of a player's head.
  Bitmap Photograph(const auto& subject) {
    const Ref<PhotoShootRequester> tile = MakeTile();
    tile->Init(subject);
    WaitForStudio();
    // Read before Destroy, because PictureOf reaches the picture through the tile's RawImage.
    const Bitmap picture = PictureOf(tile)->ReadPixels();
    tile->GetObject().Destroy();
    return picture;
  }

  /// The same under an id that has no file yet.
  Bitmap PhotographAnew(CharacterAppearanceSettings looks) {
    // The record came by value, so the caller's id stays as it was. Two calls with equal looks
    // still ask for two players.
    looks.playerID = nextPlayerId++;
    return Photograph(looks);
  }

  /// The greatest difference in any channel, as they would look on black at 64 pixels.
  static int Difference(const Bitmap& left, const Bitmap& right) {
    const Bitmap a = left.Resampled(64, 64), b = right.Resampled(64, 64);
    int greatest = 0;
    for (std::size_t index = 0; index < a.Pixels().size(); ++index) {
      const Pixel p = a.Pixels()[index], q = b.Pixels()[index];
      // Weighting by alpha gives the look on black: red 200 against red 100, both opaque, is
      // (51000 - 25500) / 255 = 100, while two fully transparent pixels differ by 0 whatever their
      // colours.
      for (const auto channel : {&Pixel::r, &Pixel::g, &Pixel::b})
        greatest = std::max(greatest, std::abs(p.*channel * p.a - q.*channel * q.a) / 255);
    }
    return greatest;
  }

  std::vector<std::string> Warnings() const {
    std::vector<std::string> warnings;
    for (const LogEntry& entry : log)
      if (entry.level == LogLevel::Warning) warnings.push_back(entry.text);
    return warnings;
  }

  std::int64_t nextPlayerId = 900'000;
};

}  // namespace vexa

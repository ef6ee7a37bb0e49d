/*
 * Follows the loudness of the music through login, muting, restart and fading, as the running game
 * plays it. The manager is reached through its Instance, which a second copy must leave as it is.
 */
#include "game/app/SoundManager.h"

#include "engine/platform/Preferences.h"
#include "game/app/PrefabResourceLoader.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class SoundManagerTest : public GameTest {
 protected:
  static Ref<SoundManager> Sound() { return SoundManager::Instance(); }
  static SoundSource& Music() { return *Sound()->musicSource; }

  void TapTheMenusSoundButton() {
    driver.Tap("buttonMainMenu");
    driver.Wait(1);
    driver.Tap("muteBtn");
  }
};

TEST_F(SoundManagerTest, TheMusicFadesInWithTheLoginAndGoesRound) {
  Start();
  driver.WaitUntil([] { return Music().IsPlaying(); });
  EXPECT_EQ(server.Requests("public/connect").size(), 1);
  EXPECT_EQ(Preferences::Int("Mute", -1), 0);
  driver.Wait(0.5);
  // Half a second into the fade the music has half of its full 0.5, so the fade takes about one
  // second.
  EXPECT_NEAR(Music().Loudness(), 0.25, 0.02);

  driver.Wait(Music().Clip()->Length() + 1);
  EXPECT_TRUE(Music().IsPlaying());
  EXPECT_EQ(Music().Loudness(), 0.5);

  Sound()->FadeOutMusicNow(1);
  driver.Wait(1.1);
  EXPECT_EQ(Music().Loudness(), 0);
  EXPECT_TRUE(Music().IsPlaying());
}

TEST_F(SoundManagerTest, TheMenusSwitchMutesEverySourceAlsoInTheNextRun) {
  LogIn();
  TapTheMenusSoundButton();
  EXPECT_EQ(Music().Loudness(), 0);

  Restart();
  LogIn();
  driver.Wait(1);
  for (const Ref<Object>& source : Sound()->GetObject().Children())
    EXPECT_EQ(source->Get<SoundSource>()->Loudness(), 0) << source->Name();

  // The fade has gone on unheard.
  TapTheMenusSoundButton();
  EXPECT_EQ(Music().Loudness(), 0.5);
  EXPECT_EQ(Preferences::Int("Mute", -1), 0);
}

TEST_F(SoundManagerTest, ASecondCopyRemovesItself) {
  const Ref<SoundManager> first = Sound();
  // The copy removes itself while it is being made, so the Ref that Instantiate returns is already
  // empty.
  EXPECT_FALSE(PrefabResourceLoader::Load(PrefabResourceType::SOUND_MANAGER)->Instantiate());
  EXPECT_EQ(Sound(), first);
}

}  // namespace
}  // namespace vexa

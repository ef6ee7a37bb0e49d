#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include <mutex>
#include <thread>

#include "engine/core/App.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Mixer.h"
#include "engine/platform/SoundListener.h"
#include "engine/platform/SoundSource.h"

namespace engine {
namespace {

/// All samples are the same: 8-bit mono, 8,000 a second.
Ref<SoundClip> Hum(int seconds) {
  const auto number = [](std::uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
  const std::string format("WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data", 32);
  const std::string samples(8000 * seconds, '\x90');
  return Make<SoundClip>("RIFF" + number(samples.size() + 36) + format + number(samples.size()) + samples);
}

Ref<SoundSource> NewSource(bool loops) {
  const auto source = Object::Create("source")->Add<SoundSource>();
  source->SetClip(Hum(1));
  source->SetLooping(loops);
  return source;
}

TEST(Sound, ASilentAppKnowsWhatWouldBePlaying) {
  App app;
  const auto once = NewSource(false), looping = NewSource(true);
  once->Play();
  looping->Play();
  app.Step(0.5);
  once->PlayOneShot(Hum(1));
  once->PlayOneShot(nullptr);
  app.Step(0.4);
  EXPECT_TRUE(once->IsPlaying());
  app.Step(0.2);
  EXPECT_FALSE(once->IsPlaying());
  EXPECT_EQ(once->OneShotCount(), 1);
  EXPECT_TRUE(looping->IsPlaying());

  looping->SetActive(false);
  looping->SetActive(true);
  EXPECT_FALSE(looping->IsPlaying());
  EXPECT_THROW(Make<SoundClip>("OggS, but not really"), std::runtime_error);
}

/// Plays on a device that nobody hears.
class SoundDeviceTest : public testing::Test {
 protected:
  static bool ForDummyDevice() { return setenv("SDL_AUDIODRIVER", "dummy", 1) == 0; }

  /// Runs frames until then, for some seconds at most.
  bool Reaches(const std::function<bool()>& condition) {
    for (int frame = 0; frame < 5000 && !condition(); ++frame) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      app.Step(0.001);
    }
    return condition();
  }

  const bool isDummy = ForDummyDevice();
  App app{{.stepped = false}};
};

TEST_F(SoundDeviceTest, FollowsVolumeMuteMasterAndListener) {
  const auto music = NewSource(true);
  const auto listener = Object::Create("ear")->Add<SoundListener>();
  const auto heard = [] { return Mix_Playing(0) && !Mix_Paused(0) ? Mix_Volume(0, -1) : 0; };
  music->SetVolume(0.5f);
  music->Play();
  EXPECT_TRUE(Reaches([&] { return heard() == 64; }));

  music->SetMuted(true);
  music->SetVolume(1);
  EXPECT_EQ(heard(), 0);
  music->SetMuted(false);
  Mixer::Current().SetMasterDecibels(-20);
  EXPECT_EQ(heard(), 13);

  listener->SetEnabled(false);
  EXPECT_EQ(heard(), 0);
  listener->SetEnabled(true);
  AppEvents::SetPaused(true);
  EXPECT_EQ(heard(), 0);
  AppEvents::SetPaused(false);
  EXPECT_EQ(heard(), 13);

  music->GetObject().Destroy();
  EXPECT_TRUE(Reaches([&] { return heard() == 0; }));
}

TEST_F(SoundDeviceTest, NobodyWaitsForAClipThatIsStillBeingDecoded) {
  const Ref<SoundClip> song = Hum(300);
  const auto music = NewSource(false), stopped = NewSource(false), noise = NewSource(false);
  for (const auto& source : {music, stopped}) {
    source->SetClip(song);
    source->Play();
    EXPECT_TRUE(source->IsPlaying());
  }
  stopped->Stop();
  noise->PlayOneShot(song);
  EXPECT_EQ(noise->OneShotCount(), 1);
  ASSERT_FALSE(song->IsReady());

  app.Step(0.2);
  EXPECT_EQ(noise->OneShotCount(), 0);
  EXPECT_TRUE(music->IsPlaying());
  EXPECT_TRUE(Reaches([] { return Mix_Playing(-1) > 0; }));
  EXPECT_EQ(Mix_Playing(-1), 1);
}

TEST_F(SoundDeviceTest, WhatIsStoppedFadesOut) {
  static std::mutex mutex;
  static std::vector<std::int16_t> heard;
  Mix_SetPostMix(
      [](void*, Uint8* samples, int bytes) {
        const std::lock_guard lock(mutex);
        heard.insert(heard.end(), reinterpret_cast<std::int16_t*>(samples),
                     reinterpret_cast<std::int16_t*>(samples + bytes));
      },
      nullptr);
  const auto music = NewSource(true);
  music->Play();
  constexpr int kHum = 0x1000;
  EXPECT_TRUE(Reaches([] {
    const std::lock_guard lock(mutex);
    return !heard.empty() && heard.back() == kHum;
  }));

  music->Stop();
  EXPECT_FALSE(music->IsPlaying());
  music->GetObject().Destroy();
  EXPECT_TRUE(Reaches([] { return !Mix_Playing(-1); }));
  Mix_SetPostMix(nullptr, nullptr);

  const auto full = std::ranges::find(heard, kHum), silence = std::find(full, heard.end(), 0);
  ASSERT_NE(silence, heard.end());
  // On some processors the mixer now and then rounds the full tone down by one.
  const auto fading = std::ranges::count_if(full, silence, [](int sample) { return sample < kHum - 1; });
  EXPECT_NEAR(fading, 44100 * 2 * 0.03, 10);
  for (auto sample = full; sample < silence; ++sample) ASSERT_NEAR(sample[0], sample[1], 20);
}

}  // namespace
}  // namespace engine

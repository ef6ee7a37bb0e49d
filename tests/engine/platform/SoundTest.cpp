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
App SoundingApp() {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  return App{{.stepped = false}};
}

class SoundDeviceTest : public testing::Test {
 protected:
  static constexpr int kHum = 0x1000;
  App app = SoundingApp();

  SoundDeviceTest() {
    EXPECT_TRUE(Mixer::Current().HasDevice());
    Mix_SetPostMix(
        [](void* test, Uint8* bytes, int count) {
          auto& [mutex, samples] = static_cast<SoundDeviceTest*>(test)->heard_;
          const std::lock_guard lock(mutex);
          samples.insert(samples.end(), reinterpret_cast<std::int16_t*>(bytes),
                         reinterpret_cast<std::int16_t*>(bytes + count));
        },
        this);
  }
  ~SoundDeviceTest() override { Mix_SetPostMix(nullptr, nullptr); }

  /// Runs frames until then, for some seconds at most.
  bool Reaches(const std::function<bool()>& condition) {
    for (int frame = 0; frame < 5000 && !condition(); ++frame) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      app.Step(0.001);
    }
    return condition();
  }

  /// The hum at that volume.
  bool ReachesVolume(double volume) {
    return Reaches([&] {
      const std::vector<std::int16_t> samples = Heard();
      return !samples.empty() && std::abs(samples.back() - volume * kHum) < 3;
    });
  }

  std::vector<std::int16_t> Heard() {
    const std::lock_guard lock(heard_.mutex);
    return heard_.samples;
  }

 private:
  struct {
    std::mutex mutex;
    std::vector<std::int16_t> samples;
  } heard_;
};

TEST_F(SoundDeviceTest, FollowsVolumeMuteMasterListenerAndPauseWithoutAClick) {
  const auto music = NewSource(true);
  const auto listener = Object::Create("ear")->Add<SoundListener>();
  music->SetMuted(true);
  music->Play();
  EXPECT_TRUE(Reaches([] { return Mix_Playing(0); }));
  music->SetMuted(false);
  music->SetVolume(0.5f);
  EXPECT_TRUE(ReachesVolume(0.5));

  music->SetMuted(true);
  music->SetVolume(1);
  EXPECT_TRUE(ReachesVolume(0));
  music->SetMuted(false);
  EXPECT_TRUE(ReachesVolume(1));
  Mixer::Current().SetMasterDecibels(-20);
  EXPECT_TRUE(ReachesVolume(0.1));

  listener->SetEnabled(false);
  EXPECT_TRUE(ReachesVolume(0));
  listener->SetEnabled(true);
  Mixer::Current().SetMasterDecibels(0);
  EXPECT_TRUE(ReachesVolume(1));

  AppEvents::SetPaused(true);
  EXPECT_TRUE(Reaches([] { return Mix_Paused(0); }));
  EXPECT_TRUE(ReachesVolume(0));
  AppEvents::SetPaused(false);
  EXPECT_TRUE(ReachesVolume(1));

  music->GetObject().Destroy();
  EXPECT_TRUE(Reaches([] { return !Mix_Playing(0); }));
  EXPECT_TRUE(ReachesVolume(0));
  const std::vector<std::int16_t> heard = Heard();
  const auto jump = std::ranges::adjacent_find(heard, [](int one, int next) { return std::abs(next - one) > 20; });
  EXPECT_EQ(jump, heard.end()) << "from " << jump[0] << " to " << jump[1];
}

TEST_F(SoundDeviceTest, TheDecoderIsReadyBeforeTheFirstClip) {
  EXPECT_TRUE(Mix_Init(0) & MIX_INIT_OGG) << "clips that are decoded side by side would set it up at once";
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
  const auto music = NewSource(true);
  music->Play();
  EXPECT_TRUE(ReachesVolume(1));
  music->Stop();
  EXPECT_FALSE(music->IsPlaying());
  music->GetObject().Destroy();
  EXPECT_TRUE(Reaches([] { return !Mix_Playing(-1); }));

  const std::vector<std::int16_t> heard = Heard();
  const auto full = std::ranges::find(heard, kHum), silence = std::find(full, heard.end(), 0);
  ASSERT_NE(silence, heard.end());
  // On some processors the mixer now and then rounds the full tone down by one.
  const auto fading = std::ranges::count_if(full, silence, [](int sample) { return sample < kHum - 1; });
  EXPECT_NEAR(fading, 44100 * 2 * 0.03, 10);
}

}  // namespace
}  // namespace engine

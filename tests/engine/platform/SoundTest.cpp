#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Mixer.h"
#include "engine/platform/SoundListener.h"
#include "engine/platform/SoundSource.h"

namespace engine {
namespace {

/// A second of 8-bit mono at 8,000 samples.
Ref<SoundClip> OneSecond() {
  constexpr char kHeader[] =
      "RIFF\x64\x1f\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\x40\x1f\0\0";
  return Make<SoundClip>(std::string(kHeader, sizeof kHeader - 1) + std::string(8000, '\x90'));
}

Ref<SoundSource> NewSource(bool loops) {
  const auto source = Object::Create("source")->Add<SoundSource>();
  source->SetClip(OneSecond());
  source->SetLooping(loops);
  return source;
}

TEST(Sound, ASilentAppKnowsWhatWouldBePlaying) {
  App app;
  const auto once = NewSource(false), looping = NewSource(true);
  once->Play();
  looping->Play();
  app.Step(0.5);
  once->PlayOneShot(OneSecond());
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

TEST(Sound, TheDeviceFollowsVolumeMuteMasterAndListener) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  App app({.stepped = false});
  const auto music = NewSource(true);
  const auto listener = Object::Create("ear")->Add<SoundListener>();
  const auto heard = [] { return Mix_Playing(0) && !Mix_Paused(0) ? Mix_Volume(0, -1) : 0; };
  music->SetVolume(0.5f);
  music->Play();
  EXPECT_EQ(heard(), 64);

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
  app.Step();
  EXPECT_EQ(heard(), 0);
}

}  // namespace
}  // namespace engine

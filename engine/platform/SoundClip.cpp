/*
 * Finds a sound file, measures its length at once, and leaves the decoding of its samples to
 * another thread. Without a device nothing is decoded, but the length is still known.
 */
#include "engine/platform/SoundClip.h"

#include <SDL_mixer.h>

#define STB_VORBIS_HEADER_ONLY
#include <stb_vorbis.h>

#include "engine/assets/Assets.h"
#include "engine/platform/Mixer.h"

namespace engine {
namespace {

// The stream reads the string's own bytes without a copy, so `file` must outlive it.
SDL_RWops* Reading(const std::string& file) { return SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())); }

float OggLength(const std::string& file) {
  const auto* bytes = reinterpret_cast<const unsigned char*>(file.data());
  const std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)> stream(
      stb_vorbis_open_memory(bytes, static_cast<int>(file.size()), nullptr, nullptr), stb_vorbis_close);
  if (!stream) throw std::runtime_error("a damaged Ogg Vorbis file");
  return stb_vorbis_stream_length_in_seconds(stream.get());
}

float WaveLength(const std::string& file) {
  SDL_AudioSpec format;
  Uint8* samples = nullptr;
  Uint32 size = 0;
  if (!SDL_LoadWAV_RW(Reading(file), SDL_TRUE, &format, &samples, &size)) throw std::runtime_error(SDL_GetError());
  SDL_FreeWAV(samples);
  // Bits in total over bits per second: 176400 bytes of 16-bit stereo at 44100 Hz are 1411200 /
  // (16 * 2 * 44100) = 1 second.
  return size * 8.f / (SDL_AUDIO_BITSIZE(format.format) * format.channels * format.freq);
}

}  // namespace

Ref<SoundClip> SoundClip::Load(std::string_view path) {
  return Assets::Cached<SoundClip>(path, [&]() -> Ref<SoundClip> {
    // The .ogg file is preferred where both exist.
    for (const char* ending : {".ogg", ".wav"})
      if (auto file = Assets::Read(std::string(path) + ending)) return Make<SoundClip>(std::move(*file));
    return {};
  });
}

// The length is taken before the bytes are moved into the decoding thread.
SoundClip::SoundClip(std::string file) : length_(file.starts_with("OggS") ? OggLength(file) : WaveLength(file)) {
  if (!Mixer::Current().HasDevice()) return;
  samples_ = std::async(std::launch::async, [file = std::move(file)] {
    return std::shared_ptr<Mix_Chunk>(Mix_LoadWAV_RW(Reading(file), SDL_TRUE), Mix_FreeChunk);
  });
}

bool SoundClip::IsReady() const {
  // Without a device there is no future to wait for, which counts as ready.
  return !samples_.valid() || samples_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine

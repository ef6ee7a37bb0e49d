#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/platform/SoundSource.h"
#include "engine/platform/Web.h"
#include "engine/platform/Worker.h"
#include "engine/video/FilmTexture.h"

namespace engine {

class Film;

/// Plays a short film from an address into a texture, by the game's clock: MP4 with H.264 and AAC. The whole file is
/// fetched first. Turning it off stops it.
class VideoPlayer : public Component {
  COMPONENT(VideoPlayer)

 public:
  /// Fetches and opens the film. One of `onPrepared` and `onError` follows in a later frame, unless it is stopped.
  void Prepare(std::string url);
  /// Does nothing until it is prepared. One of `onEnd` and `onError` follows.
  void Play();
  /// Forgets the film, and tells nobody. The texture keeps its last picture.
  void Stop();
  bool IsPlaying() const { return isPlaying_; }

  // These are known once it is prepared.
  double Length() const { return length_; }
  Ref<Texture> GetTexture() const { return texture_; }

  /// The film sounds through it, at its volume; without one it is silent. Stopping the film stops all that it plays.
  Ref<SoundSource> soundSource;
  Event<> onPrepared, onEnd;
  Event<std::string> onError;

 private:
  void Update() override;
  void Disable() override { Stop(); }

  Task Fetch(std::string url);
  void Fail(const std::string& message);

  WebCall download_;
  TaskHandle preparing_;
  std::shared_ptr<Film> film_;
  Ref<SoundClip> sound_;
  Ref<FilmTexture> texture_;
  Job<bool> decoding_;  ///< The next picture. The film isn't touched meanwhile.
  double length_ = 0;
  bool isPlaying_ = false;
  double startedAt_ = 0;
};

}  // namespace engine

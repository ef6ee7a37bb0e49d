/*
 * Fetches a film, opens it on a worker and shows its pictures by the game's clock. `Prepare`
 * starts `Fetch`, which downloads the file, has `Open` check it and decode its sound, and waits
 * for the sound to be ready. `Play` notes the time, and from then on `Update` runs one decoding
 * job after another. Errors end in `Fail`.
 */
#include "engine/video/VideoPlayer.h"

#include <utility>

#include "engine/core/Clock.h"
#include "engine/platform/Worker.h"
#include "engine/video/Film.h"

namespace engine {

DESCRIBE_COMPONENT(VideoPlayer, Component)

namespace {

struct OpenedFilm {
  std::shared_ptr<Film> film;
  std::string sound, error;
};

// Hands a failure back as text, with `film` left empty, so that `Fetch` can report it like a
// failed download.
OpenedFilm Open(std::string file) {
  try {
    const auto film = std::make_shared<Film>(std::move(file));
    return {.film = film, .sound = film->DecodeSound()};
  } catch (const std::exception& failure) {
    return {.error = failure.what()};
  }
}

}  // namespace

void VideoPlayer::Prepare(std::string url) {
  Stop();
  preparing_ = StartTask(Fetch(std::move(url)));
}

Task VideoPlayer::Fetch(std::string url) {
  download_ = Web::Send(WebRequest::Get(std::move(url)));
  WebReply reply = co_await download_;
  download_ = {};
  if (reply.Failed()) co_return Fail(reply.error);

  OpenedFilm opened = co_await Worker::Run([file = std::move(reply.body)]() mutable { return Open(std::move(file)); });
  if (!opened.film) co_return Fail(opened.error);
  film_ = opened.film;
  length_ = film_->Length();
  texture_ = Make<FilmTexture>(film_->Size());
  if (!opened.sound.empty()) sound_ = Make<SoundClip>(std::move(opened.sound));
  co_await Until([this] { return !sound_ || sound_->IsReady(); });
  onPrepared.Raise();
}

void VideoPlayer::Play() {
  // Without a film the exchange is never reached, so `isPlaying_` stays false. A second call
  // during play restarts neither clock nor sound.
  if (!film_ || std::exchange(isPlaying_, true)) return;
  startedAt_ = Clock::GameTime();
  if (soundSource && sound_) soundSource->PlayOneShot(sound_);
}

void VideoPlayer::Update() {
  if (!isPlaying_) return;
  const double seconds = Clock::GameTime() - startedAt_;
  if (seconds >= length_) {
    // Stops before it tells anyone, as `Fail` does: a listener may prepare the next film, which a
    // later `Stop` would throw away.
    Stop();
    return onEnd.Raise();
  }
  // A slow picture delays the next job, which then asks for a later time and passes over what was
  // missed.
  if (!decoding_.IsDone()) return;
  try {
    decoding_.Result();
  } catch (const std::exception& failure) {
    return Fail(failure.what());
  }
  // It is shown in the next frame at the earliest.
  const double due = seconds + Clock::DeltaTime();
  // The job has its own references to film and texture, so `Stop` can drop the player's while it
  // runs.
  decoding_ = Worker::Run([film = film_, due] { return film->DecodePicture(due); },
                          [texture = texture_](std::optional<Bitmap> picture) {
                            if (picture) texture->SetPicture(std::move(*picture));
                            return true;
                          });
}

void VideoPlayer::Stop() {
  preparing_.Stop();
  std::exchange(download_, {}).Abort();
  // The source is silenced only if the film was playing, so preparing one leaves other sounds
  // alone.
  if (std::exchange(isPlaying_, false) && soundSource) soundSource->Stop();
  decoding_ = {};
  film_ = nullptr;
  sound_ = nullptr;
}

void VideoPlayer::Fail(const std::string& message) {
  Stop();
  onError.Raise(message);
}

}  // namespace engine

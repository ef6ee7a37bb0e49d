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
  preparing = StartTask(Fetch(std::move(url)));
}

Task VideoPlayer::Fetch(std::string url) {
  download = Web::Send(WebRequest::Get(std::move(url)));
  WebReply reply = co_await download;
  download = {};
  if (reply.Failed()) co_return Fail(reply.error);

  OpenedFilm opened = co_await Worker::Run([file = std::move(reply.body)]() mutable { return Open(std::move(file)); });
  if (!opened.film) co_return Fail(opened.error);
  film = opened.film;
  length = film->Length();
  texture = Make<FilmTexture>(film->Size());
  if (!opened.sound.empty()) sound = Make<SoundClip>(std::move(opened.sound));
  onPrepared.Raise();
}

void VideoPlayer::Play() {
  if (!film || std::exchange(isPlaying, true)) return;
  startedAt = Clock::GameTime();
  if (soundSource && sound) soundSource->PlayOneShot(sound);
}

void VideoPlayer::Update() {
  if (!isPlaying) return;
  const double seconds = Clock::GameTime() - startedAt;
  if (seconds >= length) {
    Stop();
    return onEnd.Raise();
  }
  try {
    if (film->DecodePicture(seconds, texture->Picture())) texture->PictureChanged();
  } catch (const std::exception& failure) {
    Fail(failure.what());
  }
}

void VideoPlayer::Stop() {
  preparing.Stop();
  std::exchange(download, {}).Abort();
  if (std::exchange(isPlaying, false) && soundSource) soundSource->Stop();
  film = nullptr;
  sound = nullptr;
}

void VideoPlayer::Fail(const std::string& message) {
  Stop();
  onError.Raise(message);
}

}  // namespace engine

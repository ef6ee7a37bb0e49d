/*
 * Checks a film held in memory, and turns its sound into one WAV file and its pictures into
 * bitmaps. The constructor holds the film against the limits and decodes the first picture ahead.
 * `DecodePicture` then moves forwards through the file with two frames, the one that is due and
 * the one after it. `DecodeSound` opens a track of its own, so it leaves the pictures' position
 * alone.
 */
#include "engine/video/Film.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "engine/video/FilmTrack.h"

namespace engine {
namespace {

constexpr double kLongestSeconds = 300;
constexpr PixelSize kLargest{1920, 1088};
constexpr int kMostPicturesPerSecond = 120;
constexpr int kSamplesPerSecond = 44'100, kChannels = 2, kBytesPerSample = 2 * kChannels;

std::string WaveFileOf(const std::string& samples) {
  std::string file;
  // Writes the lowest byte first, as WAV wants it: 44,100 in four bytes becomes 44 AC 00 00 in
  // hexadecimal.
  const auto number = [&](std::size_t value, int bytes) {
    for (int byte = 0; byte < bytes; ++byte) file += static_cast<char>(value >> 8 * byte);
  };
  file += "RIFF";
  // This size leaves out the first 8 of the header's 44 bytes, hence 36 and the samples.
  number(36 + samples.size(), 4);
  file += "WAVEfmt ";
  number(16, 4);  // the length of what follows up to "data"
  number(1, 2);   // plain samples
  number(kChannels, 2);
  number(kSamplesPerSecond, 4);
  number(kSamplesPerSecond * kBytesPerSample, 4);
  number(kBytesPerSample, 2);
  number(16, 2);  // bits
  file += "data";
  number(samples.size(), 4);
  return file + samples;
}

}  // namespace

// `pictures` keeps only a view of the bytes, so `file` must stand before it: it is then made first
// and destroyed last.
struct Film::State {
  const std::string file;
  const Codecs& av = Codecs::Get();
  FilmTrack pictures{file, AV_CODEC_ID_H264};
  CodecPointer<AVFrame> due{av.av_frame_alloc()}, next{av.av_frame_alloc()};
  bool hasNext = false;
  CodecPointer<SwsContext> scaler = {};
  /// The scaler writes whole vectors, and so past the end of a picture that has no room to spare.
  std::vector<Pixel> scaled = {};
};

Film::Film(std::string file) : state_(new State{std::move(file)}) {
  if (!state_->pictures.Exists()) throw std::runtime_error("the file has no H.264 pictures");
  const auto [width, height] = Size();
  if (width <= 0 || height <= 0 || width > kLargest.width || height > kLargest.height)
    throw std::runtime_error("the film's size is out of range");
  // Put as a negation so that a length that is not a number fails as well.
  if (!(Length() > 0 && Length() <= kLongestSeconds)) throw std::runtime_error("the film's length is out of range");
  // Counting reads a track to its end, so a temporary one does it and `pictures` stays at its
  // start.
  if (FilmTrack(state_->file, AV_CODEC_ID_H264).HasMorePerSecondThan(kMostPicturesPerSecond))
    throw std::runtime_error("the film has too many pictures");
  state_->hasNext = state_->pictures.Decode(*state_->next);
  if (!state_->hasNext) throw std::runtime_error("the film is empty");
}

Film::~Film() = default;

double Film::Length() const { return state_->pictures.Length(); }

PixelSize Film::Size() const { return {state_->pictures.Parameters().width, state_->pictures.Parameters().height}; }

std::string Film::DecodeSound() const {
  const Codecs& av = state_->av;
  FilmTrack sound(state_->file, AV_CODEC_ID_AAC);
  if (!sound.Exists()) return {};

  const CodecPointer<SwrContext> resampler(av.swr_alloc());
  const CodecPointer<AVFrame> decoded(av.av_frame_alloc()), converted(av.av_frame_alloc());
  // Ten seconds allow 441,000 samples of 4 bytes, or 1,764,000 bytes. The limit is checked before
  // each frame, so the last one may go past it.
  const auto mostBytes = static_cast<std::size_t>(Length() * kSamplesPerSecond) * kBytesPerSample;
  std::string samples;
  while (samples.size() < mostBytes && sound.Decode(*decoded)) {
    // FFmpeg allocates the output itself when the frame has no buffers, with room for this input.
    // So the frame is emptied, which also clears its format, and described anew each time.
    av.av_frame_unref(converted.get());
    converted->format = AV_SAMPLE_FMT_S16;
    converted->sample_rate = kSamplesPerSecond;
    converted->ch_layout = AV_CHANNEL_LAYOUT_STEREO;
    CheckCodecResult(av.swr_convert_frame(resampler.get(), converted.get(), decoded.get()));
    samples.append(reinterpret_cast<const char*>(converted->data[0]), converted->nb_samples * kBytesPerSample);
  }
  return samples.empty() ? "" : WaveFileOf(samples);
}

std::optional<Bitmap> Film::DecodePicture(double seconds) {
  const Codecs& av = state_->av;
  bool isNew = false;
  // Passes over every picture whose time has come and keeps the last. With pictures at 0, 0.04 and
  // 0.08 seconds, a first call for 0.05 returns the one at 0.04 and holds the one at 0.08; a call
  // for 0.06 then returns none.
  while (state_->hasNext && state_->pictures.TimeOf(*state_->next) <= seconds) {
    std::swap(state_->due, state_->next);
    state_->hasNext = state_->pictures.Decode(*state_->next);
    isNew = true;
  }
  if (!isNew) return {};

  const AVFrame& frame = *state_->due;
  const auto [width, height] = Size();
  // FFmpeg either returns the old scaler or frees it and makes another, so the pointer has to give
  // it up first, or it would be freed twice.
  state_->scaler.reset(av.sws_getCachedContext(state_->scaler.release(), frame.width, frame.height,
                                               static_cast<AVPixelFormat>(frame.format), width, height, AV_PIX_FMT_RGBA,
                                               SWS_BILINEAR, nullptr, nullptr, nullptr));
  if (!state_->scaler) throw std::runtime_error("the film's colours can't be converted");

  // A width of 100 is rounded up to 112 and gets 16 more, so a row takes 128 pixels. Only the
  // first 100 of each are copied into the bitmap.
  const int rowLength = FFALIGN(width, 16) + 16;
  state_->scaled.resize(static_cast<std::size_t>(rowLength) * height);
  std::uint8_t* const planes[4] = {reinterpret_cast<std::uint8_t*>(state_->scaled.data())};
  const int strides[4] = {rowLength * static_cast<int>(sizeof(Pixel))};
  CheckCodecResult(av.sws_scale(state_->scaler.get(), frame.data, frame.linesize, 0, frame.height, planes, strides));
  Bitmap picture(width, height);
  for (int row = 0; row < height; ++row) std::copy_n(&state_->scaled[row * rowLength], width, &picture.At(0, row));
  return picture;
}

}  // namespace engine

/*
 * Reads one track of an MP4 file in memory and decodes it with FFmpeg. The constructor opens the
 * file through the `Read` and `Seek` callbacks, picks a stream and sets up its decoder. `Decode`
 * asks the decoder for a frame and feeds it packets for as long as it wants more.
 * `HasMorePerSecondThan` uses up the same packets, so a track that has counted has none left to
 * decode.
 */
#include "engine/video/FilmTrack.h"

#include <algorithm>
#include <array>
#include <span>
#include <stdexcept>
#include <vector>

namespace engine {
namespace {

constexpr int kBufferBytes = 32 << 10;
constexpr int kMostPixels = 1920 * 1088;

}  // namespace

void CodecDeleter::operator()(AVIOContext* reader) const {
  // The buffer is taken from the reader, since FFmpeg may have replaced the one it was given. It
  // goes first, because freeing the reader doesn't free it and loses the pointer.
  Codecs::Get().av_free(reader->buffer);
  Codecs::Get().avio_context_free(&reader);
}

void CheckCodecResult(int result) {
  if (result >= 0) return;
  char text[AV_ERROR_MAX_STRING_SIZE] = {};
  Codecs::Get().av_strerror(result, text, sizeof text);
  throw std::runtime_error(text);
}

FilmTrack::FilmTrack(std::string_view bytes, AVCodecID codec) : bytes_(bytes) {
  OpenFile();
  // The first stream that matches wins. The others, even later ones of the same codec, are marked
  // so that the demuxer can drop their packets.
  for (AVStream* track : std::span(file_->streams, file_->nb_streams)) {
    if (!stream_ && track->codecpar->codec_id == codec)
      stream_ = track;
    else
      track->discard = AVDISCARD_ALL;
  }
  if (!stream_) return;

  const AVCodec* implementation = av_.avcodec_find_decoder(codec);
  decoder_.reset(av_.avcodec_alloc_context3(implementation));
  CheckCodecResult(av_.avcodec_parameters_to_context(decoder_.get(), stream_->codecpar));
  decoder_->pkt_timebase = stream_->time_base;
  // The pictures' own headers can name another size than the file does, so the decoder gets a
  // limit too.
  decoder_->max_pixels = kMostPixels;
  CheckCodecResult(av_.avcodec_open2(decoder_.get(), implementation, nullptr));
}

void FilmTrack::OpenFile() {
  auto* buffer = static_cast<std::uint8_t*>(av_.av_malloc(kBufferBytes));
  // FFmpeg keeps `this` for the callbacks, so the track must stay at one address.
  reader_.reset(av_.avio_alloc_context(buffer, kBufferBytes, 0, this, Read, nullptr, Seek));
  AVFormatContext* opened = av_.avformat_alloc_context();
  opened->pb = reader_.get();
  // The format is named and never guessed, so that no other parser sees what a host has sent. A failure frees `opened`.
  CheckCodecResult(av_.avformat_open_input(&opened, nullptr, av_.av_find_input_format("mp4"), nullptr));
  file_.reset(opened);
}

int FilmTrack::Read(void* self, std::uint8_t* buffer, int size) {
  FilmTrack& track = *static_cast<FilmTrack*>(self);
  // `Seek` accepts a position past the end. It has to be caught here, as `copy` would throw for
  // it.
  if (track.position_ >= track.bytes_.size()) return AVERROR_EOF;
  const std::size_t count = track.bytes_.copy(reinterpret_cast<char*>(buffer), size, track.position_);
  track.position_ += count;
  return static_cast<int>(count);
}

std::int64_t FilmTrack::Seek(void* self, std::int64_t offset, int whence) {
  FilmTrack& track = *static_cast<FilmTrack*>(self);
  // This asks for the file's size and must not move the position.
  if (whence == AVSEEK_SIZE) return std::ssize(track.bytes_);
  if (whence != SEEK_SET || offset < 0) return AVERROR(EINVAL);
  track.position_ = offset;
  return offset;
}

double FilmTrack::TimeOf(const AVFrame& frame) const {
  return static_cast<double>(frame.best_effort_timestamp) * av_q2d(stream_->time_base);
}

bool FilmTrack::HasMorePerSecondThan(int frames) {
  // A frame is shown by the one or the other.
  std::vector<std::int64_t> shownAt, decodedAt;
  while (ReadPacket()) {
    shownAt.push_back(packet_->pts);
    decodedAt.push_back(packet_->dts);
  }
  return std::ranges::any_of(std::array{&shownAt, &decodedAt}, [&](std::vector<std::int64_t>* times) {
    std::ranges::sort(*times);
    // Compares times that lie `frames` places apart, so that many and one more fall within the
    // span. With a limit of 120 and 12,800 ticks a second, a span of 12,799 ticks is too short and
    // one of 12,800 is allowed.
    for (std::size_t last = frames; last < times->size(); ++last) {
      // Subtracted as doubles, because extreme timestamps could overflow an integer.
      const double ticks = static_cast<double>((*times)[last]) - static_cast<double>((*times)[last - frames]);
      if (ticks * stream_->time_base.num < stream_->time_base.den) return true;
    }
    return false;
  });
}

bool FilmTrack::Decode(AVFrame& frame) {
  int result;
  while ((result = av_.avcodec_receive_frame(decoder_.get(), &frame)) == AVERROR(EAGAIN)) FeedDecoder();
  // Comes only after the last packet, once the decoder has given up the frames it held.
  if (result == AVERROR_EOF) return false;
  CheckCodecResult(result);
  return true;
}

/// False at the end.
bool FilmTrack::ReadPacket() {
  do {
    // The packet is used again and again, and reading into it doesn't release what it held.
    av_.av_packet_unref(packet_.get());
    const int result = av_.av_read_frame(file_.get(), packet_.get());
    if (result == AVERROR_EOF) return false;
    CheckCodecResult(result);
  } while (packet_->stream_index != stream_->index);
  return true;
}

void FilmTrack::FeedDecoder() {
  // No packet tells the decoder to give up the frames that it still holds.
  CheckCodecResult(av_.avcodec_send_packet(decoder_.get(), ReadPacket() ? packet_.get() : nullptr));
}

}  // namespace engine

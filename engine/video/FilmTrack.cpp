#include "engine/video/FilmTrack.h"

#include <span>
#include <stdexcept>

namespace engine {
namespace {

constexpr int kBufferBytes = 32 << 10;
constexpr int kMostPixels = 1920 * 1088;

}  // namespace

void CodecDeleter::operator()(AVIOContext* reader) const {
  Codecs::Get().av_free(reader->buffer);
  Codecs::Get().avio_context_free(&reader);
}

void CheckCodecResult(int result) {
  if (result >= 0) return;
  char text[AV_ERROR_MAX_STRING_SIZE] = {};
  Codecs::Get().av_strerror(result, text, sizeof text);
  throw std::runtime_error(text);
}

FilmTrack::FilmTrack(std::string_view bytes, AVCodecID codec) : bytes(bytes) {
  OpenFile();
  for (AVStream* track : std::span(file->streams, file->nb_streams)) {
    if (!stream && track->codecpar->codec_id == codec)
      stream = track;
    else
      track->discard = AVDISCARD_ALL;
  }
  if (!stream) return;

  const AVCodec* implementation = av.avcodec_find_decoder(codec);
  decoder.reset(av.avcodec_alloc_context3(implementation));
  CheckCodecResult(av.avcodec_parameters_to_context(decoder.get(), stream->codecpar));
  decoder->pkt_timebase = stream->time_base;
  decoder->max_pixels = kMostPixels;
  CheckCodecResult(av.avcodec_open2(decoder.get(), implementation, nullptr));
}

void FilmTrack::OpenFile() {
  auto* buffer = static_cast<std::uint8_t*>(av.av_malloc(kBufferBytes));
  reader.reset(av.avio_alloc_context(buffer, kBufferBytes, 0, this, Read, nullptr, Seek));
  AVFormatContext* opened = av.avformat_alloc_context();
  opened->pb = reader.get();
  // The format is named and never guessed, so that no other parser sees what a host has sent. A failure frees `opened`.
  CheckCodecResult(av.avformat_open_input(&opened, nullptr, av.av_find_input_format("mp4"), nullptr));
  file.reset(opened);
}

int FilmTrack::Read(void* self, std::uint8_t* buffer, int size) {
  FilmTrack& track = *static_cast<FilmTrack*>(self);
  if (track.position >= track.bytes.size()) return AVERROR_EOF;
  const std::size_t count = track.bytes.copy(reinterpret_cast<char*>(buffer), size, track.position);
  track.position += count;
  return static_cast<int>(count);
}

std::int64_t FilmTrack::Seek(void* self, std::int64_t offset, int whence) {
  FilmTrack& track = *static_cast<FilmTrack*>(self);
  if (whence == AVSEEK_SIZE) return std::ssize(track.bytes);
  if (whence != SEEK_SET || offset < 0) return AVERROR(EINVAL);
  track.position = offset;
  return offset;
}

double FilmTrack::TimeOf(const AVFrame& frame) const {
  return static_cast<double>(frame.best_effort_timestamp) * av_q2d(stream->time_base);
}

bool FilmTrack::Decode(AVFrame& frame) {
  int result;
  while ((result = av.avcodec_receive_frame(decoder.get(), &frame)) == AVERROR(EAGAIN)) FeedDecoder();
  if (result == AVERROR_EOF) return false;
  CheckCodecResult(result);
  return true;
}

void FilmTrack::FeedDecoder() {
  av.av_packet_unref(packet.get());
  const int result = av.av_read_frame(file.get(), packet.get());
  // No packet tells the decoder to give up the frames that it still holds.
  if (result == AVERROR_EOF) return CheckCodecResult(av.avcodec_send_packet(decoder.get(), nullptr));
  CheckCodecResult(result);
  if (packet->stream_index == stream->index) CheckCodecResult(av.avcodec_send_packet(decoder.get(), packet.get()));
}

}  // namespace engine

#pragma once

#include <memory>
#include <string_view>

#include "engine/video/Codecs.h"

namespace engine {

/// Frees what FFmpeg made, each by its own function.
struct CodecDeleter {
  void operator()(AVIOContext* reader) const;
  void operator()(AVFormatContext* file) const { Codecs::Get().avformat_close_input(&file); }
  void operator()(AVCodecContext* decoder) const { Codecs::Get().avcodec_free_context(&decoder); }
  void operator()(AVPacket* packet) const { Codecs::Get().av_packet_free(&packet); }
  void operator()(AVFrame* frame) const { Codecs::Get().av_frame_free(&frame); }
  void operator()(SwsContext* scaler) const { Codecs::Get().sws_freeContext(scaler); }
  void operator()(SwrContext* resampler) const { Codecs::Get().swr_free(&resampler); }
};
template <class T>
using CodecPointer = std::unique_ptr<T, CodecDeleter>;

/// Throws with FFmpeg's words for a result that is an error.
void CheckCodecResult(int result);

/// Decodes the first track of one codec from an MP4 file in memory. All of it throws for a damaged file.
class FilmTrack {
 public:
  /// The bytes must outlive it.
  FilmTrack(std::string_view bytes, AVCodecID codec);
  FilmTrack(const FilmTrack&) = delete;

  /// False when the file has no such track; nothing else may be asked then.
  bool Exists() const { return stream_; }
  const AVCodecParameters& Parameters() const { return *stream_->codecpar; }
  double Length() const { return static_cast<double>(stream_->duration) * av_q2d(stream_->time_base); }
  double TimeOf(const AVFrame& frame) const;
  /// Whether more frames than this are due in any one second. It reads the track to its end.
  bool HasMorePerSecondThan(int frames);
  /// False at the end.
  bool Decode(AVFrame& frame);

 private:
  static int Read(void* self, std::uint8_t* buffer, int size);
  static std::int64_t Seek(void* self, std::int64_t offset, int whence);
  void OpenFile();
  bool ReadPacket();
  void FeedDecoder();

  const Codecs& av_ = Codecs::Get();
  std::string_view bytes_;
  std::size_t position_ = 0;
  CodecPointer<AVIOContext> reader_;
  CodecPointer<AVFormatContext> file_;
  const AVStream* stream_ = nullptr;
  CodecPointer<AVCodecContext> decoder_;
  CodecPointer<AVPacket> packet_{av_.av_packet_alloc()};
};

}  // namespace engine

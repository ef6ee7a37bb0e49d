#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace engine {

/// FFmpeg's functions. Its libraries bring some hundred others with them, which every start would pay for in time and
/// memory; so they are loaded only when a film is first opened.
class Codecs {
  void *util_, *codec_, *format_, *scale_, *resample_;

  Codecs();
  static void* Find(void* library, const char* name);

 public:
  /// Throws when a library is missing. Safe on any thread.
  static const Codecs& Get();

#define ENGINE_CODEC_FUNCTION(library, name) \
  decltype(&::name) name = reinterpret_cast<decltype(&::name)>(Find(library, #name))

  ENGINE_CODEC_FUNCTION(util_, av_frame_alloc);
  ENGINE_CODEC_FUNCTION(util_, av_frame_free);
  ENGINE_CODEC_FUNCTION(util_, av_frame_unref);
  ENGINE_CODEC_FUNCTION(util_, av_free);
  ENGINE_CODEC_FUNCTION(util_, av_log_set_level);
  ENGINE_CODEC_FUNCTION(util_, av_malloc);
  ENGINE_CODEC_FUNCTION(util_, av_strerror);
  ENGINE_CODEC_FUNCTION(codec_, av_packet_alloc);
  ENGINE_CODEC_FUNCTION(codec_, av_packet_free);
  ENGINE_CODEC_FUNCTION(codec_, av_packet_unref);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_alloc_context3);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_find_decoder);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_free_context);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_open2);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_parameters_to_context);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_receive_frame);
  ENGINE_CODEC_FUNCTION(codec_, avcodec_send_packet);
  ENGINE_CODEC_FUNCTION(format_, av_find_input_format);
  ENGINE_CODEC_FUNCTION(format_, av_read_frame);
  ENGINE_CODEC_FUNCTION(format_, avformat_alloc_context);
  ENGINE_CODEC_FUNCTION(format_, avformat_close_input);
  ENGINE_CODEC_FUNCTION(format_, avformat_open_input);
  ENGINE_CODEC_FUNCTION(format_, avio_alloc_context);
  ENGINE_CODEC_FUNCTION(format_, avio_context_free);
  ENGINE_CODEC_FUNCTION(scale_, sws_freeContext);
  ENGINE_CODEC_FUNCTION(scale_, sws_getCachedContext);
  ENGINE_CODEC_FUNCTION(scale_, sws_scale);
  ENGINE_CODEC_FUNCTION(resample_, swr_alloc);
  ENGINE_CODEC_FUNCTION(resample_, swr_convert_frame);
  ENGINE_CODEC_FUNCTION(resample_, swr_free);

#undef ENGINE_CODEC_FUNCTION
};

}  // namespace engine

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
  void *util, *codec, *format, *scale, *resample;

  Codecs();
  static void* Find(void* library, const char* name);

 public:
  /// Throws when a library is missing. Safe on any thread.
  static const Codecs& Get();

#define ENGINE_CODEC_FUNCTION(library, name) \
  decltype(&::name) name = reinterpret_cast<decltype(&::name)>(Find(library, #name))

  ENGINE_CODEC_FUNCTION(util, av_frame_alloc);
  ENGINE_CODEC_FUNCTION(util, av_frame_free);
  ENGINE_CODEC_FUNCTION(util, av_frame_unref);
  ENGINE_CODEC_FUNCTION(util, av_free);
  ENGINE_CODEC_FUNCTION(util, av_log_set_level);
  ENGINE_CODEC_FUNCTION(util, av_malloc);
  ENGINE_CODEC_FUNCTION(util, av_strerror);
  ENGINE_CODEC_FUNCTION(codec, av_packet_alloc);
  ENGINE_CODEC_FUNCTION(codec, av_packet_free);
  ENGINE_CODEC_FUNCTION(codec, av_packet_unref);
  ENGINE_CODEC_FUNCTION(codec, avcodec_alloc_context3);
  ENGINE_CODEC_FUNCTION(codec, avcodec_find_decoder);
  ENGINE_CODEC_FUNCTION(codec, avcodec_free_context);
  ENGINE_CODEC_FUNCTION(codec, avcodec_open2);
  ENGINE_CODEC_FUNCTION(codec, avcodec_parameters_to_context);
  ENGINE_CODEC_FUNCTION(codec, avcodec_receive_frame);
  ENGINE_CODEC_FUNCTION(codec, avcodec_send_packet);
  ENGINE_CODEC_FUNCTION(format, av_find_input_format);
  ENGINE_CODEC_FUNCTION(format, av_read_frame);
  ENGINE_CODEC_FUNCTION(format, avformat_alloc_context);
  ENGINE_CODEC_FUNCTION(format, avformat_close_input);
  ENGINE_CODEC_FUNCTION(format, avformat_open_input);
  ENGINE_CODEC_FUNCTION(format, avio_alloc_context);
  ENGINE_CODEC_FUNCTION(format, avio_context_free);
  ENGINE_CODEC_FUNCTION(scale, sws_freeContext);
  ENGINE_CODEC_FUNCTION(scale, sws_getCachedContext);
  ENGINE_CODEC_FUNCTION(scale, sws_scale);
  ENGINE_CODEC_FUNCTION(resample, swr_alloc);
  ENGINE_CODEC_FUNCTION(resample, swr_convert_frame);
  ENGINE_CODEC_FUNCTION(resample, swr_free);

#undef ENGINE_CODEC_FUNCTION
};

}  // namespace engine

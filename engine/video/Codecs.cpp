/*
 * Loads FFmpeg's libraries at run time and looks up its functions by name. The first `Get` builds
 * the one table: the constructor opens the libraries, the header's initializers fill the function
 * pointers through `Find`, and the constructor's body runs last.
 */
#include "engine/video/Codecs.h"

#include <dlfcn.h>

#include <stdexcept>
#include <string>

namespace engine {
namespace {

/// Of the version whose headers this was built with. It stays loaded.
void* Load(const char* name, int version) {
  // A major version of 59 turns "libavutil" into "libavutil.so.59".
  const std::string file = std::string(name) + ".so." + std::to_string(version);
  void* library = dlopen(file.c_str(), RTLD_LAZY);
  if (!library) throw std::runtime_error(file + " can't be loaded");
  return library;
}

}  // namespace

Codecs::Codecs()
    : util_(Load("libavutil", LIBAVUTIL_VERSION_MAJOR)),
      codec_(Load("libavcodec", LIBAVCODEC_VERSION_MAJOR)),
      format_(Load("libavformat", LIBAVFORMAT_VERSION_MAJOR)),
      scale_(Load("libswscale", LIBSWSCALE_VERSION_MAJOR)),
      resample_(Load("libswresample", LIBSWRESAMPLE_VERSION_MAJOR)) {
  av_log_set_level(AV_LOG_QUIET);
}

void* Codecs::Find(void* library, const char* name) {
  void* function = dlsym(library, name);
  if (!function) throw std::runtime_error(std::string(name) + " is missing from the video libraries");
  return function;
}

const Codecs& Codecs::Get() {
  // A constructor that throws leaves the static unset, so the next call tries again.
  static const Codecs codecs;
  return codecs;
}

}  // namespace engine

#pragma once

#include <string>
#include <string_view>

#include "game/app/Config.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

struct APIRequest;

/// The API client's log: silent unless `Config::DEBUGAPI` is on.
class APILog {
 public:
  static void Log(const auto&... values) {
    if (Config::DEBUGAPI()) Write(LogLevel::Info, LogUtil::Line(values...));
  }
  static void LogError(const auto&... values) {
    if (Config::DEBUGAPI()) Write(LogLevel::Error, LogUtil::Line(values...));
  }
  /// Of an error page in HTML it writes the words alone.
  static void LogFinalFailure(const APIRequest& request);

  /// For text that may quote a request, as a server's error page does.
  static std::string WithoutToken(std::string_view text);

 private:
  static void Write(LogLevel level, std::string_view line);
};

}  // namespace vexa

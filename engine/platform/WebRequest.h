#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Json.h"

namespace engine {

/// Names and values, in the order in which they travel.
using WebFields = std::vector<std::pair<std::string, std::string>>;

struct WebRequest {
  static WebRequest Get(std::string url);
  /// Encoded as an HTML form.
  static WebRequest Post(std::string url, const WebFields& form);
  static WebRequest Put(std::string url, std::string body, std::string contentType = "application/json");

  std::string method = "GET";
  std::string url;
  WebFields headers;
  std::string body;

  /// Seconds of game time; 0 waits for ever.
  double timeout = 0;
  /// Fills the reply's `json` or `jsonError`, away from the frame loop.
  bool parseJson = false;
  /// A longer reply fails.
  size_t maxReplyBytes = 32 << 20;
  /// Without this, an address must be https or on this machine.
  bool allowPlainHttp = false;
};

struct WebReply {
  /// The value of this header, whatever its case; empty when there is none.
  std::string Header(std::string_view name) const;
  bool Failed() const { return !error.empty(); }

  /// 0 when no whole reply came.
  int status = 0;
  /// Empty exactly when a reply came and its status is below 400.
  std::string error;
  std::string body;
  WebFields headers;

  /// Where the request asked for it and the reply didn't fail, one of these two is set.
  SharedJson json;
  std::string jsonError;
};

}  // namespace engine

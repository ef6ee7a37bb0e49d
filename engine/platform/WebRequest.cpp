/*
 * Builds requests for the usual methods and looks up headers in a reply. Nothing is sent here, and
 * fields that a builder doesn't set keep the struct's defaults.
 */
#include "engine/platform/WebRequest.h"

#include "engine/core/Text.h"
#include "engine/platform/Url.h"

namespace engine {

WebRequest WebRequest::Get(std::string url) { return {.url = std::move(url)}; }

WebRequest WebRequest::Post(std::string url, const WebFields& form) {
  std::vector<std::string> pairs;
  // Both sides are escaped before they are joined, so {"a", "1&2"} gives "a=1%262" and stays one
  // field.
  for (const auto& [name, value] : form) pairs.push_back(EscapeUrl(name) + '=' + EscapeUrl(value));
  return {"POST", std::move(url), {{"Content-Type", "application/x-www-form-urlencoded"}}, Join(pairs, "&")};
}

WebRequest WebRequest::Put(std::string url, std::string body, std::string contentType) {
  return {"PUT", std::move(url), {{"Content-Type", std::move(contentType)}}, std::move(body)};
}

std::string WebReply::Header(std::string_view name) const {
  for (const auto& [key, value] : headers)
    if (EqualIgnoringCase(key, name)) return value;
  return {};
}

}  // namespace engine

/*
 * Escapes text for URLs and back, and compares servers by parts that curl's parser finds. A part
 * that can't be had comes back as empty text.
 */
#include "engine/platform/Url.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <charconv>
#include <memory>

#include "engine/core/Text.h"

namespace engine {
namespace {

bool IsLetterOrDigit(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); }

std::string Escape(std::string_view text, std::string_view kept) {
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  std::string escaped;
  // The byte must be unsigned, or those above 127 would give negative indexes into the digits. The
  // two bytes C3 A9 become "%C3%A9".
  for (unsigned char byte : text) {
    if (IsLetterOrDigit(byte) || kept.find(byte) != kept.npos)
      escaped += byte;
    else
      escaped += {'%', kDigits[byte >> 4], kDigits[byte & 15]};
  }
  return escaped;
}

/// Read by the parser that also makes the request, so that the two can't disagree.
std::string PartOf(const std::string& url, CURLUPart which) {
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
  char* part = nullptr;
  if (curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK) return {};
  // The flag fills in the scheme's usual port, so an https address without a port matches one with
  // 443.
  if (curl_url_get(parsed.get(), which, &part, CURLU_DEFAULT_PORT) != CURLUE_OK) return {};
  std::string text = part;
  curl_free(part);
  return text;
}

}  // namespace

std::string EscapeUrl(std::string_view text) { return Escape(text, "-._~"); }

std::string EscapeUrlPath(std::string_view path) { return Escape(path, "-._~/"); }

std::optional<std::string> UnescapeUrl(std::string_view text) {
  std::string plain;
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] != '%') {
      plain += text[i];
      continue;
    }
    // A percent sign needs two characters after it: "%4" has i + 3 = 3 above its size 2.
    if (i + 3 > text.size()) return std::nullopt;
    const char* digits = text.data() + i + 1;
    unsigned char byte = 0;
    // Both characters must be read as digits; "%4g" stops after the first.
    if (std::from_chars(digits, digits + 2, byte, 16).ptr != digits + 2) return std::nullopt;
    plain += byte;
    i += 2;
  }
  return plain;
}

std::string HostOf(const std::string& url) { return PartOf(url, CURLUPART_HOST); }

bool IsSameServer(const std::string& url, const std::string& other) {
  return EqualIgnoringCase(HostOf(url), HostOf(other)) && PartOf(url, CURLUPART_PORT) == PartOf(other, CURLUPART_PORT);
}

bool IsLoopbackUrl(const std::string& url) {
  const std::string host = HostOf(url);
  // The parser keeps the brackets around an IPv6 host.
  if (host == "localhost" || host == "[::1]") return true;
  in_addr address{};
  // In host byte order the first of the four numbers is on top, so all of 127.x.x.x matches. Names
  // fail in `inet_pton`.
  return inet_pton(AF_INET, host.c_str(), &address) == 1 && ntohl(address.s_addr) >> 24 == 127;
}

}  // namespace engine

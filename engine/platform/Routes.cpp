#include "engine/platform/Routes.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <optional>

#include "engine/platform/Url.h"

namespace engine {
namespace {

// Reserved for examples, so only the way to the internet leads to them.
constexpr const char* kFarAwayV4 = "203.0.113.1";
constexpr const char* kFarAwayV6 = "2001:db8::1";

/// None for a name. Connecting a datagram socket only asks the routing table.
std::optional<bool> HasRouteToNumber(const std::string& host) {
  const addrinfo wanted = {.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV, .ai_socktype = SOCK_DGRAM};
  addrinfo* address = nullptr;
  if (getaddrinfo(host.c_str(), "443", &wanted, &address) != 0) return std::nullopt;
  const int probe = socket(address->ai_family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
  const bool hasRoute = probe >= 0 && connect(probe, address->ai_addr, address->ai_addrlen) == 0;
  if (probe >= 0) close(probe);
  freeaddrinfo(address);
  return hasRoute;
}

}  // namespace

bool HasRouteTo(const std::string& url) {
  if (IsLoopbackUrl(url)) return true;
  std::string host = HostOf(url);
  std::erase_if(host, [](char letter) { return letter == '[' || letter == ']'; });
  if (const std::optional<bool> hasRoute = HasRouteToNumber(host)) return *hasRoute;
  return HasRouteToNumber(kFarAwayV4) == true || HasRouteToNumber(kFarAwayV6) == true;
}

}  // namespace engine

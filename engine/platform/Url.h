#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Percent-encodes every byte but letters, digits and "-._~": for one part of a path, or a name or value of a query.
std::string EscapeUrl(std::string_view text);
/// The same, but "/" stays.
std::string EscapeUrlPath(std::string_view path);
/// Undoes EscapeUrl(); none when a "%" isn't followed by two hexadecimal digits.
std::optional<std::string> UnescapeUrl(std::string_view text);

/// Empty for what is no address. An IPv6 number keeps its brackets.
std::string HostOf(const std::string& url);
/// Whether both addresses lead to one host and port, whatever their paths.
bool IsSameServer(const std::string& url, const std::string& other);
/// Whether the address names this very machine.
bool IsLoopbackUrl(const std::string& url);

}  // namespace engine

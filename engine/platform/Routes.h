#pragma once

#include <string>

namespace engine {

/// Whether the system knows a way to the host of this address. Nothing is sent, and it answers at once. For that a name
/// isn't looked up: it counts as a host somewhere on the internet.
bool HasRouteTo(const std::string& url);

}  // namespace engine

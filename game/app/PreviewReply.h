#pragma once

#include <string>

#include "game/app/Preview.h"

namespace vexa {

/// For an example that is filled from the server: asks for `path`, and shows the template with the reply's "data".
Task ShowWithReply(Preview& preview, std::string path, void (*fill)(Object& copy, const Json& data));

}  // namespace vexa

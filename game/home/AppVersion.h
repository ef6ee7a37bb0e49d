#pragma once

#include <string>

namespace vexa {

/// Of eight digits, two are the major number, two the minor one and four the build: 1000030 reads "1.0.30".
std::string FormatAppVersion(int version);

}  // namespace vexa

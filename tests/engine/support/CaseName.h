#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace engine {

/// Names a table's case after its asset: "Pages/Home_Page" becomes "Pages_Home_Page".
inline std::string CaseNameOfPath(const testing::TestParamInfo<std::string>& info) {
  std::string name = info.param;
  std::ranges::replace_if(name, [](unsigned char letter) { return !std::isalnum(letter); }, '_');
  return name;
}

}  // namespace engine

// What `./play --show` puts into the academy.

#include "engine/core/Text.h"
#include "game/app/Preview.h"
#include "game/youth/YouthV2_Page.h"

namespace vexa {
namespace {

/// Five columns, each of which wins a chip of another rarity.
std::string DemoSpin() {
  std::string columns;
  for (int column = 0; column < 5; ++column) {
    std::string chips;
    for (int row = 0; row < 5; ++row) {
      const int rarity = (column + row + 3) % 5 + 1;
      chips += Format(R"({0}{"s1": {1}, "v1": {2}, "r": {3}})", row == 0 ? "" : ",", (column * 5 + row) % 12 + 1,
                      20 * rarity - 10, rarity);
    }
    columns += (column == 0 ? "[" : ",[") + chips + "]";
  }
  return R"({"data": {"respin_ready": true, "spinner_columns": 5, "spin": [)" + columns + "]}}";
}

void RunDemo(Object& copy) {
  const Ref<YouthV2_Page> page = copy.Get<YouthV2_Page>();
  page->runDemo = true;
  page->demoJSON = DemoSpin();
}

const Preview::Example examples[] = {{"Pages/YouthV2_Page#demo", RunDemo}};

}  // namespace
}  // namespace vexa

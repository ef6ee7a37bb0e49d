#include "game/app/Preview.h"

#include "engine/assets/Assets.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class PreviewTest : public GameTest {};

TEST_F(PreviewTest, EveryPageDialogAndControlOpensAloneWithoutAnError) {
  for (const char* folder : {"Pages", "Modals", "Controls"})
    for (const std::string& path : Assets::List(folder, ".xml", true)) {
      SCOPED_TRACE(path);
      Restart();
      const Ref<Preview> preview = Preview::Open(path);
      driver.WaitUntil([&] { return preview->IsDone(); });
      driver.Wait(0.4);
      EXPECT_TRUE(driver.Sees(path.substr(path.rfind('/') + 1) + "(Clone)"));
      EXPECT_THAT(TakeErrors(), testing::IsEmpty());
    }
}

}  // namespace
}  // namespace vexa

#include "tests/game/support/GameTest.h"

namespace vexa {

GameTest::~GameTest() {
  app.reset();
  // What a reply's callback threw is logged only by its kind; the server was told the rest.
  std::string reported;
  for (const server::Request& report : server.Requests("public/log-error"))
    reported += Format("\nreported for {0}: {1}", report.Field("url"), report.Field("error_message"));
  EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << "errors were logged that the test didn't take" << reported;
}

}  // namespace vexa

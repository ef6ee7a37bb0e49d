#include "tests/game/support/GameTest.h"

#include <algorithm>

#include "tests/engine/support/FailurePicture.h"

namespace vexa {

GameTest::~GameTest() {
  std::vector<std::string> errors = TakeErrors();
  if (app && (HasFailure() || !errors.empty())) SaveFailurePicture();
  app.reset();
  std::ranges::copy(TakeErrors(), std::back_inserter(errors));
  // What a reply's callback threw is logged only by its kind; the server was told the rest.
  std::string reported;
  for (const server::Request& report : server.Requests("public/log-error"))
    reported += Format("\nreported for {0}: {1}", report.Field("url"), report.Field("error_message"));
  EXPECT_THAT(errors, testing::IsEmpty()) << "errors were logged that the test didn't take" << reported;
}

}  // namespace vexa

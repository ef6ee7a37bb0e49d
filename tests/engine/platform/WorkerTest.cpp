#include "engine/platform/Worker.h"

#include <atomic>
#include <thread>

#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/PngFile.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

class WorkerTest : public DrivenTest {
 protected:
  const Bitmap picture{40, 30, {200, 100, 50, 128}};
};

Task Await(Job<int> job, std::vector<std::string>* told) {
  try {
    const int result = co_await job;
    told->push_back(Format("{0} in frame {1}", result, Clock::Frame()));
  } catch (const std::runtime_error& failure) {
    told->push_back(failure.what());
  }
}

TEST_F(WorkerTest, InASteppedAppSlowQuickAndFailedJobsEndInTheNextFrameInOrder) {
  std::vector<std::string> told;
  const auto slow = [] {
    std::this_thread::sleep_for(50ms);
    return 1;
  };
  for (const auto work : {+slow, +[] { return 2; }, +[]() -> int { throw std::runtime_error("broken"); }})
    showcase.canvas->StartTask(Await(Worker::Run(work), &told));
  EXPECT_THAT(told, testing::IsEmpty());
  app->Step();
  const std::int64_t frame = Clock::Frame();
  EXPECT_THAT(told, ElementsAre(Format("1 in frame {0}", frame), Format("2 in frame {0}", frame), "broken"));
}

TEST_F(WorkerTest, AnAppOnTheWallClockGoesOnMeanwhile) {
  app.emplace(App::Options{.stepped = false});
  std::atomic<bool> mayEnd = false;
  const Job<int> job = Worker::Run([&] {
    mayEnd.wait(false);
    return 7;
  });
  for (int frame = 0; frame < 3; ++frame) app->Step();
  EXPECT_FALSE(job.IsDone());
  mayEnd = true;
  mayEnd.notify_one();
  while (!job.IsDone()) app->Step();
  EXPECT_EQ(job.Result(), 7);
}

TEST_F(WorkerTest, APictureThatNobodyWaitsForIsWrittenBeforeTheAppQuits) {
  PngFile::Write("cache/a.png", picture);
  Restart();
  const Job<Ref<Texture>> read = PngFile::Read("cache/a.png");
  app->Step();
  EXPECT_EQ(read.Result()->ReadPixels(), picture);
}

TEST_F(WorkerTest, MissingAndCutOffFilesAreNoneAndARefusedWriteIsFalse) {
  Files::Write("cut.png", picture.ToPng().substr(0, 60));
  const Job<Ref<Texture>> missing = PngFile::Read("missing.png"), cut = PngFile::Read("cut.png");
  const Job<bool> refused = PngFile::Write("cut.png/below-a-file.png", picture);
  app->Step();
  EXPECT_FALSE(missing.Result());
  EXPECT_FALSE(cut.Result());
  EXPECT_FALSE(refused.Result());
}

}  // namespace
}  // namespace engine

/*
 * Checks that parallel loops do each index once, wait for their workers and pass a failure on to
 * the caller. The counts lie around the batch size of 64, where a wrong split would skip or repeat
 * an index.
 */
#include "engine/core/ParallelFor.h"

#include <gmock/gmock.h>

#include <atomic>

namespace engine {
namespace {

using testing::Each;

TEST(ParallelFor, EveryIndexIsDoneOnceWhenTheCallReturns) {
  for (int round = 0; round < 200; ++round)
    for (const std::size_t count : {0, 1, 63, 64, 65, 128, 5000}) {
      // Plain ints suffice, as different indices touch different elements; the return of the call
      // makes them readable here.
      std::vector<int> visits(count);
      ParallelFor(count, [&](std::size_t index) { ++visits.at(index); });
      ASSERT_THAT(visits, Each(1)) << count;
    }
}

TEST(ParallelFor, CutsTheWorkIntoBatchesOf64) {
  std::array<std::size_t, 3> ends{};
  ParallelForBatches(130, [&](std::size_t begin, std::size_t end) { ends.at(begin / 64) = end; });
  EXPECT_THAT(ends, testing::ElementsAre(64, 128, 130));
}

TEST(ParallelFor, WaitsForAWorkerThatIsStillAtIt) {
  if (std::thread::hardware_concurrency() < 2) GTEST_SKIP() << "one core has no workers";
  const std::thread::id caller = std::this_thread::get_id();
  std::atomic<int> begun = 0, done = 0;
  ParallelForBatches(128, [&](std::size_t, std::size_t) {
    ++begun;
    while (begun < 2) std::this_thread::yield();  // only ends if two threads take part
    // Holds the worker back so that the caller finishes first; a call that did not wait would see
    // 1 done.
    if (std::this_thread::get_id() != caller) std::this_thread::sleep_for(std::chrono::milliseconds(20));
    ++done;
  });
  EXPECT_EQ(done, 2);
}

TEST(ParallelFor, AFailureReachesTheCallerAndLaterCallsWorkAlsoNested) {
  // Five of the 5000 indices throw, from 999 to 4999, but the caller gets a single exception.
  const auto failing = [](std::size_t index) {
    if (index % 1000 == 999) throw std::out_of_range("bad vertex");
  };
  EXPECT_THROW(ParallelFor(5000, failing), std::out_of_range);

  std::atomic<int> sum = 0;
  ParallelFor(200, [&](std::size_t) { ParallelFor(100, [&](std::size_t) { ++sum; }); });
  EXPECT_EQ(sum, 20000);
}

}  // namespace
}  // namespace engine

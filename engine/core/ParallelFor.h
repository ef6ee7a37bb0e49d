#pragma once

#include <cstddef>

#include "engine/core/FunctionRef.h"

namespace engine {

constexpr std::size_t kParallelBatch = 64;

/// Calls `batch(begin, end)` for every run of 64 indices below `count`, on worker threads and on the caller's, and
/// returns when all are done. Batches work on plain arrays: no objects, no `Ref`. After a failure no further batch
/// begins, and the first failure goes to the caller. A call from inside a batch runs on that batch's thread.
void ParallelForBatches(std::size_t count, FunctionRef<void(std::size_t begin, std::size_t end)> batch);

/// The same, calling `job(index)` for each index.
template <class Job>
void ParallelFor(std::size_t count, const Job& job) {
  ParallelForBatches(count, [&job](std::size_t begin, std::size_t end) {
    for (std::size_t index = begin; index < end; ++index) job(index);
  });
}

}  // namespace engine

/*
 * Gives out numbers from one shared atomic counter, beginning at 1.
 */
#include "engine/core/NewNumber.h"

#include <atomic>

namespace engine {

std::int64_t NewNumber() {
  static std::atomic<std::int64_t> last = 0;
  return ++last;
}

}  // namespace engine

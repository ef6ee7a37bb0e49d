#include "engine/platform/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
namespace {

constexpr int kMostKeptFree = 64 << 20;
constexpr int kLeastMappedApart = 32 << 20;

bool TuneAllocator() {
  mallopt(M_TRIM_THRESHOLD, kMostKeptFree);
  mallopt(M_MMAP_THRESHOLD, kLeastMappedApart);
  // Each further arena would keep as much again, at its top, where trimming doesn't reach.
  mallopt(M_ARENA_MAX, 1);
  return true;
}

[[maybe_unused]] const bool isTuned = TuneAllocator();

}  // namespace

void Memory::GiveBackFreed() { malloc_trim(0); }

void Memory::ReleaseAll() {
  MemoryBudget::Current().EvictAll();
  RenderTexture::ReleaseSpares();
  Assets::ReleaseUnused();
  GiveBackFreed();
}

std::size_t Memory::ResidentBytes() {
  std::size_t mappedPages = 0, residentPages = 0;
  std::ifstream("/proc/self/statm") >> mappedPages >> residentPages;
  return residentPages * sysconf(_SC_PAGESIZE);
}

}  // namespace engine

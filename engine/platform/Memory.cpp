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
/// About a third of this is what a frame with models takes and frees again.
constexpr std::ptrdiff_t kMostSurplusGrowth = 28 << 20;

bool TuneAllocator() {
  mallopt(M_TRIM_THRESHOLD, kMostKeptFree);
  mallopt(M_MMAP_THRESHOLD, kLeastMappedApart);
  // Each further arena would keep as much again, at its top, where trimming doesn't reach.
  mallopt(M_ARENA_MAX, 1);
  return true;
}

[[maybe_unused]] const bool isTuned = TuneAllocator();

struct Resident {
  std::size_t bytes = 0;
  std::size_t bytesOfFiles = 0;  ///< Among them: the program and its libraries.
};

Resident ReadResident() {
  std::size_t mappedPages = 0, pages = 0, pagesOfFiles = 0;
  std::ifstream("/proc/self/statm") >> mappedPages >> pages >> pagesOfFiles;
  const std::size_t pageSize = sysconf(_SC_PAGESIZE);
  return {pages * pageSize, pagesOfFiles * pageSize};
}

/// What the process occupies beyond its files and what it has allocated. It grows by the holes in the heap.
std::ptrdiff_t Surplus() {
  const Resident resident = ReadResident();
  const struct mallinfo2 heap = mallinfo2();
  return std::ptrdiff_t(resident.bytes - resident.bytesOfFiles) - std::ptrdiff_t(heap.uordblks + heap.hblkhd);
}

std::ptrdiff_t surplusAfterGivingBack = 0;

}  // namespace

void Memory::GiveBackFreed() {
  malloc_trim(0);
  surplusAfterGivingBack = Surplus();
}

void Memory::GiveBackFreedIfMuch() {
  if (Surplus() > surplusAfterGivingBack + kMostSurplusGrowth) GiveBackFreed();
}

void Memory::ReleaseAll() {
  MemoryBudget::Current().EvictAll();
  RenderTexture::ReleaseSpares();
  Assets::ReleaseUnused();
  GiveBackFreed();
}

std::size_t Memory::ResidentBytes() { return ReadResident().bytes; }

}  // namespace engine

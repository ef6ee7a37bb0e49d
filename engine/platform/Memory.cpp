#include "engine/platform/Memory.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <fstream>
#include <span>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
namespace {

constexpr int kMostKeptFree = 64 << 20;
/// Addresses only: they take no memory until they are used.
constexpr int kRoomToGrow = 256 << 20;
/// Up to here the process keeps what it has freed for the next scene.
constexpr std::size_t kComfortableBytes = 240 << 20;
/// About a third of this is what a frame with models takes and frees again.
constexpr std::ptrdiff_t kMostSurplusGrowth = 28 << 20;

bool TuneAllocator() {
  mallopt(M_TRIM_THRESHOLD, kRoomToGrow + kMostKeptFree);
  mallopt(M_MMAP_MAX, 0);
  // Each further arena would keep as much again, at its top, where trimming doesn't reach.
  return mallopt(M_ARENA_MAX, 1) == 1;
}

/// Not under the sanitizers, which bring an allocator of their own.
const bool isTuned = TuneAllocator();

/// The unused end of the heap, as it was last found. The system hands it out in huge pages, many times quicker than in
/// small ones.
std::span<std::byte> roomToGrow;

void OpenRoomToGrow() {
  if (!isTuned || !roomToGrow.empty()) return;
  void* block = std::aligned_alloc(sysconf(_SC_PAGESIZE), kRoomToGrow);
  if (!block) return;
  roomToGrow = {static_cast<std::byte*>(block), kRoomToGrow};
  madvise(block, kRoomToGrow, MADV_HUGEPAGE);
  std::free(block);
}

/// Before holes are made in it, which the system would fill again to have whole huge pages.
void CloseRoomToGrow() {
  madvise(roomToGrow.data(), roomToGrow.size(), MADV_NOHUGEPAGE);
  roomToGrow = {};
}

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

/// As it was when the scene began, or memory was last given back.
std::ptrdiff_t usualSurplus = 0;

struct Arrivals {
  /// In game time.
  double endAt = 0;
};

}  // namespace

void Memory::PrepareForScene() {
  if (ResidentBytes() > kComfortableBytes) return GiveBackFreed();
  OpenRoomToGrow();
  usualSurplus = Surplus();
}

void Memory::GiveBackFreed() {
  CloseRoomToGrow();
  malloc_trim(0);
  OpenRoomToGrow();
  usualSurplus = Surplus();
}

void Memory::GiveBackFreedIfMuch() {
  if (ResidentBytes() > kComfortableBytes && Surplus() > usualSurplus + kMostSurplusGrowth) GiveBackFreed();
}

void Memory::ReleaseAll() {
  MemoryBudget::Current().EvictAll();
  RenderTexture::ReleaseSpares();
  Assets::ReleaseUnused();
  GiveBackFreed();
}

void Memory::NoteArrival() { PerApp<Arrivals>().endAt = Clock::GameTime() + 1; }

bool Memory::ArePicturesComing() { return Clock::GameTime() < PerApp<Arrivals>().endAt; }

std::size_t Memory::ResidentBytes() { return ReadResident().bytes; }

}  // namespace engine

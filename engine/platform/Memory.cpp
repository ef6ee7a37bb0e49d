#include "engine/platform/Memory.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <fstream>
#include <span>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/Program.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
namespace {

constexpr int kMostKeptFree = 64 << 20;
/// Addresses only: they take no memory until they are used.
constexpr int kRoomToGrow = 256 << 20;
/// Up to here the process keeps what it has freed for the next page: memory that is fetched anew costs more than the
/// pictures that fill it.
constexpr std::size_t kComfortableBytes = 240 << 20;
/// Less free memory than this isn't worth a late frame that is seen. About half of it never goes, or is back at once.
constexpr std::size_t kMuchFreeBytes = 30 << 20;
constexpr double kSecondsUntilSettled = 1;
/// Giving memory back takes 10 to 20 ms. At 30 frames a second, one that took less than this share has them left.
constexpr double kShareOfQuickFrame = 1 / 3.0;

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

/// What is resident beyond the files and what is allocated: mostly holes in the heap.
std::size_t FreeBytes() {
  const Resident resident = ReadResident();
  const struct mallinfo2 heap = mallinfo2();
  const std::size_t taken = resident.bytesOfFiles + heap.uordblks + heap.hblkhd;
  return resident.bytes - std::min(resident.bytes, taken);
}

void GiveBackFreed() {
  Program::ReleaseCompiler();
  CloseRoomToGrow();
  malloc_trim(0);
  OpenRoomToGrow();
}

/// Knows when nothing has come for a second.
struct Arrivals : Entity {
  using RealClock = std::chrono::steady_clock;

  Arrivals() {
    OpenRoomToGrow();
    App::Current().At(Phase::BeforeFrame).Add(this, &Arrivals::BeginFrame);
    App::Current().At(Phase::AfterFrame).Add(this, &Arrivals::EndFrame);
  }

  void Note() { endAt = Clock::GameTime() + kSecondsUntilSettled; }
  bool HaveEnded() const { return Clock::GameTime() >= endAt; }

  /// Whether this frame can take longer without being late. A stepped one is never late.
  bool HasTimeToSpare() const {
    const App& app = App::Current();
    const std::chrono::duration<double> taken = RealClock::now() - frameBegan;
    return app.IsStepped() || taken.count() * app.TargetFrameRate() < kShareOfQuickFrame;
  }

  void BeginFrame() { frameBegan = RealClock::now(); }

  void EndFrame() {
    if (HaveEnded() && std::exchange(werePhotographed, false)) MemoryBudget::Current().BeginScene();
  }

  /// In game time.
  double endAt = 0;
  RealClock::time_point frameBegan;
  bool werePhotographed = false;
};

}  // namespace

void Memory::GiveBackUnseen() {
  if (ResidentBytes() > kComfortableBytes) GiveBackFreed();
}

void Memory::ReleaseAll() {
  Guard("freeing memory", [] { OnReleaseAll().Raise(); });
  MemoryBudget::Current().EvictAll();
  RenderTexture::ReleaseSpares();
  Assets::ReleaseUnused();
  GiveBackFreed();
}

Event<>& Memory::OnReleaseAll() {
  struct Standing {
    Event<> onReleaseAll;
  };
  return PerApp<Standing>().onReleaseAll;
}

void Memory::NoteArrival() { PerApp<Arrivals>().Note(); }

void Memory::NotePicture() {
  NoteArrival();
  PerApp<Arrivals>().werePhotographed = true;
}

bool Memory::GiveBackOnceSettled() {
  const Arrivals& arrivals = PerApp<Arrivals>();
  if (!arrivals.HaveEnded() || !arrivals.HasTimeToSpare()) return false;
  if (FreeBytes() > kMuchFreeBytes) GiveBackFreed();
  return true;
}

std::size_t Memory::ResidentBytes() { return ReadResident().bytes; }

}  // namespace engine

#include "engine/draw/MemoryBudget.h"

#include "engine/core/App.h"
#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"

namespace engine {
namespace {

constexpr std::size_t kUsualLimit = 64 << 20;
/// It leaves room for what a new scene brings at once.
constexpr std::size_t kLimitForStale = 28 << 20;
/// Five minutes. Whoever stays in a scene should find at hand what he had a while ago.
constexpr int kFramesUntilStale = 9000;
/// What was used this few frames before the one on the screen counts as being drawn: a picture may be unpacked a frame
/// before it is shown.
constexpr int kFramesInUse = 2;
/// Evictions leave holes in the heap that the next pictures may not fit. They are worth a look after this much.
constexpr std::size_t kEvictedBetweenLooks = 4 << 20;

}  // namespace

void MemoryBudget::Share::Use(std::size_t bytes) {
  if (!App::IsRunning()) return;
  if (budget_) {
    budget_->shares_.splice(budget_->shares_.end(), budget_->shares_, place_);
  } else {
    Memory::NoteArrival();
    budget_ = &Current();
    place_ = budget_->shares_.insert(budget_->shares_.end(), this);
  }
  budget_->bytesInUse_ += bytes - std::exchange(bytes_, bytes);
  lastFrame_ = Clock::Frame();
}

void MemoryBudget::Share::Withdraw() {
  if (!budget_) return;
  budget_->bytesInUse_ -= std::exchange(bytes_, 0);
  std::exchange(budget_, nullptr)->shares_.erase(place_);
}

MemoryBudget& MemoryBudget::Current() { return PerApp<MemoryBudget>(); }

MemoryBudget::MemoryBudget() : limit_(kUsualLimit) {
  App::Current().At(Phase::AfterFrame).Add(this, &MemoryBudget::EndFrame);
}

MemoryBudget::~MemoryBudget() {
  while (!shares_.empty()) shares_.front()->Withdraw();
}

void MemoryBudget::BeginScene() { firstFrameOfScene_ = Clock::Frame(); }

void MemoryBudget::EvictAll() {
  while (!shares_.empty()) EvictOldest();
}

void MemoryBudget::EndFrame() {
  while (MustEvictOldest()) EvictOldest();
  if (bytesEvicted_ >= kEvictedBetweenLooks && Memory::GiveBackOnceSettled()) bytesEvicted_ = 0;
}

bool MemoryBudget::MustEvictOldest() const {
  if (shares_.empty()) return false;
  const std::int64_t lastUse = shares_.front()->lastFrame_;
  if (lastUse >= Screen::ShownFrame() - kFramesInUse) return false;
  const bool isStale = lastUse < std::max(firstFrameOfScene_, Clock::Frame() - kFramesUntilStale);
  return bytesInUse_ > (isStale ? std::min(limit_, kLimitForStale) : limit_);
}

void MemoryBudget::EvictOldest() {
  Share& oldest = *shares_.front();
  bytesEvicted_ += oldest.bytes_;
  oldest.Withdraw();
  oldest.evict_();
}

}  // namespace engine

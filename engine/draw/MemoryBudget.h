#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <list>

#include "engine/core/Ref.h"

namespace engine {

/// Bounds what pictures and meshes take that can be had again. While they take more than the limit at a frame's end,
/// the one used longest ago leaves memory. What is being drawn stays, whatever the limit. What is stale, since it
/// belongs to an earlier scene or hasn't been used for long, goes by a lower limit.
class MemoryBudget : public Entity {
 public:
  /// What one picture or mesh takes of the budget.
  class Share {
   public:
    /// `evict` frees the memory. It is only ever called between two frames' work.
    explicit Share(std::function<void()> evict) : evict_(std::move(evict)) {}
    Share(const Share&) = delete;
    ~Share() { Withdraw(); }

    /// Tells that its owner is in use now, and takes this much.
    void Use(std::size_t bytes);
    /// It no longer counts, and isn't evicted, until it is next used.
    void Withdraw();

   private:
    friend class MemoryBudget;

    std::function<void()> evict_;
    MemoryBudget* budget_ = nullptr;
    std::list<Share*>::iterator place_;
    std::size_t bytes_ = 0;
    std::int64_t lastFrame_ = 0;
  };

  static MemoryBudget& Current();

  MemoryBudget();
  ~MemoryBudget() override;

  std::size_t BytesInUse() const { return bytesInUse_; }
  void SetLimit(std::size_t bytes) { limit_ = bytes; }
  /// For a change of all that is shown: what was used until now is stale, unless it is used again.
  void BeginScene();
  /// Also what is on the screen, which the next drawing brings back. Not for the middle of a frame.
  void EvictAll();

 private:
  void EndFrame();
  bool MustEvictOldest() const;
  void EvictOldest();

  std::list<Share*> shares_;  ///< The one used last stands last.
  std::size_t bytesInUse_ = 0;
  std::size_t bytesEvicted_ = 0;  ///< Since the allocator was last looked at.
  std::size_t limit_;
  std::int64_t firstFrameOfScene_ = 0;
};

}  // namespace engine

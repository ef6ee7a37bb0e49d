#pragma once

#include <nlohmann/json.hpp>
#include <vector>

#include "server/SampleServer.h"
#include "server/world/World.h"

namespace server {

enum class Road { Mixed, AllStream, SellYouths };

/// Founds a team and plays by requests alone. With each visit he takes all that it has to give, and decides by the
/// server's world.
class Manager {
 public:
  Manager(std::uint32_t seed, Road road);

  void Visit();
  /// Upgrades all that he has the copies and the cash for, and attacks by the strongest.
  void ImproveCards();
  void Wait(Time time) { server_.Wind(static_cast<double>(time)); }

  Time Now() const { return static_cast<Time>(server_.Now()); }
  World Snapshot() const { return server_.Snapshot(); }
  Team Own();
  std::int64_t Earned() const { return earned_; }
  /// What he was told before each ladder match that he has played since the last call, in percent.
  std::vector<double> TakeLadderChances() { return std::exchange(ladderChances_, {}); }

 private:
  using Json = nlohmann::ordered_json;

  Json Ask(const std::string& path, Fields fields = {});
  /// For a long reply that nobody reads.
  std::string Send(const std::string& path, Fields fields);
  bool Do(const std::string& path, Fields fields = {}) { return !Ask(path, std::move(fields)).contains("error"); }

  void Found();
  void CollectGifts();
  bool AcceptSpin();
  bool SpinWithoutWaiting();
  void ImproveSquad();
  void Promote();
  void Stream();
  void SpendTalentPoints();
  void NoteChance(Id match);
  void PlayLadder();

  const Road road_;
  SampleServer server_;
  std::int64_t cash_ = 0, earned_ = 0;
  std::vector<double> ladderChances_;
};

}  // namespace server

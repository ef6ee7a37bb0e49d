#pragma once

#include <optional>
#include <vector>

#include "game/economy/RewardDAO.h"

namespace vexa {

struct MissionDTO : DataTransferObject {
  std::int64_t id = 0;
  int mission_type = 0;
  int progress = 0;
  int progress_max = 0;
  bool is_claimable = false;
  bool is_claimed = false;
  Records<RewardDTO> rewards;
};
DESCRIBE(MissionDTO, id, mission_type, progress, progress_max, is_claimable, is_claimed, rewards)

/// A task of the team's, which the server sets and counts.
class MissionDAO : public DataAccessObject<MissionDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  std::int64_t ID() const { return dto->id; }
  int missionType() const { return dto->mission_type; }
  int progress() const { return dto->progress; }
  int progressMax() const { return dto->progress_max; }
  bool isClaimable() const { return dto->is_claimable; }
  bool isClaimed() const { return dto->is_claimed; }
  /// More than 100 past the target; 0 without one.
  float progressPercentage() const { return progressMax() > 0 ? 100.f * progress() / progressMax() : 0; }

  std::vector<RewardDAO> rewards = WrapAll<RewardDAO>(dto->rewards);
  /// The one that its card shows.
  std::optional<RewardDAO> reward() const { return rewards.empty() ? std::nullopt : std::optional(rewards.front()); }
};

}  // namespace vexa

#pragma once

#include "game/net/DataAccessObject.h"
#include "game/tournaments/TournamentOverviewData.h"

namespace vexa {

/// The team's place in the current major. Times are seconds from the reply.
template <class MajorId>
struct MajorStatusFields : DataTransferObject {
  CurrentRoundStatus currentRoundStatus() const { return TournamentOverviewData::GetStatus(status); }

  std::string status;
  MajorId major_id{};
  std::string region;
  int current_round = 0;
  std::string current_stage;
  std::string type;
  std::string stage;
  std::vector<int> stage_rounds;
  int round = 0;
  int first_round = 0;
  std::string next_stage;
  int rounds_in_stage = 0;
  int round_draw_in = 0;
  int round_start_in = 0;
  int next_match_in = 0;
  int next_match_in_x = 0;
  int next_major_start_in = 0;
};
template <class MajorId>
DESCRIBE(MajorStatusFields<MajorId>, status, major_id, region, current_round, current_stage, type, stage, stage_rounds,
         round, first_round, next_stage, rounds_in_stage, round_draw_in, round_start_in, next_match_in, next_match_in_x,
         next_major_start_in)

using MajorStatusDTO = MajorStatusFields<int>;
/// What the older panels take.
using MajorStatusData = MajorStatusFields<std::optional<int>>;

/// Without a record it answers "no status": `None`, not in the major, and 0 or nothing for the rest.
class MajorStatusDAO : public DataAccessObject<MajorStatusDTO> {
 public:
  explicit MajorStatusDAO(const std::shared_ptr<MajorStatusDTO>& record = nullptr)
      : DataAccessObject(record), hasRecord(record != nullptr) {}

  bool HasStatus() const { return hasRecord; }
  const std::string& status() const { return dto->status; }
  int majorID() const { return dto->major_id; }
  const std::string& region() const { return dto->region; }
  int currentRound() const { return dto->current_round; }
  const std::string& currentStage() const { return dto->current_stage; }
  const std::string& type() const { return dto->type; }
  const std::string& stage() const { return dto->stage; }
  const std::vector<int>& stageRounds() const { return dto->stage_rounds; }
  int round() const { return dto->round; }
  int firstRound() const { return dto->first_round; }
  const std::string& nextStage() const { return dto->next_stage; }
  int roundsInStage() const { return dto->rounds_in_stage; }
  int roundDrawIn() const { return dto->round_draw_in; }
  int roundStartIn() const { return dto->round_start_in; }
  int nextMatchIn() const { return dto->next_match_in; }
  int nextMatchInX() const { return dto->next_match_in_x; }
  int nextMajorStartIn() const { return dto->next_major_start_in; }

  CurrentRoundStatus currentRoundStatus() const { return dto->currentRoundStatus(); }
  int currentStageAsInt() const { return TournamentOverviewData::SetStageAsInt(dto->current_stage); }
  bool IsEliminated() const { return currentRoundStatus() == CurrentRoundStatus::Eliminated; }
  /// Also for a record whose status is unknown.
  bool IsInMajor() const {
    return hasRecord && !IsEliminated() && currentRoundStatus() != CurrentRoundStatus::NotQualified;
  }

 private:
  bool hasRecord;
};

}  // namespace vexa

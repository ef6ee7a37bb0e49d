#pragma once

#include "game/net/DataAccessObject.h"
#include "game/tournaments/TournamentOverviewData.h"

namespace vexa {

/// The team's place in its secondary tournament.
struct AUXStatusDTO : DataTransferObject {
  CurrentRoundStatus currentRoundStatus() const { return TournamentOverviewData::GetStatus(status); }

  std::string status;
  int tournament_id = 0;
  int round = 0;
  std::string type;
  std::string city;
  std::string current_stage;
  bool entrance = false;
  bool is_bronze = false;
  std::vector<std::string> match_ids;
  int next_match_in = 0;
};
DESCRIBE(AUXStatusDTO, status, tournament_id, round, type, city, current_stage, entrance, is_bronze, match_ids,
         next_match_in)

/// What the older panels take.
using AuxStatusData = AUXStatusDTO;

/// A team that is in no secondary tournament has no record, and then reads as 0 or nothing unless told otherwise.
class AuxStatusDAO : public DataAccessObject<AUXStatusDTO> {
 public:
  explicit AuxStatusDAO(const std::shared_ptr<AUXStatusDTO>& record = nullptr)
      : DataAccessObject(record), hasRecord(record != nullptr) {}

  const std::string& status() const { return dto->status; }
  /// -1 without a record.
  int tournamentID() const { return hasRecord ? dto->tournament_id : -1; }
  std::optional<int> round() const { return hasRecord ? std::optional(dto->round) : std::nullopt; }
  const std::string& type() const { return dto->type; }
  const std::string& city() const { return dto->city; }
  const std::string& currentStage() const { return dto->current_stage; }
  bool entrance() const { return dto->entrance; }
  std::optional<bool> isBronze() const { return hasRecord ? std::optional(dto->is_bronze) : std::nullopt; }
  const std::vector<std::string>& matchIDs() const { return dto->match_ids; }
  int nextMatchIn() const { return dto->next_match_in; }
  /// True exactly when there is no record.
  bool isEntrySeen() const { return !hasRecord; }

 private:
  bool hasRecord;
};

}  // namespace vexa

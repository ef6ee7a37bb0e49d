#pragma once

#include "game/economy/TokenStatsDAO.h"
#include "game/gameroom/GameRoomPlayerDAO.h"
#include "game/talents/StaffDTO.h"
#include "game/talents/StaffLevelDAO.h"

namespace vexa {

/// The "data" of "team/get-game-room".
struct GameRoomDTO : DataTransferObject {
  std::shared_ptr<TeamDTO> team;
  Records<PlayerDTO> players;
  std::optional<StaffDTO> staff;
  std::shared_ptr<TokenStatsDTO> training;
};
DESCRIBE(GameRoomDTO, team, players, staff, training)

/// One team's room. What the reply left out reads as 0.
class GameRoomDAO : public DataAccessObject<GameRoomDTO> {
 public:
  /// In the order of their players, with null for one who has none.
  using Appearances = std::vector<std::shared_ptr<CharacterAppearanceSettings>>;

  using DataAccessObject::DataAccessObject;

  int staffLevel() const { return OrEmpty(dto->staff).level; }
  int staffXP() const { return OrEmpty(dto->staff).xp; }

  std::vector<GameRoomPlayerDAO> GetMainTeam() const { return Squad(true); }
  std::vector<GameRoomPlayerDAO> GetAcademyTeam() const { return Squad(false); }
  Appearances GetMainTeamAppearanceSettings() const { return AppearancesOf(true); }
  Appearances GetAcademyTeamAppearanceSettings() const { return AppearancesOf(false); }

  void UpdatePlayerDataFromTraining(std::vector<GameRoomPlayerDAO> trained) { players = std::move(trained); }
  void UpdateLevelDataFromTraining(const StaffLevelDAO& level);

  GameRoomTeamDAO team{dto->team};
  std::vector<GameRoomPlayerDAO> players = WrapAll<GameRoomPlayerDAO>(dto->players);
  TokenStatsDAO training{dto->training};

 private:
  std::vector<GameRoomPlayerDAO> Squad(bool onTeam) const;
  Appearances AppearancesOf(bool onTeam) const;
};

}  // namespace vexa

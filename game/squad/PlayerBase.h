#pragma once

#include "game/character/CharacterAppearanceSettings.h"
#include "game/squad/PlayerSkill.h"
#include "game/squad/RoleSkill.h"

namespace vexa {

class TeamBase;

/// What `Player` and the game room's lighter wrapper both read of a player. What the server left out reads as 0.
class PlayerBase : public DataAccessObject<PlayerDTO> {
 public:
  int playerID() const { return dto->id; }
  const std::string& firstname() const { return dto->firstname; }
  const std::string& lastname() const { return dto->lastname; }
  const std::string& nickname() const { return dto->nickname; }
  const std::string& country() const { return dto->country; }
  const std::string& status() const { return dto->status; }
  std::int64_t sellValue() const { return dto->sell_value; }
  std::int64_t signed_() const { return dto->signed_; }
  /// In the main team, not in the academy.
  bool onTeam() const { return dto->on_team; }
  /// Streams when the others train.
  bool isStreaming() const { return dto->is_streaming; }

  int ageYears() const { return OrEmpty(dto->age).years; }
  int ageMonths() const { return OrEmpty(dto->age).months; }
  int ageDays() const { return OrEmpty(dto->age).days; }

  float riflerRoleSkillSum() const { return Roles().rif; }
  float awperRoleSkillSum() const { return Roles().sni; }
  float iglRoleSkillSum() const { return Roles().igl; }
  float supportRoleSkillSum() const { return Roles().sup; }
  float streamerRoleSkillSum() const { return Roles().str; }
  PlayerRoleSkillSum GetRoleSkillSum() const;

  float lastTrainedRiflerRoleUp() const { return RoleUps().rif; }
  float lastTrainedAwperRoleUp() const { return RoleUps().sni; }
  float lastTrainedIglRoleUp() const { return RoleUps().igl; }
  float lastTrainedSupportRoleUp() const { return RoleUps().sup; }
  float lastTrainedStreamerRoleUp() const { return RoleUps().str; }

  PlayerSkill skills{dto->skill_attributes};
  PlayerSkillUp lastTrainedSkillUps{dto};
  /// The record's own, so every wrapper of one record shares it.
  std::shared_ptr<CharacterAppearanceSettings> appearance = dto->GetAppearance();

 protected:
  explicit PlayerBase(std::shared_ptr<PlayerDTO> record);

  /// Writes the team's id into the appearance, and its shirt and logo where it has them.
  void DressFor(const TeamBase& team);

 private:
  const RoleAttributesDTO& Roles() const { return OrEmpty(dto->roles); }
  const RoleAttributesDTO& RoleUps() const { return OrEmpty(OrEmpty(dto->training).role_up); }
};

}  // namespace vexa

#pragma once

#include "game/skins/WeaponReferenceDTO.h"

namespace vexa {

struct CharacterAppearanceSettings;
struct TeamDTO;

/// Values by skill index, 1 to 12.
using SkillMap = std::map<int, float>;

struct PlayerAgeDTO : DataTransferObject {
  int years = 0;
  int months = 0;
  int days = 0;
};
DESCRIBE(PlayerAgeDTO, years, months, days)

struct PlayerTaglineDTO : DataTransferObject {
  std::string type;
  int value = 0;
};
DESCRIBE(PlayerTaglineDTO, type, value)

struct PlayerStreamingDTO : DataTransferObject {
  int views = 0;
  int subscriptions = 0;
};
DESCRIBE(PlayerStreamingDTO, views, subscriptions)

/// One value for each of the twelve skills, in the order of the skill index.
template <class Amount>
struct SkillValues : DataTransferObject {
  /// None for an index outside 1 to 12.
  std::optional<float> At(int index) const {
    const Amount* inOrder[] = {&control,  &reflexes,  &crosshair, &communication, &morale,   &calling,
                               &movement, &gamesense, &grenades,  &channelmeta,   &charisma, &enthusiasm};
    if (index < 1 || index > std::ssize(inOrder)) return std::nullopt;
    return *inOrder[index - 1];
  }

  Amount control{};
  Amount reflexes{};
  Amount crosshair{};
  Amount communication{};
  Amount morale{};
  Amount calling{};
  Amount movement{};
  Amount gamesense{};
  Amount grenades{};
  Amount channelmeta{};
  Amount charisma{};
  Amount enthusiasm{};
};
template <class Amount>
DESCRIBE(SkillValues<Amount>, control, reflexes, crosshair, communication, morale, calling, movement, gamesense,
         grenades, channelmeta, charisma, enthusiasm)

using SkillAttributeDTO = SkillValues<float>;
/// Absent for a skill that didn't rise.
using SkillAttributeIncreaseDTO = SkillValues<std::optional<float>>;

/// A player's values as rifler, sniper, support, leader and streamer, or their rise in a training.
struct RoleAttributesDTO : DataTransferObject {
  float rif = 0;
  float sni = 0;
  float sup = 0;
  float igl = 0;
  float str = 0;
};
DESCRIBE(RoleAttributesDTO, rif, sni, sup, igl, str)

/// What a player's last training brought.
struct PlayerTrainingDTO : DataTransferObject {
  /// Throws `JsonError` when `skill_up` is no such map.
  SkillMap GetPlayerSkillUps() const;

  SharedJson skill_up;
  std::optional<SkillAttributeIncreaseDTO> skill_attribute_increases;
  std::optional<RoleAttributesDTO> role_up;
};
DESCRIBE(PlayerTrainingDTO, skill_up, skill_attribute_increases, role_up)

/// A player's statistics, over their career or on one map.
struct PlayerStatsDTO : DataTransferObject {
  int player_id = 0;
  int kills = 0;
  int damage = 0;
  int kast = 0;
  int traded = 0;
  std::optional<float> rating;
  int clutches_won = 0;
  int survived = 0;
  int headshots = 0;
  int assists = 0;
  int multi_kills = 0;
  int opening_kills = 0;
  int deaths = 0;
  std::optional<float> avg_rating;
};
DESCRIBE(PlayerStatsDTO, player_id, kills, damage, kast, traded, rating, clutches_won, survived, headshots, assists,
         multi_kills, opening_kills, deaths, avg_rating)

struct PlayerEquipmentDTO : DataTransferObject {
  float total_value = 0;
  float total_value_ptc = 0;
  float top_percent = 0;
  Records<WeaponSkinDTO> skins;
};
DESCRIBE(PlayerEquipmentDTO, total_value, total_value_ptc, top_percent, skins)

struct FreeAgentDTO : DataTransferObject {
  bool is_bought = false;
  bool is_new = false;
  std::string currency;
  std::int64_t price = 0;
  std::int64_t expires_in = 0;
};
DESCRIBE(FreeAgentDTO, is_bought, is_new, currency, price, expires_in)

/// A player as the server sends them. Read it through `Player`.
struct PlayerDTO : DataTransferObject {
  /// `appearance`, parsed once: every caller gets the same object. Never null: without `HasAppearance` it is a fresh
  /// one.
  const std::shared_ptr<CharacterAppearanceSettings>& GetAppearance();
  /// Whether the server sent an appearance that could be read.
  bool HasAppearance();
  /// Throws `JsonError` when `skills` is no such map.
  SkillMap GetPlayerSkills() const;

  int id = 0;
  std::string firstname;
  std::string lastname;
  std::string nickname;
  std::string country;
  std::int64_t price = 0;
  std::int64_t sell_value = 0;
  std::optional<PlayerAgeDTO> age;
  bool on_team = false;
  std::int64_t signed_ = 0;
  std::optional<int> tutorial_modified;
  std::string status;
  bool is_streaming = false;
  std::optional<PlayerTaglineDTO> tagline;
  std::shared_ptr<PlayerStatsDTO> stats;
  Records<WeaponReferenceDTO> weapon_reference;
  std::optional<PlayerEquipmentDTO> equipment;
  std::shared_ptr<TeamDTO> team;
  std::string appearance;  ///< a `CharacterAppearanceSettings` as JSON text
  SharedJson skills;
  std::shared_ptr<SkillAttributeDTO> skill_attributes;
  std::optional<RoleAttributesDTO> roles;
  std::optional<FreeAgentDTO> free_agent;
  std::optional<PlayerTrainingDTO> training;
  std::optional<PlayerStreamingDTO> streaming;

 private:
  std::shared_ptr<CharacterAppearanceSettings> parsedAppearance;
  bool hasAppearance = false;
};
void DescribeFields(PlayerDTO& record, FieldVisitor visit);

}  // namespace vexa

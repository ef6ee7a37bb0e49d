#pragma once

#include <variant>

#include "engine/core/Json.h"
#include "game/character/CharacterAppearanceSettings.h"

/// A second form of the clip record, which nothing plays yet. It names actors instead of players, gives them teams and
/// looks, and places the clip by the ids of a map and a zone.
namespace vexa::MatchClipV2 {

ENUM(GrenadeEffect, Molotov, Smoke);

struct Area {
  int mapId = 1, zoneId = 12;
};
DESCRIBE(Area, mapId, zoneId)

struct WeaponConfig {
  int weaponId = 0, skinId = 0;
  float wear = 0;
};
DESCRIBE(WeaponConfig, weaponId, skinId, wear)

struct ActorStartConfig {
  int actorId = 0, health = 0;
  bool helmet = false;
  std::vector<WeaponConfig> weapons;
  bool hasDefusalKit = false;
};
DESCRIBE(ActorStartConfig, actorId, health, helmet, weapons, hasDefusalKit)

struct PlayerConfig {
  int characterId = 9, nationalityId = 2;
  std::string name = "Sam Sample", callsign = "sample";
  std::optional<CharacterAppearanceSettings> appearanceSettings;
  ActorStartConfig actorStartConfig;
};
DESCRIBE(PlayerConfig, characterId, nationalityId, name, callsign, appearanceSettings, actorStartConfig)

struct Team {
  int affiliationId = 0, teamId = 0, realHumanpPayerId = 0;
  std::vector<PlayerConfig> players;
  std::string name;
  SharedJson logoConfig, tshirtConfig;
};
DESCRIBE(Team, affiliationId, teamId, realHumanpPayerId, players, name, logoConfig, tshirtConfig)

struct BaseAction {
  int actorId = 0;
};
DESCRIBE(BaseAction, actorId)

struct ShootingDamageAction : BaseAction {
  int targetId = 0, damage = 0, weaponId = 0;
  bool headshot = false, kill = false;
};
DESCRIBE_FROM(ShootingDamageAction, BaseAction, targetId, damage, weaponId, headshot, kill)

struct TryPlantBombAction : BaseAction {
  bool isSuccesful = false;
};
DESCRIBE_FROM(TryPlantBombAction, BaseAction, isSuccesful)

struct PlantedBombSuccesfullyAction : BaseAction {};
DESCRIBE_FROM(PlantedBombSuccesfullyAction, BaseAction)
struct TryDiffuseBombAction : BaseAction {};
DESCRIBE_FROM(TryDiffuseBombAction, BaseAction)
struct DiffusedBombSuccessfullyAction : BaseAction {};
DESCRIBE_FROM(DiffusedBombSuccessfullyAction, BaseAction)

using Action = std::variant<ShootingDamageAction, TryPlantBombAction, PlantedBombSuccesfullyAction,
                            TryDiffuseBombAction, DiffusedBombSuccessfullyAction>;

struct MatchClip {
  static Action CreateShootingAction(int actorId, int targetId, int weaponId, int damage, bool isKill, bool isHeadShot);
  static Action CreateTryPlantBombAction(int playerId, bool success);
  /// Writes a sample clip to the log.
  static void Test();

  /// Indented; each action with the fields of its own kind.
  std::string ToText() const;

  Area area;
  Team counterTerrorists, terrorists;
  int actorPovId = 0;
  std::vector<GrenadeEffect> activeGrenadeEffects;
  std::vector<Action> actions;
};

}  // namespace vexa::MatchClipV2

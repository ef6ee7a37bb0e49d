#pragma once

#include <variant>

#include "game/viewer/clips/ActorStartConfig.h"
#include "game/viewer/clips/MapType.h"

namespace vexa {

namespace clips {
/// A side of a clip.
ENUM(Team, None, Counter, Terrorist);
}  // namespace clips

ENUM(GrenadeEffect, Molotov, Smoke);

struct BaseAction {
  int playerId = 0;
};

struct ShootingDamageAction : BaseAction {
  int targetId = 0;
  int damage = 0;
  int weaponId = 0;
  bool headshot = false;
  bool kill = false;
};

struct TryPlantBombAction : BaseAction {
  bool isSuccesful = false;
};

struct TryDiffuseBombAction : BaseAction {
  bool isSuccesful = false;
};

struct PlantedBombSuccesfullyAction : BaseAction {};

/// The server sends only shots; the others come from the developers' clip tools.
using ClipAction =
    std::variant<ShootingDamageAction, TryPlantBombAction, TryDiffuseBombAction, PlantedBombSuccesfullyAction>;

/// One short 3D scene of a round: who takes part, through whose eyes it is seen, and which shots are fired.
struct MatchClip {
  /// Reads the round log's entry of a highlight. One without a seed draws it from the shared generator.
  static MatchClip MatchClipFromToken(const Json& data);
  /// `None` for anything but a map's key in lower case.
  static MapType GetMapTypeFromString(std::string_view name);
  /// "MID" and "B"; anything else is `A`.
  static MapAreas GetMapAreaFromString(std::string_view area);

  void SetMapType(std::string_view name) { map = GetMapTypeFromString(name); }
  clips::Team GetTeam(int playerId) const;

  int seed = 0;
  MapType map = MapType::None;  ///< set by the viewer
  MapAreas mapArea = MapAreas::A;
  std::vector<ActorStartConfig> ct, t;
  std::vector<GrenadeEffect> grenades;
  int povId = 0;
  std::vector<ClipAction> actions;
  bool isTerroristPOV = true;  ///< set by the viewer
};

}  // namespace vexa

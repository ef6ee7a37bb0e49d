/*
 * Builds a clip from a highlight in the round's log and translates the names of maps and areas
 * into enums. Reading gives the seed, the viewpoint, the area, both sides and the shots. The map
 * and the actors' health and weapons are not read here and must be set before the clip runs.
 */
#include "game/viewer/clips/MatchClip.h"

#include <algorithm>
#include <limits>

#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "game/net/KeyTable.h"

namespace vexa {
namespace {

int ReadSeed(const Json& data) {
  // A seed in the data is taken as it is, 0 included; a random one is drawn only when there is
  // none.
  if (const auto seed = Read<std::optional<int>>(data, "seed")) return *seed;
  return Random::Shared().Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

std::vector<ActorStartConfig> ReadSide(const Json& data, std::string_view key) {
  std::vector<ActorStartConfig> side;
  // Only the id is known at this point; `SetDataBeforeRun` adds the rest.
  for (const int id : Read<std::vector<int>>(data, key))
    side.push_back(ActorStartConfig::ActorStartConfigFromToken(id));
  return side;
}

ShootingDamageAction ReadShot(const Json& entry) {
  ShootingDamageAction shot;
  ReadInto(shot.playerId, entry, "player_id");
  ReadInto(shot.targetId, entry, "target_id");
  ReadInto(shot.damage, entry, "damage");
  ReadInto(shot.weaponId, entry, "weapon_id");
  ReadInto(shot.headshot, entry, "headshot");
  ReadInto(shot.kill, entry, "kill");
  return shot;
}

bool HasPlayerId(const std::vector<ActorStartConfig>& side, int id) {
  return std::ranges::count(side, id, &ActorStartConfig::playerId) > 0;
}

}  // namespace

MatchClip MatchClip::MatchClipFromToken(const Json& data) {
  MatchClip clip;
  clip.seed = ReadSeed(data);
  ReadInto(clip.povId, data, "pov");
  // `GetMapAreaFromString` compares with capitals, so "mid" has to become "MID" or it would end up
  // as `A`.
  clip.mapArea = GetMapAreaFromString(ToUpper(Read<std::string>(data, "area")));
  // The same two for each clip that is read, whatever the data says.
  clip.grenades = {GrenadeEffect::Smoke, GrenadeEffect::Molotov};
  clip.ct = ReadSide(data, "ct_ids");
  clip.t = ReadSide(data, "t_ids");
  WithElements(data, "actions", [&](const Json& entry) {
    // Entries of another type are passed over; the shots keep their order, which `MatchClipInfo`
    // relies on.
    if (Read<std::string>(entry, "type") == "shoot") clip.actions.push_back(ReadShot(entry));
  });
  return clip;
}

MapType MatchClip::GetMapTypeFromString(std::string_view name) {
  using enum MapType;
  constexpr KeyRow<MapType> kKeys[] = {{"cache", Cache},   {"dust2", Dust2}, {"inferno", Inferno},
                                       {"mirage", Mirage}, {"nuke", Nuke},   {"overpass", Overpass},
                                       {"train", Train}};
  return MeaningOf(kKeys, name, None);
}

MapAreas MatchClip::GetMapAreaFromString(std::string_view area) {
  if (area == "MID") return MapAreas::M;
  return area == "B" ? MapAreas::B : MapAreas::A;
}

clips::Team MatchClip::GetTeam(int playerId) const {
  // The defenders are searched first, so an id listed on both sides counts as `Counter`.
  if (HasPlayerId(ct, playerId)) return clips::Team::Counter;
  return HasPlayerId(t, playerId) ? clips::Team::Terrorist : clips::Team::None;
}

}  // namespace vexa

/*
 * Builds clip records from actor ids and writes them as JSON. `ToText` copies the clip into a
 * `WrittenClip`, whose actions are already JSON, and prints that. `Test` runs a small sample
 * through the same path.
 */
#include "game/viewer/clips/tools/MatchClipV2.h"

#include "engine/core/Log.h"

namespace vexa::MatchClipV2 {
namespace {

/// A clip whose actions have been turned into JSON, each by its own kind.
struct WrittenClip : MatchClip {
  // Hides the variants of the base, so the description below writes these instead.
  std::vector<SharedJson> actions;
};
DESCRIBE(WrittenClip, area, counterTerrorists, terrorists, actorPovId, activeGrenadeEffects, actions)

PlayerConfig SamplePlayer(int actorId, int weaponId) {
  return {.actorStartConfig = {.actorId = actorId, .health = 100, .helmet = true, .weapons = {{weaponId, 1, 0.25f}}}};
}

}  // namespace

Action MatchClip::CreateShootingAction(int actorId, int targetId, int weaponId, int damage, bool isKill,
                                       bool isHeadShot) {
  // The fields come in another order than the parameters: damage before weapon, and headshot
  // before kill.
  return ShootingDamageAction{{actorId}, targetId, damage, weaponId, isHeadShot, isKill};
}

Action MatchClip::CreateTryPlantBombAction(int playerId, bool success) {
  return TryPlantBombAction{{playerId}, success};
}

std::string MatchClip::ToText() const {
  WrittenClip written{*this};
  // The visit picks the writer for the action's own type, and parsing the text again nests it as
  // JSON rather than as a quoted string.
  for (const Action& action : actions)
    written.actions.push_back(ParseJson(std::visit([](const auto& kind) { return ToJsonText(kind); }, action)));
  return ToJsonText(written, JsonLayout::Indented);
}

void MatchClip::Test() {
  constexpr int kRifle = 10, kCarbine = 21;
  // The damage adds up: actor 3 starts with 100 health, loses 30 to actor 1, and falls to the 70
  // from actor 2.
  const MatchClip sample{
      .counterTerrorists = {1, 101, 1001, {SamplePlayer(1, kCarbine), SamplePlayer(2, kCarbine)}, "Harbour Watch"},
      .terrorists = {2, 102, 1002, {SamplePlayer(3, kRifle)}, "Night Shift"},
      .actorPovId = 3,
      .activeGrenadeEffects = {GrenadeEffect::Smoke},
      .actions = {CreateShootingAction(1, 3, kCarbine, 30, false, false),
                  CreateShootingAction(3, 1, kRifle, 100, true, true), CreateTryPlantBombAction(3, false),
                  CreateShootingAction(2, 3, kCarbine, 70, true, true)}};
  Log::Info(sample.ToText());
}

}  // namespace vexa::MatchClipV2

/*
 * Builds a random clip from what an encounter supports and what a highlight overrides.
 * CreateRandomMatchClip settles the viewpoint's side and the head counts, equips both teams, and
 * passes the shuffled enemies to a builder for planting, defusing or plain shooting. The builders
 * turn them into a list of actions made of duels and at most one bomb attempt. The draws made here
 * come from the shared generator in sequence, so adding or moving one changes those that follow.
 */
#include "game/viewer/clips/tools/FakeMatchClipProvider.h"

#include <limits>

#include "engine/core/Log.h"
#include "game/character/random/Extensions.h"
#include "game/viewer/clips/weapons/SOGloveSkinSet.h"
#include "game/viewer/clips/weapons/SOWeaponSkins.h"
#include "game/viewer/clips/weapons/Weapon.h"

namespace vexa {

DESCRIBE_COMPONENT(FakeMatchClipProvider, Component, counterTerroristWeapons, terroristWeapons, weaponSkins, gloveSkins,
                   debugPovWinChance)

namespace {

using Provider = FakeMatchClipProvider;

constexpr int kFullHealth = 100;
constexpr float kBodyShotChance = 0.75f;

// Count is no story but the upper bound of the draw, so a new story belongs before it.
enum class PlantStory { NoPlant, ShotWhilePlanting, ShotAfterPlanting, HoldsThePlant, PlantsLast, Count };

PlantStory DrawStory() { return PlantStory{Random::Shared().Range(0, static_cast<int>(PlantStory::Count))}; }

bool Toss() { return Random::Shared().Fraction() > 0.5f; }

clips::Team DrawSide(const MatchClipInfo& support) {
  if (support.povCounterTerrorist && support.povTerrorist)
    return Toss() ? clips::Team::Counter : clips::Team::Terrorist;
  if (support.povTerrorist) return clips::Team::Terrorist;
  if (!support.povCounterTerrorist) Log::Error("Encounter must either support CT POV or T Pov! Defaulting to CT");
  return clips::Team::Counter;
}

bool IsAllowed(const Weapon& weapon, const WeaponsAllowed& allowed) {
  return (weapon.IsAutomaticRifle() && allowed.automaticRifles) || (weapon.IsSMG() && allowed.smgs) ||
         (weapon.IsLMG() && allowed.lmgs) || (weapon.IsShotgun() && allowed.shotguns) ||
         (weapon.IsSniperRifle() && allowed.sniperRifles);
}

/// The viewpoint beats all but the last enemy, tries his luck with the bomb, and then meets that one.
Provider::Actions AroundKeyEvent(Provider::Configs enemies, const ActorStartConfig& pov, const ClipAction& keyEvent,
                                 float lastChance) {
  // Copied, because pop_back destroys the original. At least one enemy is needed, or there is no
  // last one to take.
  const ActorStartConfig last = enemies.at(enemies.size() - 1);
  enemies.pop_back();
  Provider::Actions actions = Provider::CreateRandomShootingActions(enemies, 1, pov);
  // With 3 enemies the list is two duels, the bomb attempt and the final duel.
  actions.push_back(keyEvent);
  actions.push_back(Provider::CrateRandomShootingAction(pov, last, lastChance));
  return actions;
}

Provider::Actions LosingRun(const Provider::Configs& enemies, const ActorStartConfig& pov) {
  Provider::Actions actions;
  for (const ActorStartConfig& enemy : enemies) {
    // The last enemy gets a chance of 0, so the viewpoint falls to him at the latest. Comparing
    // addresses works because the loop refers to the elements themselves.
    const float chance = &enemy == &enemies.back() ? 0 : Random::Shared().Fraction();
    const ShootingDamageAction duel = Provider::CrateRandomShootingAction(pov, enemy, chance);
    actions.push_back(duel);
    // A dead viewpoint can fight no further duels, so the remaining enemies are left out.
    if (duel.targetId == pov.playerId) break;
  }
  return actions;
}

}  // namespace

MatchClip FakeMatchClipProvider::CreateRandomMatchClip(const MatchClipInfo& support,
                                                       const ClipHighlight& clipHighlight) const {
  using clips::Team::Counter, clips::Team::Terrorist;
  using Limits = std::numeric_limits<int>;
  Random& random = Random::Shared();
  MatchClip clip;
  // The seed is only recorded in the clip; the draws below don't depend on it.
  clip.seed = clipHighlight.overrideSeed ? clipHighlight.seed : random.Range(Limits::min(), Limits::max());
  clip.mapArea = clipHighlight.mapArea;
  const clips::Team povTeam = clipHighlight.overridePOV ? clipHighlight.povTeam : DrawSide(support);
  clip.isTerroristPOV = povTeam != Counter;

  // The viewpoint is alone on his side. For the other side an override counts from 1 upwards;
  // otherwise a most of 3 gives 1, 2 or 3.
  const auto countOf = [&](clips::Team team, int asked, int most) {
    if (team == povTeam) return 1;
    return clipHighlight.overrideCount && asked >= 1 ? asked : random.Range(1, most + 1);
  };
  const int ctCount = countOf(Counter, clipHighlight.ctCount, support.counterTerroristCount);
  const int tCount = countOf(Terrorist, clipHighlight.tCount, support.terroristCount);
  // Ids run on across the sides, so they stay unique: 1 counter-terrorist and 3 terrorists get 1
  // and then 2, 3, 4.
  clip.ct = CreateRandomActorStartConfigs(Counter, ctCount, 1, support.counterTerroristWeaponsAllowed,
                                          *counterTerroristWeapons->Get<SOWeaponSet>());
  clip.t = CreateRandomActorStartConfigs(Terrorist, tCount, ctCount + 1, support.terroristWeaponsAllowed,
                                         *terroristWeapons->Get<SOWeaponSet>());
  // Refers into the clip's own list, which must not grow or shrink while pov is in use.
  const ActorStartConfig& pov = (clip.isTerroristPOV ? clip.t : clip.ct).at(0);
  clip.povId = pov.playerId;
  if (support.smoke) clip.grenades.push_back(GrenadeEffect::Smoke);
  if (support.molotov) clip.grenades.push_back(GrenadeEffect::Molotov);

  // A copy, so that the shuffle leaves the order in the clip alone.
  Configs enemies = clip.isTerroristPOV ? clip.ct : clip.t;
  character::Extensions::Shuffle(enemies);
  // Planting takes precedence if an encounter supports both planting and defusing.
  if (support.bombPlacement)
    clip.actions = CreateRandomBombPlacementActions(enemies, pov);
  else if (support.bombDeffusement)
    clip.actions = CreateRandomBombDefusementActions(enemies, pov);
  else
    clip.actions = CreateRandomShootingActions(enemies, debugPovWinChance, pov);
  return clip;
}

Provider::Configs FakeMatchClipProvider::CreateRandomActorStartConfigs(clips::Team team, int count, int startId,
                                                                       const WeaponsAllowed& weaponsAllowed,
                                                                       const SOWeaponSet& weaponSets) const {
  const auto withSkin = [&](WeaponId id) {
    return WeaponConfig{id, weaponSkins->Get<SOWeaponSkins>()->GetRandomSkinMaterialIdForWeapon(id), 0, std::nullopt};
  };
  Configs configs;
  for (int index = 0; index < count; ++index) {
    ActorStartConfig config{.playerId = startId + index, .health = kFullHealth, .helmet = Toss()};
    // The primary weapon must stay first, because duels take weapons[0] as the winner's weapon.
    config.weapons = {withSkin(GetRandomPrimaryWeaponId(weaponsAllowed, weaponSets)),
                      withSkin(GetRandomyWeaponId(weaponSets.weapons.secondary)),
                      withSkin(GetRandomyWeaponId(weaponSets.weapons.knives))};
    // The side is tested first, so terrorists use up no toss here.
    config.hasDiffusalKit = team == clips::Team::Counter && Toss();
    config.gloveSkinId = gloveSkins->Get<SOGloveSkinSet>()->GetRandomId();
    // Replaces the 0 that withSkin filled in.
    for (WeaponConfig& weapon : config.weapons) weapon.wearLevel = Random::Shared().Fraction();
    configs.push_back(config);
  }
  return configs;
}

WeaponId FakeMatchClipProvider::GetRandomPrimaryWeaponId(const WeaponsAllowed& weaponsAllowed,
                                                         const SOWeaponSet& weaponSets) {
  WeaponTemplates candidates = weaponSets.weapons.primary;
  // Filters a copy, so the weapon set keeps its entries. At least one primary weapon has to be
  // allowed, since the pick below needs a non-empty list.
  std::erase_if(candidates, [&](const Ref<Template>& entry) { return !IsAllowed(Weapon::Of(*entry), weaponsAllowed); });
  return GetRandomyWeaponId(candidates);
}

WeaponId FakeMatchClipProvider::GetRandomyWeaponId(const WeaponTemplates& weapons) {
  return Weapon::Of(*weapons.at(Random::Shared().Range(0, static_cast<int>(weapons.size())))).GetWeaponId();
}

ShootingDamageAction FakeMatchClipProvider::CrateRandomShootingAction(const ActorStartConfig& configA,
                                                                      const ActorStartConfig& configB,
                                                                      float actorAWinChance) {
  // The strict comparison means that a chance of 0 can't be won by actor A.
  const bool winsA = Random::Shared().Fraction() < actorAWinChance;
  // Fractions above 0.75 are headshots, about one duel in four.
  const bool headshot = Random::Shared().Fraction() > kBodyShotChance;
  const ActorStartConfig &winner = winsA ? configA : configB, &loser = winsA ? configB : configA;
  // The damage equals full health, so one hit takes all that the loser started with.
  return {{winner.playerId}, loser.playerId, kFullHealth, static_cast<int>(winner.weapons[0].weaponId), headshot, true};
}

Provider::Actions FakeMatchClipProvider::CreateRandomShootingActions(const Configs& enemies, float chance,
                                                                     const ActorStartConfig& pov) {
  Actions actions;
  for (const ActorStartConfig& enemy : enemies) {
    const ShootingDamageAction duel = CrateRandomShootingAction(pov, enemy, chance);
    actions.push_back(duel);
    // The list ends with the viewpoint's death; at a chance below 1, later enemies may thus not
    // appear in it.
    if (duel.targetId == pov.playerId) break;
  }
  return actions;
}

Provider::Actions FakeMatchClipProvider::CreateRandomBombPlacementActions(const Configs& enemies,
                                                                          const ActorStartConfig& pov) {
  const PlantStory story = DrawStory();
  if (story == PlantStory::NoPlant) return LosingRun(enemies, pov);
  // The flag is false only when the viewpoint is shot while planting.
  const TryPlantBombAction plant{{pov.playerId}, story != PlantStory::ShotWhilePlanting};
  // HoldsThePlant gives the viewpoint a chance of 1 in the final duel; both stories in which he is
  // shot give 0.
  if (story != PlantStory::PlantsLast)
    return AroundKeyEvent(enemies, pov, plant, story == PlantStory::HoldsThePlant ? 1 : 0);
  // In the remaining story the duels with all enemies come before the plant, so none follows it.
  Actions actions = CreateRandomShootingActions(enemies, 1, pov);
  actions.push_back(plant);
  return actions;
}

Provider::Actions FakeMatchClipProvider::CreateRandomBombDefusementActions(const Configs& enemies,
                                                                           const ActorStartConfig& pov) {
  // A defuse has one story only, but takes as much from the generator as a plant.
  DrawStory();
  // The attempt carries false and the final duel a chance of 0, so the last enemy wins.
  return AroundKeyEvent(enemies, pov, TryDiffuseBombAction{{pov.playerId}, false}, 0);
}

}  // namespace vexa

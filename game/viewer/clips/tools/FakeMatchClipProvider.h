#pragma once

#include "engine/assets/Template.h"
#include "game/viewer/clips/MatchClipInfo.h"
#include "game/viewer/clips/maps/ClipHighlight.h"
#include "game/viewer/clips/weapons/SOWeaponSet.h"

namespace vexa {

/// Makes up clips for the demo runner, from the shared generator.
class FakeMatchClipProvider : public Component {
  COMPONENT(FakeMatchClipProvider)

 public:
  using Configs = std::vector<ActorStartConfig>;
  using Actions = std::vector<ClipAction>;

  /// The viewpoint stands alone against one or more. Their order doesn't follow from the seed.
  MatchClip CreateRandomMatchClip(const MatchClipInfo& support, const ClipHighlight& clipHighlight) const;
  Configs CreateRandomActorStartConfigs(clips::Team team, int count, int startId, const WeaponsAllowed& weaponsAllowed,
                                        const SOWeaponSet& weaponSets) const;
  /// Throws when the set has none that is allowed.
  static WeaponId GetRandomPrimaryWeaponId(const WeaponsAllowed& weaponsAllowed, const SOWeaponSet& weaponSets);
  static WeaponId GetRandomyWeaponId(const WeaponTemplates& weapons);

  /// A duel to the death.
  static ShootingDamageAction CrateRandomShootingAction(const ActorStartConfig& configA,
                                                        const ActorStartConfig& configB, float actorAWinChance);
  /// Up to the first duel that the viewpoint loses.
  static Actions CreateRandomShootingActions(const Configs& enemies, float chance, const ActorStartConfig& pov);
  static Actions CreateRandomBombPlacementActions(const Configs& enemies, const ActorStartConfig& pov);
  /// The last enemy always stops the defuse.
  static Actions CreateRandomBombDefusementActions(const Configs& enemies, const ActorStartConfig& pov);

  float debugPovWinChance = 0.5f;

 private:
  /// They have the `SOWeaponSet`s, the `SOWeaponSkins` and the `SOGloveSkinSet`.
  Needed<Template> counterTerroristWeapons, terroristWeapons, weaponSkins, gloveSkins;
};

}  // namespace vexa

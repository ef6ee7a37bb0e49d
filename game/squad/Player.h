#pragma once

#include "game/skins/WeaponReference.h"
#include "game/squad/PlayerBase.h"
#include "game/squad/PlayerEquipment.h"
#include "game/squad/PlayerStat.h"

namespace vexa {

class Team;

/// A player, as every screen reads them. `appearance` is never null.
class Player : public PlayerBase {
 public:
  Player() : Player(PlayerDTO()) {}
  /// A team nested in the record becomes the player's team.
  explicit Player(std::shared_ptr<PlayerDTO> record);
  explicit Player(PlayerDTO&& record);
  Player(const Team& team, std::shared_ptr<PlayerDTO> record);

  /// Keeps a copy of the team, so that a team and its players never keep each other alive. Also dresses `appearance` in
  /// its shirt and logo.
  void SetTeam(const Team& team);

  std::int64_t price() const { return dto->price; }
  int tagline() const { return OrEmpty(dto->tagline).value; }
  const std::string& taglineType() const { return OrEmpty(dto->tagline).type; }
  /// Prepared by the tutorial.
  bool isModified() const { return dto->tutorial_modified.has_value(); }

  // The offer of a free agent.
  bool isBought() const { return OrEmpty(dto->free_agent).is_bought; }
  bool isNew() const { return OrEmpty(dto->free_agent).is_new; }
  const std::string& currency() const { return OrEmpty(dto->free_agent).currency; }
  std::int64_t freeAgent_Price() const { return OrEmpty(dto->free_agent).price; }
  std::int64_t expiresIn() const { return OrEmpty(dto->free_agent).expires_in; }

  /// The worth of the equipped skins on a flattening curve: 0 for none, 1 for 2,916,000, and more beyond that.
  float GetSkinValueSum() const;

  PlayerStat stats{dto->stats};
  std::vector<WeaponReference> weaponReferences = WrapAll<WeaponReference>(dto->weapon_reference);
  PlayerEquipment playerEquipment{dto};
  std::shared_ptr<const Team> team;  ///< null for one whose record names none, until `SetTeam`
};

}  // namespace vexa

#pragma once

#include "game/Engine.h"

namespace vexa {

/// The words of the round log. The server sends a member's name or its number, so neither may change.
struct MatchTypes {
  MEMBER_ENUM(Type, CONTROL, CASH, MAP_CTRL, SHOT, CARD_PICK, EXECUTE_PLAY, GAMESENSE, GRENADE, BOMB_PLANT, MOVE_PLAYER,
              TEAMBUY, PLAYER_DAMAGE, PICKUP, SAVEPLAY, FAKE_PLAY, LINEUP, DISABLE_PLAYER, TACTIC_RESULT, BOMB_DEFUSE,
              MOLOTOV, FLASHBANG, INI_NADES, CALLING, COMMUNICATION, CROSSHAIRPOSITIONING, MORALE, REFLEX, SMOKE, BOMB,
              DEFUSEKIT, KEVLAR, HELMET, HEGRENADE, Glock18, USP, KNIFE, ROUND_START, ROUND_WIN, HIGHLIGHT,
              OVERTIME_CASH, NOTHING);
  MEMBER_ENUM(Action_Outcome, SUCCESS, FAIL, CRITICAL_FAIL, CRITICAL_SUCCESS, NOTHING, KILL_1, KILL_2, KILL_1_CONTROL,
              KILL_2_CONTROL, MINUS_KILL_1_CONTROL, MINUS_KILL_2_CONTROL, MINUS_KILL_1, MINUS_KILL_2, MINUS_CONTROL,
              CONTROL, BASE_ATTACK);
  MEMBER_ENUM(Cash_Type, WEAPON_BUY, ROUND_END, BOMB_PLANT_REWARD, BOMB_DEFUSE_REWARD, OVERTIME_CASH, NOTHING);
  MEMBER_ENUM(Player_Role, SUPPORT, SNIPER, RIFLE, LEADER, MOVEMENT, GAMESENSE, REFLEX, CALLING, CONTROL,
              CROSSHAIRPOSITIONING, COMMUNICATION, MORALE, SMOKE, FLASH, GRENADE, MOLOTOV, NOTHING);
  MEMBER_ENUM(Damage_Type, SHOT, BOMB_EXPLOSION);
  MEMBER_ENUM(Hit_Area, LEG, CHEST, ARM, HEAD);
  MEMBER_ENUM(Weapon_Type, glock, usps, kni, p250, deag, aug, p90, ak47, m4a4, m4a1s, awp, bayonette, butterfly, famas,
              galil, karambit, mac10, nova, scout, ump, bomb, mol, he, smo, fla, hel, kev, def, none);
  /// The kind of a weapon icon.
  MEMBER_ENUM(ElementType, Weapon, Grenade, Armour, Special, Wintype, None);

  /// Whether it is a duel of one skill between two players.
  static constexpr bool IsSkillAction(Type type) {
    return type == Type::CONTROL || type == Type::GAMESENSE || (type >= Type::CALLING && type <= Type::REFLEX);
  }
};

/// How a round was won.
ENUM(RoundTypes, None, Explode, Diffuse, Kill, Timeout);

}  // namespace vexa

/*
 * Names API paths as compile-time constants of the form area/action, without a leading slash.
 * Nothing here checks the text, so a misspelt path still compiles. The area can't be told from the
 * constant's name: GET_SKINS lies under team/, but GET_SKIN_STORE under skin/.
 */
#pragma once

namespace vexa {

/// Paths of the API. Most others are written where they are used.
struct ApiCalls {
  // These are pointers to characters, so == between two of them compares addresses; compare them
  // as std::string_view to compare the text.
  static constexpr const char* GET_HOME = "team/get-home";
  static constexpr const char* GET_YOUTH = "youth/get";
  static constexpr const char* DELETE_YOUTH = "youth/delete";
  static constexpr const char* SPIN_YOUTH = "youth/spin";
  static constexpr const char* RESPIN_YOUTH = "youth/respin";
  static constexpr const char* ACCEPT_SPIN = "youth/accept-spin";
  static constexpr const char* HIRE_YOUTH = "youth/hire";
  static constexpr const char* SELL_YOUTH = "youth/sell";
  static constexpr const char* GET_PLAYERS = "player/get-players";
  static constexpr const char* GET_PLAYER = "player/get-player";
  static constexpr const char* SWAP_PLAYERS_IN_OUT = "player/swap-players-in-out";
  static constexpr const char* SET_SKIN = "player/set-skin";
  static constexpr const char* UNSET_SKIN = "player/unset-skin";
  static constexpr const char* GET_SPONSOR = "team/get-sponsor";
  static constexpr const char* GET_ACHIEVEMENTS = "team/get-achievements";
  static constexpr const char* GET_TALENT_TREE = "team/get-talent-tree";
  static constexpr const char* ADD_TALENT = "team/add-talent";
  static constexpr const char* GET_SKINS = "team/get-skins";
  static constexpr const char* UPGRADE_RARITY = "skin/upgrade-rarity";
  static constexpr const char* UPGRADE_WEAR = "skin/upgrade-wear";
  static constexpr const char* GET_SKIN_STORE = "skin/get-store";
  static constexpr const char* BUY_SKIN = "skin/buy-skin";
  static constexpr const char* CONNECT = "public/connect";
  static constexpr const char* CREATE_USER = "public/create-user";
  static constexpr const char* GET_MAP_PRIORITY = "tactics/get-map-priority";
  static constexpr const char* SET_MAP_PRIORITY = "tactics/set-map-priority";
  // Selling a player lies under transfer/, whereas SELL_YOUTH keeps to youth/.
  static constexpr const char* SELL_PLAYER = "transfer/sell-player";
  static constexpr const char* TUTORIAL_GET_FAKE_MATCH = "tutorial/get-fake-match";
  static constexpr const char* TUTORIAL_CLAIM_MATCH_REWARD = "tutorial/claim-match-reward";
  static constexpr const char* TUTORIAL_CLAIM_MISSION = "tutorial/claim-mission";
  // This path and the three after it are the tutorial's counterparts of GET_YOUTH, SPIN_YOUTH,
  // RESPIN_YOUTH and ACCEPT_SPIN. DELETE_YOUTH, HIRE_YOUTH and SELL_YOUTH have none here.
  static constexpr const char* TUTORIAL_GET_YOUTH = "tutorial/get-youth";
  static constexpr const char* TUTORIAL_SPIN_YOUTH = "tutorial/spin-youth";
  static constexpr const char* TUTORIAL_RESPIN_YOUTH = "tutorial/respin-youth";
  static constexpr const char* TUTORIAL_ACCEPT_SPIN = "tutorial/accept-spin";
};

}  // namespace vexa

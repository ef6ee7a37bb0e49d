/*
 * Names the members of a match record's JSON, so that its readers share one spelling. Several
 * names stand for the same string, and the object being read decides which of them is meant.
 * Changing one of those strings leaves its twins as they were. MapMatch also writes a few keys out
 * itself, such as "player_cash" and "win_type", so a change to the record's format has to be
 * looked for there too.
 */
#pragma once

#include <string_view>

namespace vexa::viewer {

/// The keys of a match record, for readers that go field by field.
struct Keys {
  using Key = std::string_view;

  // The round log.
  static constexpr Key rounds = "rounds", score = "score", round_info = "round_info", winner = "winner";
  // MapMatch reads t_first from the map, where 1 means that team 1 starts as terrorists. It reads
  // equipment_value from a round's info, as an object with the teams' values under "1" and "2".
  static constexpr Key terrorists_first = "t_first", equipment_value = "equipment_value",
                       OVERTIME_CASH = "OVERTIME_CASH";
  static constexpr Key actions = "actions", sub_actions = "sub_actions", action_outcome = "outcome", time = "time";
  // The first three are one string, and differ only in the object they are read from.
  static constexpr Key action_type = "type", type = "type", equipment_type = "type", cash_type = "cash_type",
                       cash = "cash";
  static constexpr Key player_id = "player_id", player_id_enemy = "enemy_player_id", player_role = "role";
  static constexpr Key players = "players", area = "area", team = "team_id", card_id = "card_id";
  static constexpr Key damage = "damage", damage_return = "return_damage", damage_output = "damage_type";
  static constexpr Key is_kill = "is_kill", damage_is_return_kill = "is_return_kill", hit_area = "hit_area";
  // The first two are the same key; only the enemy's weapon has one of its own.
  static constexpr Key weapon = "weapon_id", weapon_id = "weapon_id", enemy_weapon = "enemy_weapon_id";
  static constexpr Key equipment = "equipment", equipment_id = "id", tPlayer_id = "id", skin_id = "id";

  // Highlights.
  static constexpr Key highlight = "highlight", seed = "seed", pov = "pov", t_ids = "t_ids", ct_ids = "ct_ids";
  // This is "kill", while the player's figure further down is "k", so the two can't stand in for
  // each other.
  static constexpr Key target_id = "target_id", headshot = "headshot", kill_highlight = "kill";

  // Maps and vetoes.
  static constexpr Key map_name = "name", maps = "maps", veto = "veto", vote_type = "vote_type", map_id = "inferno";
  static constexpr Key positions = "positions", INFERNO_POS = "INFERNO", NUKE_POS = "nuke", DUST2_POS = "dust2";
  static constexpr Key MIRAGE_POS = "mirage", OVERPASS_POS = "overpass", CACHE_POS = "cache", TRAIN_POS = "train";
  // MapMatch reads t from a round's info, as the number of the team that is terrorist in it.
  static constexpr Key ct = "ct", t = "t", bestOf = "bo", round_score = "round_score";

  // Players.
  static constexpr Key player_data = "player_data", country = "country", player_appearance = "player_appearance";
  static constexpr Key nickname = "nickname", firstname = "firstname", lastname = "lastname";
  static constexpr Key roles = "roles", rif = "rif", sni = "sni", sup = "sup", igl = "igl", str = "str";
  // JSON names members by text, so these are digits in quotes and not positions in an array.
  static constexpr Key skills = "skills", sk1 = "1", sk2 = "2", sk3 = "3", sk4 = "4", sk5 = "5", sk6 = "6";
  static constexpr Key sk7 = "7", sk8 = "8", sk9 = "9", sk10 = "10", sk11 = "11", sk12 = "12";
  static constexpr Key age = "age", years = "years", months = "months", days = "days";
  // The underscore is there because signed is a C++ keyword; the string goes without it.
  static constexpr Key on_team = "on_team", signed_ = "signed", status = "status", kill = "k", death = "d";

  // Teams and their logos.
  static constexpr Key team1 = "team1", team2 = "team2", team_logo = "logo", team_name = "name";
  static constexpr Key team_manager = "manager_name", created = "created";
  // Logo keys are single letters or pairs, and some letters serve twice: "t" here, "i" for the
  // illustration, and "s" for both scale and shape data.
  static constexpr Key logo_text_data = "t", logo_team_name = "t", logo_font = "f", logo_scale = "s";
  static constexpr Key logo_vertical_offset = "v", logo_deformation_index = "d";
  static constexpr Key logo_illustration_data = "i", logo_illustration = "i", logo_gradient_data = "g", logo_ramp = "r";
  static constexpr Key logo_shape_data = "s", logo_shape = "sh", logo_shape_pattern = "sp";
  static constexpr Key logo_pattern_tilling = "p", logo_shape_scale = "sc";

  // Equipment, cards and skins.
  static constexpr Key grenades = "grenades", armor = "armor", defuse_kit = "defuse_kit", bomb = "bomb",
                       helmet = "helmet";
  static constexpr Key equipment_name = "equipment_name", weapon_name = "weapon_name";
  static constexpr Key card = "card", level = "level", cards = "cards", skin = "skin", skins = "skins";
  // The string "name" is also that of map_name and team_name.
  static constexpr Key skin_name = "name", skin_category = "category", skin_weapon = "weapon", skin_side = "side";
  static constexpr Key skin_collection = "collection", skin_collection_id = "collection_id", skin_rarity = "rarity";
  static constexpr Key skin_wear = "wear", skin_wear_quality = "wear_quality", skin_value = "value";
  static constexpr Key skin_offset = "offset", skin_stretch = "stretch";
};

}  // namespace vexa::viewer

#include "server/wire/MatchRecords.h"

namespace server {
namespace {

Json ShotJson(const Blow& blow, Id target, bool headshot) {
  return {{"type", "shoot"},          {"player_id", blow.player}, {"target_id", target}, {"damage", blow.damage},
          {"weapon_id", blow.weapon}, {"headshot", headshot},     {"kill", blow.kills}};
}

Json HighlightJson(const Highlight& highlight, std::string_view area) {
  Json shots = Json::array(), enemies = Json::array();
  for (const Exchange& fight : highlight.fights) {
    const Blow &kill = fight.Winning(), &answer = fight.Losing();
    if (answer.damage > 0) shots.push_back(ShotJson(answer, kill.player, false));
    shots.push_back(ShotJson(kill, answer.player, fight.hitArea == "HEAD"));
    enemies.push_back(kill.player == highlight.star ? answer.player : kill.player);
  }
  const Json star = Json::array({highlight.star});
  return {{"highlight", true},
          {"seed", highlight.seed},
          {"pov", highlight.star},
          {"area", area},
          {"ct_ids", highlight.starAttacks ? enemies : star},
          {"t_ids", highlight.starAttacks ? star : enemies},
          {"actions", std::move(shots)}};
}

Json ExchangeJson(const Exchange& exchange) {
  return {{"type", "PLAYER_DAMAGE"},
          {"player_id", exchange.dealt.player},
          {"enemy_player_id", exchange.returned.player},
          {"weapon_id", exchange.dealt.weapon},
          {"enemy_weapon_id", exchange.returned.weapon},
          {"damage", exchange.dealt.damage},
          {"return_damage", exchange.returned.damage},
          {"is_kill", exchange.dealt.kills},
          {"is_return_kill", exchange.returned.kills},
          {"hit_area", exchange.hitArea}};
}

Json PurchaseJson(const Purchase& purchase) {
  return {{"player_id", purchase.player}, {"cash", purchase.price}, {"id", purchase.weapon}};
}

Json RoleJson(const std::pair<Id, std::string_view>& role) {
  return {{"player_id", role.first}, {"role", role.second}};
}

/// What an action doesn't have is left out.
Json ActionJson(const Action& action) {
  if (action.highlight) return HighlightJson(*action.highlight, action.area);
  Json json = action.exchange ? ExchangeJson(*action.exchange) : Json{{"type", action.type}};
  if (action.time) json["time"] = action.time;
  if (!action.outcome.empty()) json["outcome"] = action.outcome;
  if (!action.area.empty()) json["area"] = action.area;
  if (action.player) json["player_id"] = action.player;
  if (action.enemy) json["enemy_player_id"] = action.enemy;
  if (action.weapon) json["weapon_id"] = action.weapon;
  if (action.side) json["team_id"] = *action.side + 1;
  if (!action.cashType.empty()) json.update({{"cash_type", action.cashType}, {"cash", action.cash}});
  if (action.blastDamage) json.update({{"damage_type", "BOMB_EXPLOSION"}, {"damage", action.blastDamage}});
  if (!action.purchases.empty()) json["equipment"] = ArrayOf(action.purchases, PurchaseJson);
  if (action.cards) json.update({{"card_id", *action.cards}, {"players", ArrayOf(action.roles, RoleJson)}});
  if (!action.results.empty()) json["sub_actions"] = ArrayOf(action.results, ActionJson);
  return json;
}

}  // namespace

Json RoundJson(const RoundLog& round) {
  Json info = {{"winner", round.winner + 1},
               {"win_type", round.winType},
               {"t", round.attackers + 1},
               {"equipment_value", {{"1", round.equipmentValue[0]}, {"2", round.equipmentValue[1]}}}};
  for (const RoundLog::Start& start : round.starts) {
    info["player_cash"][std::to_string(start.player)] = start.cash;
    info["player_weapons"][std::to_string(start.player)] = start.weapons;
  }
  Json json = {{"score", round.score}};
  json["round_info"] = std::move(info);
  json["actions"] = ArrayOf(round.actions, ActionJson);
  return json;
}

}  // namespace server

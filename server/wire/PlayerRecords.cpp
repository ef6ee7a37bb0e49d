#include <chrono>

#include "server/wire/Records.h"
#include "server/world/Talents.h"
#include "server/world/looks/Faces.h"

namespace server {
namespace {

/// The value of a loadout that counts as complete.
constexpr double kFullEquipmentValue = 2'916'000;

Json AgeJson(Time born, Time now) {
  constexpr Time kMonth = std::chrono::seconds(std::chrono::months(1)).count();
  const Time age = now - born;
  return {{"years", age / kMonth / 12}, {"months", age / kMonth % 12}, {"days", age % kMonth / kDay}};
}

enum class KeyedBy { Name, Number };

/// Skills of 0 are left out, which is how a training tells what it didn't raise.
Json SkillsJson(const Skills& skills, KeyedBy keyedBy) {
  Json json = Json::object();
  for (std::size_t skill = 0; skill < skills.size(); ++skill) {
    if (skills[skill] == 0) continue;
    const std::string key = keyedBy == KeyedBy::Name ? std::string(kSkillKeys[skill]) : std::to_string(skill + 1);
    json[key] = Hundredths(skills[skill]);
  }
  return json;
}

Json RolesJson(const Skills& skills, const auto& round) {
  Json json;
  for (std::size_t role = 0; role < kRoleKeys.size(); ++role)
    json[std::string(kRoleKeys[role])] = round(RoleValue(skills, static_cast<Role>(role)));
  return json;
}

/// The share of all signed players, in percent, whose loadout is worth at least `value`.
double TopPercent(const World& world, int value) {
  int all = 0;
  int asRich = 0;
  for (const Team& team : world.teams) {
    for (const Player& player : team.players) {
      ++all;
      if (team.EquipmentValue(player) >= value) ++asRich;
    }
  }
  return std::round(1000.0 * asRich / all) / 10;
}

Json EquipmentJson(const World& world, const Team* team, const Player& player) {
  const int value = team ? team->EquipmentValue(player) : 0;
  Json skins = Json::array();
  if (team)
    for (const Skin& skin : team->skins)
      if (skin.playerId == player.id) skins.push_back(SkinJson(skin, team->id));
  return {{"total_value", value},
          {"total_value_ptc", Hundredths(100 * value / kFullEquipmentValue)},
          {"top_percent", TopPercent(world, value)},
          {"skins", std::move(skins)}};
}

}  // namespace

Json PlayerJson(const World& world, const Team* team, const Player& player, Time now) {
  return {
      {"id", player.id},
      {"firstname", player.firstName},
      {"lastname", player.lastName},
      {"nickname", player.nickname},
      {"country", player.country},
      {"price", player.Price()},
      {"sell_value", team ? SalePrice(*team, player) : player.SellValue()},
      {"age", AgeJson(player.born, now)},
      {"on_team", player.onTeam},
      {"signed", player.signedAt},
      {"status", "active"},
      {"is_streaming", player.isStreaming},
      {"tagline", {{"type", kRoleKeys[static_cast<int>(player.role)]}, {"value", static_cast<int>(player.Strength())}}},
      {"stats", StatsJson(player.id, player.career, player.career.Rating())},
      {"weapon_reference", WeaponSlotsJson(team, player)},
      {"equipment", EquipmentJson(world, team, player)},
      {"team", team ? TeamJson(*team) : Json()},
      {"appearance", MakeAppearance(player.looksSeed)},
      {"skills", SkillsJson(player.skills, KeyedBy::Number)},
      {"skill_attributes", SkillsJson(player.skills, KeyedBy::Name)},
      // Whole numbers, because the academy's ranking reads them as such.
      {"roles", RolesJson(player.skills, [](double value) { return static_cast<int>(value); })},
      {"training",
       {{"skill_up", SkillsJson(player.lastGains, KeyedBy::Number)},
        {"skill_attribute_increases", SkillsJson(player.lastGains, KeyedBy::Name)},
        {"role_up", RolesJson(player.lastGains, Hundredths)}}},
      {"streaming", {{"views", player.views}, {"subscriptions", player.subscriptions}}}};
}

Json OverviewPlayerJson(const World& world, const Team& team, const Player& player, Time now) {
  Json json = PlayerJson(world, &team, player, now);
  json["roles"] = RolesJson(player.skills, [](double value) { return std::floor(value * 10) / 10; });
  return json;
}

Json SquadJson(const World& world, const Team& team, Time now) {
  return ArrayOf(team.players, [&](const Player& player) { return PlayerJson(world, &team, player, now); });
}

Json StatsJson(Id playerId, const Stats& stats, double averageRating) {
  return {{"player_id", playerId},
          {"kills", stats.kills},
          {"damage", stats.damage},
          {"kast", stats.kast},
          {"traded", stats.traded},
          {"rating", stats.Rating()},
          {"clutches_won", stats.clutchesWon},
          {"survived", stats.survived},
          {"headshots", stats.headshots},
          {"assists", stats.assists},
          {"multi_kills", stats.multiKills},
          {"opening_kills", stats.openingKills},
          {"deaths", stats.deaths},
          {"avg_rating", averageRating}};
}

Json WeaponSlotsJson(const Team* team, const Player& player) {
  return ArrayOf(kWeaponSlots, [&](std::string_view slot) {
    Json reference = {{"id", player.SlotId(slot)}, {"player_id", player.id}, {"type", slot}};
    if (const Skin* skin = team ? team->Equipped(player, slot) : nullptr) {
      reference["type"] = skin->type->weapon->reference;
      reference["skin"] = SkinJson(*skin, team->id);
    }
    return reference;
  });
}

}  // namespace server

/*
 * Turns skins, cards, tokens, rewards and missions into the JSON that clients get, without
 * changing any of them. The records nest: missions and reward groups are built from RewardJson,
 * which in turn uses CardJson and SkinJson for what the reward contains. The team is passed along
 * because a skin's record names its owner and a reward's card is shown as that team holds it.
 */
#include <algorithm>

#include "server/wire/Records.h"

namespace server {
namespace {

// Types are compared by address, so a card must point at the very same CardType object to count as
// held. For a type that the team lacks, this gives a fresh card with the default level and amount.
Card HoldingOf(const Team& team, const CardType& type) {
  const auto held = std::ranges::find(team.cards, &type, &Card::type);
  return held == team.cards.end() ? Card{.type = &type} : *held;
}

std::string_view TypeOf(const Reward& reward) {
  switch (reward.kind) {
    case Reward::Kind::Cash: return "cash";
    case Reward::Kind::Credits: return "credits";
    case Reward::Kind::Key: return "key";
    case Reward::Kind::Token: return "token";
    case Reward::Kind::Card: return "tacticscard";
    case Reward::Kind::Skin: return "skin";
    case Reward::Kind::Crate: break;
  }
  // Reached for crates, whose own name serves as the type.
  return reward.name;
}

}  // namespace

// A collectionId of 0 means that the skin belongs to no collection, and goes out as null.
Json CollectionNameJson(const SkinType& type) { return type.collectionId == 0 ? Json() : Json(type.Collection()); }

Json SkinJson(const Skin& skin, Id teamId) {
  const SkinType& type = *skin.type;
  return {{"id", skin.id},
          {"type_id", type.id},
          {"name", skin.name.empty() ? type.name : skin.name},
          {"category", type.weapon->category},
          {"weapon", type.weapon->key},
          {"side", type.weapon->side},
          {"collection", CollectionNameJson(type)},
          {"collection_id", type.collectionId},
          {"rarity", type.rarity},
          {"wear", skin.wear},
          {"wear_quality", kWearQualities[skin.WearIndex()]},
          {"value", skin.Value()},
          {"offset", {0.0, 0.0}},
          {"stretch", {1.0, 1.0}},
          {"textures", TexturesJson(type)},
          {"team_id", teamId},
          {"player_id", skin.playerId},
          {"time_acquired", skin.acquired}};
}

Json SkinsJson(const Team& team) {
  return ArrayOf(team.skins, [&](const Skin& skin) { return SkinJson(skin, team.id); });
}

Json TexturesJson(const SkinType& type) { return {{"d", type.Texture()}, {"n", nullptr}, {"w", nullptr}}; }

Json CardJson(const Card& card) {
  const CardType& type = *card.type;
  Json json = {
      {"id", type.id},       {"map", type.map},       {"rarity", type.rarity}, {"name", type.name},
      {"risk", type.risk},   {"side", type.side},     {"zone", type.zone},     {"requirements", type.requirements},
      {"level", card.level}, {"amount", card.amount}, {"active", card.active}, {"last_upgraded", card.lastUpgraded}};
  // At the top level with 500 copies, amount and next_level_cost are both 500, and
  // next_level_cost_cash is left out.
  if (card.level < Card::kTopLevel) {
    json["next_level_cost"] = card.NextLevelCopies();
    json["next_level_cost_cash"] = card.NextLevelCash();
  } else {
    // Without a price there is no upgrade, and all copies are a full bar.
    json["next_level_cost"] = card.amount;
  }
  return json;
}

Json TokensJson(const Tokens& tokens, Time now) {
  return {{"tokens", tokens.Count(now)},
          {"max_tokens", tokens.max},
          {"next_token_in", tokens.NextIn(now)},
          {"next_token_in_max", tokens.period}};
}

Json RewardJson(const Reward& reward, const Team& team) {
  Json json = {{"type", TypeOf(reward)}, {"amount", reward.amount}, {"rarity", reward.rarity}};
  if (reward.kind == Reward::Kind::Token) json["token"] = reward.name;
  if (reward.kind == Reward::Kind::Crate) json["is_crate"] = true;
  // The two amounts differ in meaning: for 5 copies of a card of which the team holds 30, the
  // reward's amount is 5 and the card's is 30.
  if (reward.card) json["card"] = CardJson(HoldingOf(team, *reward.card));
  // A list even though a reward has one skin at most.
  if (reward.skin) json["skins"] = Json::array({SkinJson(*reward.skin, team.id)});
  return json;
}

Json RewardGroupJson(const RewardGroup& group, const Team& team) {
  Json json = {{"rewards", ArrayOf(group.rewards, [&](const Reward& reward) { return RewardJson(reward, team); })}};
  // The group's type and rarity are sent for crates alone; other groups have just their rewards.
  if (!group.crateType.empty()) json.update({{"is_crate", true}, {"type", group.crateType}, {"rarity", group.rarity}});
  return json;
}

Json MissionsJson(const Agenda& agenda, const Team& team) {
  // A copy, so that dropping the claimed missions leaves the agenda as it is. What remains is
  // unclaimed, and is_claimed is therefore false in each record.
  std::vector<Mission> open = agenda.missions;
  std::erase_if(open, std::mem_fn(&Mission::claimed));
  // The return type has to be spelled out, because a lambda can't deduce one from a braced list.
  // The mission's type goes out as its number in the enum, so renumbering that changes what
  // clients receive.
  return ArrayOf(open, [&](const Mission& mission) -> Json {
    return {{"id", mission.id},
            {"mission_type", static_cast<int>(mission.type)},
            {"progress", mission.progress},
            {"progress_max", mission.goal},
            {"is_claimable", mission.IsClaimable()},
            {"is_claimed", mission.claimed},
            {"rewards", Json::array({RewardJson(mission.reward, team)})}};
  });
}

}  // namespace server

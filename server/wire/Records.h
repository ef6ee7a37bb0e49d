#pragma once

#include "server/wire/Api.h"
#include "server/world/World.h"

// The records that many paths send. Each returns an object that a path may add its own keys to.

namespace server {

/// An array of what `write` makes of each of `things`; empty, not null, when there are none.
Json ArrayOf(const auto& things, const auto& write) {
  Json array = Json::array();
  for (const auto& thing : things) array.push_back(write(thing));
  return array;
}

/// "2026-03-01 18:30:00", in UTC.
std::string DateText(Time time);

/// The logged-in user, as at login.
Json UserJson(const Team& team);
/// The envelope's "user": balances and alerts.
Json BalancesJson(const World& world, const Team& team, Time now);
Json LanguagesJson();

/// Id, name, country, logo and shirt: what a list row or a fixture shows.
Json TeamJson(const Team& team);
/// `TeamJson` with "ladder_rating".
Json RankedTeamJson(const World& world, const Team& team);
/// `RankedTeamJson` with the five who play as "players" and the active cards as "cards": a side of a match.
Json LineUpJson(const World& world, const Team& team, Time now);
Json LadderRatingJson(const World& world, const Team& team);

/// A player with every field. `team` is none for a free agent or a youth.
Json PlayerJson(const World& world, const Team* team, const Player& player, Time now);
/// The same with one decimal in the roles, where a training's small gains are to show.
Json OverviewPlayerJson(const World& world, const Team& team, const Player& player, Time now);
/// Line-up and academy.
Json SquadJson(const World& world, const Team& team, Time now);
/// `averageRating` is what the rating is compared with, such as that of the player's career.
Json StatsJson(Id playerId, const Stats& stats, double averageRating);
/// A player's "weapon_reference": one entry for each of `kWeaponSlots`, with the skin he wears there.
Json WeaponSlotsJson(const Team* team, const Player& player);

/// `teamId` is 0 for a skin that nobody owns.
Json SkinJson(const Skin& skin, Id teamId);
Json SkinsJson(const Team& team);
/// Null for a design that is in no collection.
Json CollectionNameJson(const SkinType& type);
Json TexturesJson(const SkinType& type);
Json CardJson(const Card& card);
Json TokensJson(const Tokens& tokens, Time now);

/// A card among the rewards shows `team`'s level and copies, so write rewards after granting them.
Json RewardJson(const Reward& reward, const Team& team);
Json RewardGroupJson(const RewardGroup& group, const Team& team);
Json MissionsJson(const Agenda& agenda, const Team& team);

}  // namespace server

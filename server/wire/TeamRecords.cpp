#include <algorithm>
#include <ctime>

#include "server/wire/MatchRecords.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

std::string_view StoreName(std::string_view code) {
  const auto language = std::ranges::find(Languages(), code, &Language::code);
  return language == Languages().end() ? "English" : language->storeName;
}

bool HasFreeSkin(const Team& team, Time now) {
  return !team.skinStore.AreOf(now) || std::ranges::any_of(team.skinStore.offers, [](const auto& offer) {
    return offer.price == 0 && !offer.bought;
  });
}

bool HasUnspentPoints(const Staff& staff) {
  for (int member = 0; member < Staff::kMembers; ++member)
    if (staff.UnspentPoints(member) > 0) return true;
  return false;
}

/// Of the matches that the tournaments page lists.
bool HasMatchReward(const World& world, const Team& team, Time now) {
  for (const Tournament& tournament : world.tournaments) {
    if (tournament.season.End() <= now || !tournament.Has(team.id)) continue;
    for (const Match* match : MatchesOf(world, tournament, team.id))
      if (HasUnclaimedReward(world, *match, team.id)) return true;
  }
  return false;
}

Json AlertsJson(const World& world, const Team& team, Time now) {
  const auto flag = [](bool on) { return on ? 1 : 0; };
  return {{"shop", 0},  // nothing in it can be had, so nothing in it is urgent
          {"skin_offers", flag(HasFreeSkin(team, now))},
          {"major", flag(HasMatchReward(world, team, now))},
          {"youth", flag(team.AcademyReadyIn(now) == 0)},
          {"ladder", flag(team.ladderTokens.Count(now) >= team.ladderTokens.max)},
          {"free_agent", flag(team.sawFreeAgentsOn != now / kDay)},
          {"staff", flag(HasUnspentPoints(team.staff))}};
}

/// The team's place among the teams that `counts` picks. Of two with equal points the one with the lower id is ahead.
std::int64_t Rank(const World& world, const Team& team, const auto& counts) {
  return 1 + std::ranges::count_if(world.teams, [&](const Team& other) {
           return std::pair(other.ladder.points, team.id) > std::pair(team.ladder.points, other.id) && counts(other);
         });
}

}  // namespace

std::string DateText(Time time) {
  const std::time_t seconds = time;
  std::tm date;
  gmtime_r(&seconds, &date);
  char text[32];
  return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &date)};
}

Json UserJson(const Team& team) {
  Json user = {{"id", team.id},
               {"name", team.name},
               {"credits", team.credits},
               {"cash", team.cash},
               {"manager_name", team.managerName},
               {"country", team.country},
               {"created_date", DateText(team.created)},
               {"language", team.language},
               {"language_ostrel", StoreName(team.language)},
               {"created", team.created},
               {"facebook_id", ""},
               {"google_id", ""}};
  if (team.admin) user["admin"] = *team.admin;
  return user;
}

Json BalancesJson(const World& world, const Team& team, Time now) {
  return {{"cash", team.cash},
          {"credits", team.credits},
          {"tokens",
           {{"youth", team.youthTokens.Count(now)},
            {"ladder", team.ladderTokens.Count(now)},
            {"training", team.trainingTokens.Count(now)}}},
          {"alerts", AlertsJson(world, team, now)}};
}

Json LanguagesJson() {
  return ArrayOf(Languages(), [](const Language& language) -> Json {
    return {{"suffix", language.code},
            {"language", language.name},
            {"language_en", language.englishName},
            {"suffix_2char", language.code.substr(0, 2)},
            {"language_ostrel", language.storeName},
            {"country", language.country}};
  });
}

Json TeamJson(const Team& team) {
  return {{"id", team.id},
          {"team_id", team.id},
          {"name", team.name},
          {"country", team.country},
          {"language", team.language},
          {"created", team.created},
          {"created_date", DateText(team.created)},
          {"logo", team.logo},
          {"shirt", Json::parse(team.shirt)}};
}

Json RankedTeamJson(const World& world, const Team& team) {
  Json json = TeamJson(team);
  json["ladder_rating"] = LadderRatingJson(world, team);
  return json;
}

Json LineUpJson(const World& world, const Team& team, Time now) {
  Json json = RankedTeamJson(world, team);
  json["players"] =
      ArrayOf(team.LineUp(), [&](const Player* player) { return PlayerJson(world, &team, *player, now); });
  Json& cards = json["cards"] = Json::array();
  for (const Card& card : team.cards)
    if (card.active) cards.push_back(CardJson(card));
  return json;
}

Json LadderRatingJson(const World& world, const Team& team) {
  const LadderStanding& ladder = team.ladder;
  const LadderStanding best{.points = ladder.seasonHigh};
  const std::string_view region = RegionOf(team.country);
  return {{"tier", ladder.Tier()},
          {"next_tier", std::min(ladder.Tier() + 1, LadderStanding::kTopTier)},
          {"rating", ladder.PointsInTier()},
          {"season_high_rating", best.PointsClimbed()},
          {"season_high_ratingX", best.PointsInTier()},
          {"season_high_tier", best.Tier()},
          {"global_rank", Rank(world, team, [](const Team&) { return true; })},
          {"region_rank", Rank(world, team, [&](const Team& other) { return RegionOf(other.country) == region; })},
          {"country_rank", Rank(world, team, [&](const Team& other) { return other.country == team.country; })}};
}

}  // namespace server

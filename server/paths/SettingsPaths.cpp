// The settings, and the player's rating of the game.

#include <algorithm>

#include "server/wire/Records.h"
#include "server/wire/TypedFields.h"

namespace server {
namespace {

Json GetLanguages(const Call&) { return {{"languages", LanguagesJson()}}; }

Json SetLanguage(const Call& call) {
  const std::string code = call.request.Field("language");
  if (std::ranges::find(Languages(), code, &Language::code) == Languages().end())
    throw Refusal{"unknown_language", {{"success", false}}};
  call.Caller().language = code;
  return {{"success", true}};
}

Json GetSettings(const Call& call) {
  const Team& team = call.Caller();
  return {{"user", UserJson(team)}, {"team", RankedTeamJson(call.world, team)}, {"languages", LanguagesJson()}};
}

/// Sent again, it finds the team under that name already.
Json SetTeamName(const Call& call) {
  Team& team = call.Caller();
  Rename(team, AskedTeamName(call, "name", team.id));
  return {{"success", true}};
}

Json SetCountry(const Call& call) {
  const std::string code = call.request.Field("country");
  if (!IsCountryCode(code)) throw Refusal{"unknown_country", {{"success", false}}};
  call.Caller().country = code;
  return {{"success", true}};
}

/// The request log keeps the comment.
Json SaveRating(const Call& call) {
  const std::int64_t rating = call.Number("rating");
  if (rating < 1 || rating > 5) throw Refusal{"unknown_rating", {{"success", false}}};
  return {{"success", true}};
}

const Paths paths = {
    {"user/get-languages", GetLanguages, Paths::Access::Anyone},
    {"settings/get-settings", GetSettings},
    {"settings/set-language", SetLanguage},
    {"settings/set-team-name", SetTeamName},
    {"settings/set-country", SetCountry},
    {"user/save-rating", SaveRating},
};

}  // namespace
}  // namespace server

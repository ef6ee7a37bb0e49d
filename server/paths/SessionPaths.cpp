// Logging in, reports and analytics, settings.

#include <algorithm>

#include "server/wire/Records.h"

namespace server {
namespace {

Json Connect(const Call& call) {
  const Team* team = call.world.TeamOfToken(call.request.Field("token"));
  if (!team) return {{"success", false}, {"skip_video", call.world.skipsIntroVideo}};
  return {{"success", true}, {"user", UserJson(*team)}, {"tutorial", {{"name", team->tutorial}}}};
}

/// Reports and events are kept in the request log.
Json Acknowledge(const Call&) { return {{"success", true}}; }

Json RequestEngagement(const Call& call) {
  Json parameters = Json::object();
  if (const std::string& action = call.Caller().engagementAction; !action.empty()) parameters["action"] = action;
  return {{"engagement", {{"decision_point", call.request.Field("decision_point")}, {"parameters", parameters}}}};
}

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

const Paths paths = {
    {"public/connect", Connect, Paths::Access::Anyone},
    {"public/log-error", Acknowledge, Paths::Access::Anyone},
    {"public/send-delta-event", Acknowledge, Paths::Access::Anyone},
    {"delta-dna/request-engagement", RequestEngagement},
    {"user/get-languages", GetLanguages, Paths::Access::Anyone},
    {"settings/set-language", SetLanguage},
    {"settings/get-settings", GetSettings},
};

}  // namespace
}  // namespace server

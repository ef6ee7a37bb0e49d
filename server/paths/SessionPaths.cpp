// Logging in, reports and analytics.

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

/// Each team once: when it has risen a tier, and has then opened a crate on the ladder.
bool IsTimeToAskForRating(const Call& call) {
  const Team& team = call.Caller();
  return call.request.Field("decision_point") == "ladderreward5claim" &&
         team.ladder.seasonHigh >= LadderStanding::kLowestPoints + LadderStanding::kPointsPerTier &&
         call.world.teamsAskedToRate.insert(team.id).second;
}

Json RequestEngagement(const Call& call) {
  Json parameters = Json::object();
  if (const std::string& action = call.Caller().engagementAction; !action.empty())
    parameters["action"] = action;
  else if (IsTimeToAskForRating(call))
    parameters["action"] = "app_rating";
  return {{"engagement", {{"decision_point", call.request.Field("decision_point")}, {"parameters", parameters}}}};
}

const Paths paths = {
    {"public/connect", Connect, Paths::Access::Anyone},
    {"public/log-error", Acknowledge, Paths::Access::Anyone},
    {"public/send-delta-event", Acknowledge, Paths::Access::Anyone},
    {"delta-dna/request-engagement", RequestEngagement},
};

}  // namespace
}  // namespace server

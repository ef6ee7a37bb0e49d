/*
 * Answers requests to the API. Paths objects fill one registry by path name, and AnswerApi has Run
 * look up the handler there and call it, unless it is given an earlier answer to send again. A
 * handler ends its call early by throwing: a Refusal still becomes a normal reply, an HttpError
 * sets the status, and an exception derived from std::exception gives status 500.
 */
#include "server/wire/Api.h"

#include <charconv>
#include <map>
#include <sstream>
#include <stdexcept>

#include "server/wire/Records.h"
#include "server/world/competitions/Knowledge.h"

namespace server {
namespace {

std::map<std::string_view, Paths::Path>& Registry() {
  // Built on first use, because Paths objects in other source files may be constructed before the
  // globals of this one.
  static std::map<std::string_view, Paths::Path> registry;
  return registry;
}

/// What a client sent may come back in a reply, and needn't be UTF-8.
std::string Dump(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

std::int64_t WholeNumber(std::string_view text) {
  std::int64_t number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The second test turns down a number with something after it, such as "12x". Empty text and
  // numbers too large for 64 bits are errors already.
  if (error != std::errc() || end != text.data() + text.size()) throw HttpError{400};
  return number;
}

Json Run(const Call& call) {
  const auto path = Registry().find(call.request.path);
  if (path == Registry().end()) throw HttpError{404};
  // The caller is looked up even when seen_match is empty, so a token without a team ends the call
  // before the handler runs.
  if (path->second.access == Paths::Access::Team)
    for (const Id team = call.Caller().id; const std::int64_t match : call.Numbers("seen_match"))
      NoteSeen(call.world, match, team);
  Json reply;
  try {
    reply["data"] = path->second.handler(call);
  } catch (const Refusal& refusal) {
    reply = {{"data", refusal.data}, {"error", refusal.error}};
  }
  return reply;
}

}  // namespace

Team& Call::Caller() const {
  Team* team = world.TeamOfToken(request.Field("token"));
  if (!team) throw HttpError{403};
  return *team;
}

std::int64_t Call::Number(std::string_view field) const { return WholeNumber(request.Field(field)); }

std::vector<std::int64_t> Call::Numbers(std::string_view field) const {
  std::vector<std::int64_t> numbers;
  std::istringstream list(request.Field(field));
  // "3,5" gives 3 and 5, while "3,,5" ends with status 400 because of its empty piece.
  for (std::string text; std::getline(list, text, ',');) numbers.push_back(WholeNumber(text));
  return numbers;
}

Paths::Paths(std::initializer_list<Path> paths) {
  for (const Path& path : paths)
    if (!Registry().emplace(path.name, path).second)
      throw std::logic_error("Two handlers are registered for " + std::string(path.name));
}

std::vector<std::string> SampleServer::ApiPaths() {
  std::vector<std::string> names;
  for (const auto& [name, path] : Registry()) names.emplace_back(name);
  return names;
}

Response AnswerApi(World& world, const Request& request, Time now, const std::string* earlierAnswer) {
  try {
    Json reply = earlierAnswer ? Json::parse(*earlierAnswer) : Run({world, request, now});
    // Read after the handler has run, so the balances include what it changed. In an earlier
    // answer they replace the old ones.
    if (const Team* team = world.TeamOfToken(request.Field("token"))) reply["user"] = BalancesJson(world, *team, now);
    return {200, Dump(reply)};
  } catch (const HttpError& error) {
    return {error.status, ErrorBody(error.status)};
  } catch (const std::exception& error) {
    return {500, ErrorBody(500, error.what())};
  }
}

std::string ErrorBody(int status, std::string_view message) { return Dump({{"status", status}, {"message", message}}); }

}  // namespace server

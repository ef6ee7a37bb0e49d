#pragma once

#include <algorithm>
#include <initializer_list>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

#include "server/SampleServer.h"
#include "server/net/Listener.h"
#include "server/world/World.h"

namespace server {

using Json = nlohmann::ordered_json;

/// One request to the API, as its handler sees it. Nothing else touches the world meanwhile.
struct Call {
  World& world;
  const Request& request;
  Time now;

  /// The team of the request's token. Without one the call ends with status 403.
  Team& Caller() const;
  /// A field that holds a whole number. Without one the call ends with status 400.
  std::int64_t Number(std::string_view field) const;
  /// A field that holds whole numbers with commas between them; none when it is empty or wasn't sent.
  std::vector<std::int64_t> Numbers(std::string_view field) const;
};

/// Thrown by a handler: the reply has status 200 and this "error", such as "not_enough_cash".
struct Refusal {
  std::string error;
  Json data = nullptr;
};

/// Thrown by a handler: the reply has this status and an error body.
struct HttpError {
  int status;
};

/// The one of `things` that has this id. Without one the call is refused as "not_available".
auto& Available(auto& things, std::int64_t id, auto idOf) {
  const auto found = std::ranges::find(things, id, idOf);
  if (found == things.end()) throw Refusal{"not_available", {{"success", false}}};
  return *found;
}

/// Registers paths when the program starts. Every file in server/paths/ ends with one:
///
///     const Paths paths = {{"staff/get", GetStaff}};
struct Paths {
  enum class Access { Team, Anyone };
  struct Path {
    std::string_view name;
    Json (*handler)(const Call&);  // returns the reply's "data"
    Access access = Access::Team;
  };

  Paths(std::initializer_list<Path> paths);
};

/// Runs the path's handler and wraps its answer in the envelope, with the caller's balances and alerts. A request that
/// has been answered gets the same again, with the balances and alerts of now, and nothing runs.
Response AnswerApi(World& world, const Request& request, Time now, const std::string* earlierAnswer);

/// The body that goes with a status of 400 or more.
std::string ErrorBody(int status, std::string_view message = "The request was not served.");

}  // namespace server

#pragma once

#include <gtest/gtest.h>

#include <atomic>
#include <nlohmann/json.hpp>
#include <string>

#include "server/SampleServer.h"
#include "server/world/World.h"

namespace server {

/// A server whose clock stands still, with the home team logged in as `kToken`.
class ServerTest : public testing::Test {
 protected:
  using Json = nlohmann::ordered_json;

  static constexpr char kToken[] = "home-token";
  static constexpr Time kStart = 1'780'000'000;  // 20:26:40 UTC

  /// The whole reply to a call of the home team.
  Json Reply(const std::string& path, Fields fields = {}) {
    fields.emplace_back("token", kToken);
    return Json::parse(server.Ask(path, std::move(fields)));
  }
  Json Data(const std::string& path, Fields fields = {}) { return Reply(path, std::move(fields)).at("data"); }

  Team Home() const { return *server.Snapshot().FindTeam(homeId); }
  void ChangeHome(const std::function<void(Team&)>& change) {
    server.Change([&](World& world) { change(*world.FindTeam(homeId)); });
  }

  std::atomic<double> time = kStart;
  SampleServer server{{.clock = [this] { return time.load(); }}};
  const std::int64_t homeId = server.AddTeam(kToken);
};

}  // namespace server

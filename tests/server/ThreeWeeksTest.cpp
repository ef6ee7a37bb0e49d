// Three weeks of a new team, by requests alone: no single way to earn may make the others pointless. WEEK=1 plays them.

#include <gtest/gtest.h>

#include <iostream>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

using std::to_string;

enum class Road { Mixed, AllStream, SellYouths };

/// Looks in at 8 and 20 o'clock, and takes all that a visit has to give. He decides by the server's world.
class Manager {
 public:
  using Json = nlohmann::ordered_json;

  Manager(std::uint32_t seed, Road road) : road_(road), server_({.seed = seed, .clock = [] { return kFirstMorning; }}) {
    Found();
  }

  void Play(int days) {
    for (int visit = 0; visit < 2 * days; ++visit, server_.Wind(12 * kHour)) Visit();
  }

  std::int64_t Earned() const { return earned_; }
  Team Own() {
    Team team;
    server_.Change([&](World& world) { team = *world.TeamOfToken(kToken); });
    return team;
  }

 private:
  static constexpr char kToken[] = "manager";
  static constexpr double kFirstMorning = 1'780'041'600;  // 8:00 UTC

  Json Ask(const std::string& path, Fields fields = {}) {
    const std::int64_t before = cash_;
    fields.emplace_back("token", kToken);
    Json reply = Json::parse(server_.Ask(path, std::move(fields)));
    server_.Change([&](World& world) {
      if (const Team* team = world.TeamOfToken(kToken)) cash_ = team->cash;
    });
    earned_ += std::max<std::int64_t>(0, cash_ - before);
    return reply;
  }
  bool Do(const std::string& path, Fields fields = {}) { return !Ask(path, std::move(fields)).contains("error"); }
  Time Now() const { return static_cast<Time>(server_.Now()); }

  /// The tutorial, with the two free agents whom it all but gives away.
  void Found() {
    std::string logo;
    server_.Change([&](World& world) { logo = world.teams.front().logo; });
    Ask("public/create-user", {{"team_name", "Newcomers"}, {"logo", logo}});
    earned_ = 0;
    Ask("tutorial/select-star-player", {{"player", "1"}});
    Ask("tutorial/get-fake-match");
    Id reward = 0;
    server_.Change([&](World& world) { reward = world.matches.rbegin()->second.RewardId(0); });
    Ask("tutorial/claim-match-reward", {{"reward_id", to_string(reward)}});
    Ask("tutorial/claim-mission", {{"type", "6"}});
    for (const char* path : {"get-youth", "spin-youth", "respin-youth", "accept-spin"})
      Ask(std::string("tutorial/") + path);
    Ask("aux/create-entrance");
    const Json agents = Ask("tutorial/get-tutorial-daily-free-agents")["data"]["players"];
    for (const int place : {1, 2}) Ask("transfer/buy-free-agent", {{"free_agent_id", agents[place]["id"].dump()}});
  }

  void Visit() {
    CollectGifts();
    if (road_ == Road::SellYouths)
      while (SpinWithoutWaiting()) continue;
    else
      while (Do("youth/spin", {{"buy_reset", "1"}}) && AcceptSpin()) continue;
    ImproveSquad();
    Stream();
    while (Do("training/run-team-training")) continue;
    SpendTalentPoints();
    PlayLadder();
    const Json missions = Ask("mission/get-missions");
    for (const Json& mission : missions["data"]["missions"])
      Ask("mission/claim-mission", {{"type", mission["mission_type"].dump()}});
    Ask("team/claim-key-crate");
  }

  void CollectGifts() {
    const Json home = Ask("team/get-home");
    for (const Json& prize : home["data"]["tournament_prizes"])
      Ask("team/claim-reward", {{"reward_id", prize["reward_id"].dump()}});
    const Json inbox = Ask("message/get-messages", {{"offset", "0"}, {"limit", "20"}});
    for (const Json& message : inbox["data"]["messages"])
      Ask("message/claim-message", {{"message_id", message["id"].dump()}});
    Ask("training/claim-daily-chest");
    Ask("ladder/claim-daily-crate");
    const Json sponsors = Ask("team/get-sponsor")["data"]["sponsors"];
    Ask("club/sign-sponsor", {{"sponsor_id", sponsors["sponsor_id"].dump()},
                              {"sponsor_type", "2"},
                              {"minigame_result", "10"},
                              {"skip", "0"}});
  }

  bool AcceptSpin() {
    Ask("youth/accept-spin");
    if (!Own().academy.IsComplete()) return true;
    const Team team = Own();
    const Player* weakest = Weakest(team, false);
    if (team.players.size() < Team::kMostPlayers)
      Ask("youth/hire");
    else if (Worth(team.academy.youth) > Worth(*weakest))
      Ask("youth/hire", {{"sell_player_id", to_string(weakest->id)}});
    else
      Ask("youth/sell");
    return false;
  }

  bool SpinWithoutWaiting() {
    if (Own().youthTokens.Count(Now()) < 2) return false;
    Ask("youth/get", {{"buy_reset", "1"}});
    if (!Do("youth/spin", {{"buy_reset", "1"}})) return false;
    Ask("youth/accept-spin");
    Ask("youth/sell");
    return true;
  }

  static double Worth(const Player& player) {
    using enum Role;
    double best = 0;
    for (const Role role : {Rifler, Sniper, Support, Leader}) best = std::max(best, RoleValue(player.skills, role));
    return best;
  }
  static const Player* Weakest(const Team& team, bool onTeam) {
    const Player* weakest = nullptr;
    for (const Player& player : team.players)
      if (player.onTeam == onTeam && (!weakest || Worth(player) < Worth(*weakest))) weakest = &player;
    return weakest;
  }

  /// Free agents who better the five, the best first. The server refuses those who are too dear.
  void ImproveSquad() {
    Ask("transfer/get-daily-free-agents");
    std::vector<DailyOffers<Player>::Offer> offers = Own().freeAgents.offers;
    std::ranges::sort(offers, std::greater(), [](const auto& offer) { return Worth(offer.thing); });
    for (const auto& offer : offers) {
      const Team team = Own();
      if (Worth(offer.thing) <= Worth(*Weakest(team, true)) + 2) break;
      Fields fields = {{"free_agent_id", to_string(offer.thing.id)}};
      if (team.players.size() == Team::kMostPlayers)
        fields.emplace_back("sell_player_id", to_string(Weakest(team, false)->id));
      if (Do("transfer/buy-free-agent", fields)) Promote();
    }
    Promote();
  }

  void Promote() {
    for (;;) {
      const Team team = Own();
      const Player* out = Weakest(team, true);
      const auto in = std::ranges::find_if(
          team.players, [&](const Player& player) { return !player.onTeam && Worth(player) > Worth(*out); });
      if (in == team.players.end()) return;
      Ask("player/swap-players-in-out", {{"player_in", to_string(in->id)}, {"player_out", to_string(out->id)}});
    }
  }

  void Stream() {
    for (const Player& player : Own().players)
      if (const bool streams = road_ == Road::AllStream || !player.onTeam; player.isStreaming != streams)
        Ask("player/set-streaming", {{"player_id", to_string(player.id)}, {"streaming", streams ? "1" : "0"}});
  }

  void SpendTalentPoints() {
    for (int member = 1; member <= Staff::kMembers; ++member)
      for (int talent = 1; talent <= Staff::kTalents; ++talent)
        while (Ask("staff/add-talent",
                   {{"staff", to_string(member)}, {"talent", to_string(talent)}})["data"]["success"] == true)
          continue;
  }

  void PlayLadder() {
    for (Json made; made = Ask("ladder/create-match"), !made.contains("error");) {
      const std::string id = made["data"]["match_id"];
      Ask("match/play", {{"match_id", id}});
      for (const int side : {1, 2}) Ask("team/claim-reward", {{"reward_id", to_string(std::stoll(id) + side)}});
    }
    for (Json ladder; ladder = Ask("ladder/get-ladder")["data"], ladder.contains("claimable_tier");)
      Ask("ladder/claim-tier-rewards", {{"season", ladder["claimable_tier"]["season"].dump()}});
    while (Ask("ladder/claim-reward")["data"]["success"] == true) continue;
  }

  const Road road_;
  SampleServer server_;
  std::int64_t cash_ = 0, earned_ = 0;
};

TEST(ThreeWeeksTest, NoRoadToRichesMakesTheOthersPointless) {
  if (!std::getenv("WEEK")) GTEST_SKIP() << "WEEK=1 plays them";
  constexpr int kDays = 21;
  struct Outcome {
    double cashADay = 0, strength = 0;
  };
  const auto play = [](Road road, const char* name) {
    constexpr std::uint32_t kSeeds[] = {3, 4, 5};
    Outcome mean;
    for (const std::uint32_t seed : kSeeds) {
      Manager manager(seed, road);
      manager.Play(kDays);
      mean.cashADay += static_cast<double>(manager.Earned()) / kDays / std::size(kSeeds);
      mean.strength += manager.Own().Strength() / std::size(kSeeds);
    }
    std::cout << name << ": " << std::lround(mean.cashADay) << " a day, strength " << mean.strength << std::endl;
    return mean;
  };
  const Outcome mixed = play(Road::Mixed, "a bit of everything");
  for (const Outcome& other : {play(Road::AllStream, "all stream"), play(Road::SellYouths, "every youth is sold")}) {
    EXPECT_LT(other.strength, mixed.strength);
    EXPECT_LT(other.cashADay, 1.5 * mixed.cashADay);
  }
}

}  // namespace
}  // namespace server

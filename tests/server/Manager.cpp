#include "tests/server/Manager.h"

#include "server/match/GamePlan.h"
#include "server/match/Simulation.h"

namespace server {
namespace {

using std::to_string;

constexpr char kToken[] = "manager";
constexpr double kFirstMorning = 1'780'041'600;  // 8:00 UTC

double Worth(const Player& player) {
  using enum Role;
  double best = 0;
  for (const Role role : {Rifler, Sniper, Support, Leader}) best = std::max(best, RoleValue(player.skills, role));
  return best;
}

const Player* Weakest(const Team& team, bool onTeam) {
  const Player* weakest = nullptr;
  for (const Player& player : team.players)
    if (player.onTeam == onTeam && (!weakest || Worth(player) < Worth(*weakest))) weakest = &player;
  return weakest;
}

}  // namespace

Manager::Manager(std::uint32_t seed, Road road)
    : road_(road), server_({.seed = seed, .clock = [] { return kFirstMorning; }}) {
  Found();
}

void Manager::Visit() {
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

void Manager::ImproveCards() {
  for (const Card& card : Own().cards)
    while (Do("tactics/upgrade-card", {{"card_id", to_string(card.TypeId())}})) continue;

  const auto strengthOrder = [](const Card& card) { return std::pair(PowerOf(card), card.active); };
  for (const std::string_view map : kMaps) {
    std::vector<Card> attacks = Own().cards;
    std::erase_if(attacks, [&](const Card& card) { return card.type->map != map || card.type->side != "T"; });
    std::ranges::stable_sort(attacks, std::greater(), strengthOrder);
    const auto hand = std::ranges::count(attacks, true, &Card::active);
    for (auto best = attacks.begin(), worst = attacks.end(); best < attacks.begin() + hand; ++best) {
      if (best->active) continue;
      while (!(--worst)->active) continue;
      Ask("tactics/set-card-active",
          {{"card_id", to_string(best->TypeId())}, {"deactivate_id", to_string(worst->TypeId())}});
    }
  }
}

Team Manager::Own() {
  Team team;
  server_.Change([&](World& world) { team = *world.TeamOfToken(kToken); });
  return team;
}

Manager::Json Manager::Ask(const std::string& path, Fields fields) {
  return Json::parse(Send(path, std::move(fields)));
}

std::string Manager::Send(const std::string& path, Fields fields) {
  const std::int64_t before = cash_;
  fields.emplace_back("token", kToken);
  std::string reply = server_.Ask(path, std::move(fields));
  server_.Change([&](World& world) {
    if (const Team* team = world.TeamOfToken(kToken)) cash_ = team->cash;
  });
  earned_ += std::max<std::int64_t>(0, cash_ - before);
  return reply;
}

/// The tutorial, with the two free agents whom it all but gives away.
void Manager::Found() {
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

void Manager::CollectGifts() {
  const Json home = Ask("team/get-home");
  for (const Json& prize : home["data"]["tournament_prizes"])
    Ask("team/claim-reward", {{"reward_id", prize["reward_id"].dump()}});
  const Json inbox = Ask("message/get-messages", {{"offset", "0"}, {"limit", "20"}});
  for (const Json& message : inbox["data"]["messages"])
    Ask("message/claim-message", {{"message_id", message["id"].dump()}});
  Ask("training/claim-daily-chest");
  Ask("ladder/claim-daily-crate");
  const Json sponsors = Ask("team/get-sponsor")["data"]["sponsors"];
  Ask("club/sign-sponsor",
      {{"sponsor_id", sponsors["sponsor_id"].dump()}, {"sponsor_type", "2"}, {"minigame_result", "10"}, {"skip", "0"}});
}

bool Manager::AcceptSpin() {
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

bool Manager::SpinWithoutWaiting() {
  if (Own().youthTokens.Count(Now()) < 2) return false;
  Ask("youth/get", {{"buy_reset", "1"}});
  if (!Do("youth/spin", {{"buy_reset", "1"}})) return false;
  Ask("youth/accept-spin");
  Ask("youth/sell");
  return true;
}

/// Free agents who better the five, the best first. The server refuses those who are too dear.
void Manager::ImproveSquad() {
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

void Manager::Promote() {
  for (;;) {
    const Team team = Own();
    const Player* out = Weakest(team, true);
    const auto in = std::ranges::find_if(
        team.players, [&](const Player& player) { return !player.onTeam && Worth(player) > Worth(*out); });
    if (in == team.players.end()) return;
    Ask("player/swap-players-in-out", {{"player_in", to_string(in->id)}, {"player_out", to_string(out->id)}});
  }
}

void Manager::Stream() {
  for (const Player& player : Own().players)
    if (const bool streams = road_ == Road::AllStream || !player.onTeam; player.isStreaming != streams)
      Ask("player/set-streaming", {{"player_id", to_string(player.id)}, {"streaming", streams ? "1" : "0"}});
}

void Manager::SpendTalentPoints() {
  for (int member = 1; member <= Staff::kMembers; ++member)
    for (int talent = 1; talent <= Staff::kTalents; ++talent)
      while (Ask("staff/add-talent",
                 {{"staff", to_string(member)}, {"talent", to_string(talent)}})["data"]["success"] == true)
        continue;
}

void Manager::NoteChance(Id match) {
  server_.Change([&](World& world) {
    const Match& next = world.matches.at(match);
    const bool isSecond = next.teams[1] == world.TeamOfToken(kToken)->id;
    const int chance = WinChance(*world.FindTeam(next.teams[0]), *world.FindTeam(next.teams[1]), next.Maps(world)[0]);
    ladderChances_.push_back(isSecond ? 100 - chance : chance);
  });
}

void Manager::PlayLadder() {
  for (Json made; made = Ask("ladder/create-match"), !made.contains("error");) {
    const std::string id = made["data"]["match_id"];
    NoteChance(std::stoll(id));
    Send("match/play", {{"match_id", id}});
    for (const int side : {1, 2}) Ask("team/claim-reward", {{"reward_id", to_string(std::stoll(id) + side)}});
  }
  for (Json ladder; ladder = Ask("ladder/get-ladder")["data"], ladder.contains("claimable_tier");)
    Ask("ladder/claim-tier-rewards", {{"season", ladder["claimable_tier"]["season"].dump()}});
  while (Ask("ladder/claim-reward")["data"]["success"] == true) continue;
}

}  // namespace server

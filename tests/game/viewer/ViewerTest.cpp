/*
 * Builds a match reply in memory and plays it in the viewer, so that a test can write the log it
 * wants to see. The constructor logs in, fetches a sample match into `reply` and names its
 * players; Give replaces the maps in it, OpenGiven hands the result to the server and opens the
 * page, and Begin starts playback. Names in a log become ids while Give runs, so teams have to be
 * swapped before it, and Give has to come before OpenGiven.
 */
#include "tests/game/viewer/ViewerTest.h"

#include "engine/core/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/viewer/feed/FeedEntryHandlerV2.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"

namespace vexa {
namespace {

// The order is part of the ids: counting from kFirstWeaponId, ak47 is 77001 and awp 77003. The
// constructor and WithIds both count this way, so a log and the match's weapon list agree.
constexpr const char* kWeapons[] = {"ak47", "glock", "awp", "he", "kev"};
constexpr int kFirstWeaponId = 77'001;

}  // namespace

ViewerTest::ViewerTest() {
  LogIn();
  reply["data"] = Ask("tutorial/get-fake-match");
  for (int id = kFirstWeaponId; const char* type : kWeapons)
    Match()["weapon_reference"].push_back({{"id", id++}, {"type", type}});
  if (Match()["team1"]["id"] != DataManager::Instance().GetUser().id) SwapTeams();
  NamePlayers();
}

void ViewerTest::SwapTeams() {
  std::swap(Match()["team1"], Match()["team2"]);
  // Statistics, best players and reward are kept by the team's place, so they have to move along
  // with the teams or they would describe the opponents.
  std::swap(Match()["player_stats"][0], Match()["player_stats"][1]);
  for (Json* pair : {&reply["data"]["postmatch"]["best_players"], &reply["data"]["postmatch"]["reward"]})
    std::swap((*pair)["team1"], (*pair)["team2"]);
  NamePlayers();
}

void ViewerTest::NamePlayers() {
  for (const auto [team, letter] : {std::pair("team1", "a"), std::pair("team2", "b")})
    for (int number = 1; Json & player : Match()[team]["players"])
      player["nickname"] = letter + std::to_string(number++);
}

// Turns the shorthand into JSON: `{"player_id":@a1}` gets the first player's id, and `@awp`
// becomes 77003. Text that is not valid JSON after that makes parse throw.
Json ViewerTest::WithIds(std::string text) {
  for (int id = kFirstWeaponId; const char* type : kWeapons)
    text = ReplaceAll(text, Format("@{0}", type), std::to_string(id++));
  for (const char* team : {"team1", "team2"})
    for (const Json& player : Match()[team]["players"])
      text = ReplaceAll(text, "@" + player["nickname"].get<std::string>(), player["id"].dump());
  return Json::parse(text);
}

// Both scores are written before they are counted up: a round holds the rounds won before it, a
// map the maps won before it. Winners 1, 2, 1 give the round scores 0:0, 1:0 and 1:1, and team 1
// takes the map by 2:1.
void ViewerTest::Give(const std::vector<std::vector<GivenRound>>& maps) {
  Json& given = Match()["maps"] = Json::array();
  std::array<int, 2> standing = {};
  for (const std::vector<GivenRound>& rounds : maps) {
    Json map = {
        {"score", standing}, {"name", given.empty() ? "inferno" : "nuke"}, {"t_first", 1}, {"rounds", Json::array()}};
    std::array<int, 2> score = {};
    for (const GivenRound& round : rounds) {
      Json info = WithIds("{" + round.info + "}");
      // Applied after the given info, so these three members win over the same names in it.
      info.update({{"winner", round.winner}, {"win_type", round.winType}, {"t", round.terrorist}});
      map["rounds"].push_back(
          {{"score", score}, {"round_info", info}, {"actions", WithIds("[" + round.actions + "]")}});
      ++score[round.winner - 1];
    }
    map["winner"] = score[0] > score[1] ? 1 : 2;
    // The comparison yields index 1 for team 2, also on a draw, in step with the winner above. A
    // map without rounds leaves the standing alone.
    if (!rounds.empty()) ++standing[score[0] <= score[1]];
    given.push_back(std::move(map));
  }
  Match()["bo"] = maps.size() > 1 ? 3 : 1;
}

void ViewerTest::OpenGiven() {
  // The reply becomes text here, so later changes to Match() do not reach this answer.
  server.Answer("match/get-info", server::Fault::Reply(200, reply.dump()), 1);
  Open(PageState::MATCHVIEWER, PageOptions().Add("match_id", Match()["id"].get<std::string>()));
}

void ViewerTest::Begin() {
  driver.Tap("beginMatchBtn");
  driver.WaitFor("FeedEntry");
}

void ViewerTest::Watch(std::vector<GivenRound> rounds) {
  Give({std::move(rounds)});
  OpenGiven();
  Begin();
}

// Three rounds with `switchAt` 2 are won by 1, 2, 1 and have 1, 1, 2 as terrorists.
std::vector<ViewerTest::GivenRound> ViewerTest::QuietRounds(int count, int switchAt) {
  std::vector<GivenRound> rounds;
  for (int index = 0; index < count; ++index)
    rounds.push_back({.winner = 1 + index % 2, .terrorist = index < switchAt ? 1 : 2});
  return rounds;
}

Ref<PlayerStatusEntryHandler> ViewerTest::Row(std::string_view nickname) const {
  for (const auto& row : Scene::FindAll<PlayerStatusEntryHandler>())
    if (row->GetObject().FindBelow("Name")->Get<Label>()->Text() == nickname) return row;
  throw std::runtime_error(Format("No row shows {0}", nickname));
}

std::vector<FeedEntryData> ViewerTest::Entries() const {
  std::vector<FeedEntryData> entries;
  for (const Ref<Object>& row : driver.Get("feed/container")->Children())
    if (const auto handler = row->Get<FeedEntryHandlerV2>()) entries.push_back(handler->feedEntry);
  return entries;
}

bool ViewerTest::RoundIsOver() const {
  return std::ranges::count(Entries(), MatchTypes::Type::ROUND_WIN, &FeedEntryData::msgTypeID) > 0;
}

void ViewerTest::WaitForRoundEnd() {
  driver.WaitUntil([this] { return RoundIsOver(); });
}

std::string ViewerTest::Score() const {
  return driver.Text("ScoreLeftTeamTxt") + ":" + driver.Text("ScoreRightTeamTxt");
}

std::string ViewerTest::IconOf(const Object& holder, std::string_view name) {
  const Ref<Image> image = holder.FindBelow(name)->Get<Image>();
  return image->IsEnabled() && image->GetSprite() ? image->GetSprite()->Name() : "";
}

double ViewerTest::SecondsUntil(const std::function<bool()>& condition) {
  const double start = Clock::GameTime();
  driver.WaitUntil(condition);
  return Clock::GameTime() - start;
}

void ViewerTest::Picture(std::string_view name) const {
  if (const char* folder = std::getenv("PICTURES")) driver.SavePicture(Format("{0}/{1}.png", folder, name));
}

}  // namespace vexa

#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <regex>
#include <thread>

#include "server/SampleServer.h"
#include "server/match/Simulation.h"
#include "server/save/SaveReader.h"
#include "server/save/SaveWriter.h"
#include "server/save/WorldSave.h"

namespace server {
namespace {

namespace fs = std::filesystem;
using Json = nlohmann::json;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr Time kStart = 1'780'000'000;

std::string Content(const fs::path& file) {
  std::ifstream stream(file);
  return {std::istreambuf_iterator(stream), {}};
}

/// All that a world holds, with its line-ups in place.
std::string Digest(const World& world) {
  return Checksum(
      SaveWriter::TextOf(world, [](const std::array<Team, 2>& teams) { return SaveWriter::TextOf(teams); }));
}

class Saving : public testing::Test {
 protected:
  Saving() { mkdtemp(root.data()); }
  ~Saving() override { fs::remove_all(root); }

  fs::path Folder() const { return fs::path(root) / "save"; }

  void Open(Options options = {.adoptUnknownTokens = true}) {
    server.reset();
    options.clock = [this] { return static_cast<double>(time); };
    options.saveFolder = Folder();
    options.log = [this](const std::string& line) { log.push_back(line); };
    server.emplace(options);
  }

  Json Reply(const std::string& path, Fields fields = {}) {
    fields.emplace_back("token", "home");
    return Json::parse(server->Ask(path, std::move(fields)));
  }
  Json Data(const std::string& path, Fields fields = {}) { return Reply(path, std::move(fields)).at("data"); }
  std::string State() const { return Digest(server->Snapshot()); }
  Team Home() const { return server->Snapshot().teams.front(); }

  /// `body` is what follows a save's first line.
  void ReplaceWorld(const std::string& body) const {
    std::ofstream(Folder() / "world.json")
        << Json{{"version", WorldSave::kVersion}, {"checksum", Checksum(body)}} << '\n'
        << body;
  }

  std::string CreateMatch() { return Data("ladder/create-match").at("match_id"); }

  /// Each is one request that changes the world.
  std::vector<std::function<void()>> Deeds() {
    const auto match = [this] { return server->Snapshot().ladderRecords.begin()->second.matches.back(); };
    const auto upgradeCard = [this] {
      for (const Card& card : Home().cards)
        if (card.amount >= card.NextLevelCopies())
          return void(Data("tactics/upgrade-card", {{"card_id", std::to_string(card.TypeId())}}));
    };
    const auto claim = [=, this] {
      const Match played = server->Snapshot().matches.at(match());
      Data("team/claim-reward", {{"reward_id", std::to_string(played.RewardId(played.teams[1] == Home().id))}});
    };
    return {[this] { Data("public/connect"); },
            upgradeCard,
            [this] { Data("youth/accept-spin"); },
            [this] { Data("youth/spin", {{"buy_reset", "1"}}); },
            [this] { CreateMatch(); },
            [=, this] { Data("match/play", {{"match_id", std::to_string(match())}}); },
            claim,
            [this] { Data("training/run-team-training"); }};
  }

  /// Does the deeds in a process of its own, which is killed this long after it has been told of so many of them.
  /// Answers how many it was told of in the end.
  std::size_t DoDeedsUntilKilled(int deeds, std::chrono::microseconds later) {
    int told[2];
    pipe(told);
    const pid_t child = fork();
    if (child == 0) {
      Open();
      write(told[1], "!", 1);
      for (const auto& deed : Deeds()) deed(), write(told[1], "!", 1);
      pause();
    }
    close(told[1]);
    std::size_t marks = 0;
    for (char mark; read(told[0], &mark, 1) == 1;) {
      if (marks++ != static_cast<std::size_t>(deeds)) continue;
      std::this_thread::sleep_for(later);
      kill(child, SIGKILL);
    }
    waitpid(child, nullptr, 0);
    close(told[0]);
    return marks - 1;
  }

  std::string root = fs::temp_directory_path() / "saving-XXXXXX";
  Time time = kStart;
  std::vector<std::string> log;
  std::optional<SampleServer> server;
};

TEST_F(Saving, ARestartBringsBackTheWholeWorldWhateverTheSettingsSayThen) {
  Open();
  for (const auto& deed : Deeds()) deed();
  for (const char* path : {"team/get-home", "transfer/get-daily-free-agents", "skin/get-store"}) Data(path);
  server->Change([](World& world) { world.teams.front().name = "\"Ночь\" \\ \n"; });
  const std::string before = State();
  const Json home = Reply("team/get-home");

  Open({.seed = 2, .adoptUnknownTokens = false});
  EXPECT_EQ(State(), before);
  EXPECT_EQ(Reply("team/get-home"), home);
  EXPECT_THAT(log, IsEmpty());
}

TEST_F(Saving, AKillLosesNoDeedThatWasAnsweredAndLeavesNoHalfOne) {
  Open();
  std::vector<std::string> states = {State()};
  for (const auto& deed : Deeds()) {
    deed();
    ASSERT_NE(State(), states.back()) << "deed " << states.size() << " changed nothing";
    states.push_back(State());
  }

  const char* asked = std::getenv("KILLS");
  Dice dice(1);
  for (int kills = asked ? std::atoi(asked) : 8; kills > 0; --kills) {
    server.reset();
    fs::remove_all(Folder());
    const int deeds = dice.Between(0, std::ssize(states) - 2);
    const std::size_t told = DoDeedsUntilKilled(deeds, std::chrono::microseconds(dice.Between(0, 20'000)));
    Open();
    EXPECT_THAT(State(), testing::AnyOf(states.at(told), states[std::min(told + 1, states.size() - 1)])) << told;
    EXPECT_THAT(log, IsEmpty());
  }
}

TEST_F(Saving, ABadSaveIsSetAsideAndTheLastGoodOneServes) {
  const auto version = [](int number) { return "\"version\":" + std::to_string(number); };
  const std::pair<const char*, std::function<void(std::string&)>> damages[] = {
      {"cut off", [](std::string& file) { file.resize(file.size() / 2); }},
      {"emptied", [](std::string& file) { file.clear(); }},
      {"one digit", [](std::string& file) { file[file.find("\"cash\":") + 8] ^= 1; }},
      {"another version", [&](std::string& file) {
         const std::string ours = version(WorldSave::kVersion);
         file.replace(file.find(ours), ours.size(), version(WorldSave::kVersion + 1));
       }}};
  for (const auto& [name, damage] : damages) {
    for (const bool both : {false, true}) {
      SCOPED_TRACE(std::string(name) + (both ? ", both saves" : ""));
      fs::remove_all(Folder());
      log.clear();
      Open();
      const std::string fresh = State(), match = CreateMatch(), lastGood = State();
      Data("match/play", {{"match_id", match}});
      const auto lineUps = std::distance(fs::directory_iterator(Folder() / "line-ups"), {});

      const auto spoil = [&](const char* file) {
        std::string content = Content(Folder() / file);
        damage(content);
        std::ofstream(Folder() / file) << content;
        return content;
      };
      const std::string bad = spoil("world.json");
      if (both) spoil("world-before.json");
      Open();
      EXPECT_EQ(State(), both ? fresh : lastGood);
      EXPECT_THAT(log, ElementsAre(HasSubstr("set aside")));

      for (int deed = 0; deed < 2; ++deed) Data("test/give-chest");
      EXPECT_TRUE(Content(Folder() / "set-aside-1/world.json") == bad);
      if (both) EXPECT_EQ(std::distance(fs::directory_iterator(Folder() / "set-aside-1/line-ups"), {}), lineUps);
    }
  }
}

/// By them the device remembers who has an entrance tournament, and which matches were watched.
TEST_F(Saving, AWorldThatTakesALostOnesPlaceGivesOtherIds) {
  const auto idsOfAFirstMinute = [this] {
    Open({});
    const std::string logo = Home().logo;
    Data("public/create-user", {{"team_name", "Night Owls"}, {"language", "en-GB"}, {"logo", logo}});
    const Id team = server->Snapshot().teams.back().id;
    Data("aux/create-entrance");
    Data("team/get-home");
    return std::pair(team, server->Snapshot().lastId);
  };
  const auto lost = idsOfAFirstMinute();
  server.reset();
  fs::remove_all(Folder());
  time += kMinute;
  EXPECT_GT(idsOfAFirstMinute().first, lost.second);
}

TEST_F(Saving, ARivalsLineUpIsStoredOnceWhileOnlyItsPointsChange) {
  Open();
  for (int day = 0; day < 8; ++day, time += kDay) Data("team/get-home");
  std::map<Id, std::set<std::string>> files;
  std::map<Id, std::set<int>> points;
  for (const World world = server->Snapshot(); const auto& [id, match] : world.matches) {
    if (!match.result) continue;
    for (const int side : {0, 1}) {
      const Id team = match.teams[side];
      if (world.IsPlayed(team)) continue;
      files[team].insert(match.result->teams.savedAs[side]);
      points[team].insert(match.result->teams[side].ladder.points);
    }
  }
  for (const auto& [team, names] : files) EXPECT_EQ(names.size(), 1) << team;
  EXPECT_TRUE(std::ranges::any_of(points, [](const auto& each) { return each.second.size() > 2; }));
  const std::string before = State();
  Open();
  EXPECT_EQ(State(), before);
}

TEST_F(Saving, ADamagedLineUpCostsNoProgress) {
  Open();
  const std::string match = CreateMatch();
  Data("match/play", {{"match_id", match}});
  const Match played = server->Snapshot().matches.at(std::stoi(match));
  const int points = Home().ladder.points;
  std::ofstream(Folder() / played.result->teams.savedAs[0]) << "{}";

  Open();
  EXPECT_EQ(Home().ladder.points, points);
  EXPECT_EQ(server->Snapshot().matches.at(played.id).result->rounds, played.result->rounds);
  EXPECT_TRUE(Data("match/get-info", {{"match_id", match}}).contains("match"));
  Open();
  EXPECT_THAT(log, ElementsAre(HasSubstr("set aside")));
}

TEST_F(Saving, ADeedThatTheDiskRefusesFailsAndIsNotBooked) {
  Open();
  const std::string match = CreateMatch(), before = State();

  rlimit usual;
  getrlimit(RLIMIT_FSIZE, &usual);
  const rlimit nearlyFull = {100'000, usual.rlim_max};  // room for the line-ups, not for the world
  std::signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &nearlyFull);
  const Json refused = Reply("match/play", {{"match_id", match}}), asked = Reply("player/get-players");
  setrlimit(RLIMIT_FSIZE, &usual);

  EXPECT_EQ(refused.at("error"), "cannot_save");
  EXPECT_TRUE(asked.contains("data")) << "a question needs no disk";
  EXPECT_EQ(State(), before);
  Data("match/play", {{"match_id", match}});
  const std::string played = State();
  Open();
  EXPECT_EQ(State(), played);
  EXPECT_THAT(log, ElementsAre(HasSubstr("can't be saved")));
}

TEST_F(Saving, AClockThatWentBackRepeatsNoDayAndStopsNoTimer) {
  Open();
  ASSERT_FALSE(Data("training/claim-daily-chest").at("reward").is_null());
  const auto tokens = [&] { return Reply("public/connect").at("user").at("tokens").at("youth").get<int>(); };
  const int before = tokens();

  time -= 30 * kDay;
  Open();
  EXPECT_TRUE(Data("training/claim-daily-chest").at("reward").is_null());
  EXPECT_EQ(tokens(), before);
  time += kHour;
  Open();
  EXPECT_EQ(tokens(), before + 1);
}

TEST_F(Saving, ThePastIsDroppedFromWorldAndDiskButNotAPrizeThatWaits) {
  Open();
  const Json prize = Data("team/get-home").at("tournament_prizes").at(0);
  const Id majorMatch = server->Snapshot().tournaments.back().stages[0].rounds[0][0];
  std::string firstLadderMatch;
  for (std::size_t match = 0; match < LadderRecord::kMatchesKept + 3; ++match, time += kDay) {
    const std::string id = CreateMatch();
    Data("match/play", {{"match_id", id}});
    if (match > 0) continue;
    firstLadderMatch = id;
    for (const int side : {1, 2}) Data("team/claim-reward", {{"reward_id", std::to_string(std::stoi(id) + side)}});
  }
  EXPECT_EQ(Reply("match/get-info", {{"match_id", firstLadderMatch}}).value("error", ""), "match_not_found");

  const Json prizes = Data("team/get-home").at("tournament_prizes");
  EXPECT_EQ(prizes.at(0), prize);
  const auto cash = [&] { return Reply("public/connect").at("user").at("cash").get<std::int64_t>(); };
  std::int64_t expected = cash();
  for (const Json& waiting : prizes) {
    Data("team/claim-reward", {{"reward_id", waiting.at("reward_id").dump()}});
    expected += waiting.at("amount").get<int>();
  }
  EXPECT_EQ(cash(), expected) << "a prize brings only itself";
  for (int deed = 0; deed < 2; ++deed) Data("test/give-chest");

  const World world = server->Snapshot();
  EXPECT_FALSE(world.matches.contains(majorMatch));
  EXPECT_THAT(Data("team/get-home").at("tournament_prizes"), IsEmpty());
  std::set<std::string> listed;
  for (const auto& [id, match] : world.matches)
    if (match.result) listed.insert(match.result->teams.savedAs.begin(), match.result->teams.savedAs.end());
  EXPECT_EQ(std::distance(fs::directory_iterator(Folder() / "line-ups"), {}), std::ssize(listed));
}

/// Else an update takes a champion back to the first match that he has skipped.
TEST_F(Saving, AResultFromBeforeResultsWereSecretsStaysKnown) {
  Open();
  const auto known = [this] {
    const Json status = Data("major/get-status");
    return std::ranges::count_if(status["team"]["matches"], [](const Json& match) { return match.contains("score"); });
  };
  const auto openAsOlderSave = [this] {
    const std::string file = Content(Folder() / "world.json");
    ReplaceWorld(std::regex_replace(file.substr(file.find('\n') + 1), std::regex(R"(,"isSeen":\[[^\]]*\])"), ""));
    Open();
  };
  const auto before = known();
  openAsOlderSave();
  time += 3 * kHour;
  EXPECT_EQ(known(), before) << "the next match was played since";
  openAsOlderSave();
  EXPECT_EQ(known(), before + 1);
}

TEST_F(Saving, AMatchFromBeforeTheRoleWeightsChangedReplaysByThoseOfItsTime) {
  Open();
  // Players who aim well and can do nothing else: that counts for less than it did.
  server->Change([](World& world) {
    for (Player& player : world.teams.front().players) player.skills = {20, 20, 99, 20, 20, 20, 20, 20, 20};
  });
  Data("ladder/get-ladder");  // makes a few past matches
  const auto scores = [&](const auto& replay) {
    std::vector<std::array<int, 2>> all;
    for (const auto& [id, match] : server->Snapshot().matches)
      if (match.result && match.type == "ladder") all.push_back(replay(match).maps.front().score);
    return all;
  };
  const auto today = scores([](const Match& match) { return match.Replay(); });

  std::string file = Content(Folder() / "world.json"), body = file.substr(file.find('\n') + 1);
  const std::string field = ",\"weights\":2";
  for (std::size_t at; (at = body.find(field)) != body.npos;) body.erase(at, field.size());
  // The line-ups' points on the ladder stood in their files.
  body = std::regex_replace(body, std::regex(R"(\{"files":(\[[^\]]*\]),"ladders":\[[^\]]*\]\})"), "$1");
  ReplaceWorld(body);
  Open();
  EXPECT_THAT(log, IsEmpty());
  const auto then = scores([](const Match& match) { return match.Replay(); });
  EXPECT_NE(then, today);
  EXPECT_EQ(then, scores([](const Match& match) {
              const std::vector maps = {match.result->vetoes.back().map};
              return Simulate(match.result->teams[0], match.result->teams[1], maps, match.dice.For("play", match.take),
                              MatchRules::First);
            }));
}

/// One with all that a match reads.
Team TravellingTeam(int number, int mapControl) {
  Team team;
  for (int place = 0; place < 5; ++place) {
    Player& player = team.players.emplace_back(Player{.id = 10 * number + place, .role = Role(place), .onTeam = true});
    for (int skill = 0; skill < std::ssize(player.skills); ++skill)
      player.skills[skill] = 10 + (17 * number + 11 * place + 7 * skill) % 80;
  }
  for (const CardType& type : CardTypes())
    if (type.id % 2 == number % 2) team.cards.push_back({.type = &type, .level = 1 + type.id % 4, .active = true});
  for (MapTactics& tactics : team.tactics) {
    tactics.mapControl = mapControl;
    for (int place = 0; place < 5; ++place)
      tactics.attackers[place] = tactics.defenders[4 - place] = team.players[place].id;
  }
  return team;
}

TEST(SavedMatches, ReplayToTheScoresThatTheyHad) {
  using Scores = std::vector<std::array<int, 2>>;
  const Scores withEarlyFights = {{16, 19}, {16, 4}, {16, 3}};
  const std::pair<MatchRules, Scores> kSaved[] = {
      {MatchRules::First, {{12, 16}, {16, 10}, {16, 6}}},
      {MatchRules::RoleWeights, {{12, 16}, {11, 16}}},
      {MatchRules::RoleWeights, withEarlyFights},  // in the first saves with them
      {MatchRules::EarlyFights, withEarlyFights}};
  for (const auto& [rules, scores] : kSaved) {
    Match::Result result{.teams = {{TravellingTeam(1, 1), TravellingTeam(2, 3)}}, .weights = rules};
    for (const std::string_view map : std::span(kMaps).first(3)) result.vetoes.push_back({map, true, 0});
    for (const auto& score : scores)
      for (const int side : {0, 1}) result.rounds[side] += score[side];
    const Match match{.dice = Dice(2), .result = std::make_shared<const Match::Result>(result)};
    Scores replayed;
    for (const MapLog& map : match.Replay().maps) replayed.push_back(map.score);
    EXPECT_EQ(replayed, scores) << "Add a member to MatchRules, and let it alone play by the new rules";
  }
}

TEST(SavedFields, MayComeAndGo) {
  const auto tokens = SaveReader::ValueOf<Tokens>(R"({"counted": 3, "dropped": [1]})");
  EXPECT_EQ(tokens.counted, 3);
  EXPECT_EQ(tokens.period, kHour);
  EXPECT_ANY_THROW(SaveReader::ValueOf<Card>(R"({"type": 9999})"));
}

}  // namespace
}  // namespace server

// Every reply behind the records of matches, the ladder and tournaments: none of its keys is left unread by mistake,
// and no damage to it gets past its reader unnamed.

#include "engine/core/Log.h"
#include "game/app/DataManager.h"
#include "game/economy/TokenStatsDAO.h"
#include "game/home/HomeDAO.h"
#include "game/ladder/LadderDAO.h"
#include "game/matchday/MatchDAO.h"
#include "game/matchday/PostMatchDAO.h"
#include "game/matchday/PrematchData.h"
#include "game/tournaments/AuxStatusDAO.h"
#include "game/tournaments/MajorStatusDAO.h"
#include "game/tournaments/TournamentPrizeDAO.h"
#include "game/tournaments/TournamentPrizePoolData.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"
#include "game/viewer/MatchViewerDataEntity.h"
#include "game/viewer/clips/MatchClip.h"
#include "game/viewer/clips/MatchClipInfo.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {
namespace {

// Builds the match viewer's records and calls their getters with the results thrown away: the
// calls matter only because the test below watches which keys this reader touches and what it
// refuses. The summary isn't const, since its setter is tried as well.
void ReadMatch(const Json& data) {
  const auto reply = Read<MatchViewerDataEntity>(data);
  const MatchDAO match(reply.match);
  match.winChancesTeam2();
  match.team2PlayerStats();
  for (const MatchMapDAO& map : match.maps) {
    map.team2Score();
    for (const RoundActions& action : map.lastRound().roundActions)
      if (action.matchClip) MatchClipInfo::GetRequirementFromMatchClip(*action.matchClip);
  }
  PostMatchDAO summary(reply.postmatch);
  summary.Team1LadderRating();
  summary.Team2Reward();
  summary.SetTeam1Reward({});
}

// Asks the same path as ReadMatch but uses only the prematch part. That part is read through the
// records and again straight from the JSON, because PrematchData does its own parsing.
void ReadPreview(const Json& data) {
  const PreMatchDAO match(Read<MatchViewerDataEntity>(data).prematch);
  match.maps();
  match.winChancesTeam2();
  PrematchData::PrematchDataFromToken(Member(data, "prematch"));
}

// Takes any object that holds a list of matches, so ReadMajorStatus can use it for the team's part
// and the aux part alike.
void ReadFixtures(const Json& holder) {
  WithElements(holder, "matches", [](const Json& match) { Fixture::FixtureFromToken(match); });
}

void ReadHome(const Json& data) {
  const HomeDAO home(Read<HomeDTO>(data));
  for (const FixtureDAO& match : home.matches) {
    match.name();
    match.IsThisOrNewerMatchWatch();
    match.IsMatchOlderThan48Hours();
  }
  home.majorStatus.IsInMajor();
  home.auxStatus.round();
  home.ArrangedMissions();
  home.ArrangedPrizes();
}

// The ladder isn't const because ChangeTier is called on its rating. LadderReward does its own
// parsing, so the rewards also go to it straight from the JSON.
void ReadLadder(const Json& data) {
  LadderDAO ladder(Read<LadderDTO>(data));
  ladder.rating.ChangeTier(ladder.AnyUnclaimedRewards());
  LadderRating::GetTierName(ladder.rating.previousTier());
  WithElements(data, "rewards", [](const Json& reward) { LadderReward::LadderRewardFromToken(reward); });
}

void ReadMajorStatus(const Json& data) {
  Read<MajorStatusData>(data, "team");
  Read<AuxStatusData>(data, "aux");
  for (const char* key : {"team", "aux"}) WithMember(data, key, &ReadFixtures);
}

// Three parsers share this one reply, so each is given the whole of it.
void ReadSecondary(const Json& data) {
  Read<AUXStatusDTO>(data);
  ZAVEZTournamentData::ZAVEZTournamentDataFromToken(data);
  VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(data);
}

void ReadPrizePools(const Json& data) { TournamentPrizePoolData::TournamentPrizePoolDataFromToken(data); }

/// Leaves one map with one round, and of that one action of each kind; and one player a side.
void ShortenMatch(Json& data) {
  Json& match = data["match"];
  std::map<std::string, Json> kinds;
  // Keeps the first action of each kind, as try_emplace ignores later ones. An action without a
  // type is filed under "highlight".
  for (const Json& map : match["maps"])
    for (const Json& round : map["rounds"])
      for (const Json& action : round["actions"]) kinds.try_emplace(action.value("type", "highlight"), action);
  // Both sides become the same shortened copy of team1, and what team2 held is dropped.
  match["team1"] = match["team2"] = Shortened(match["team1"], 1);
  match["maps"] = Json::array({match["maps"][0]});
  // The round is copied out here and put back last. If it stayed in the reply, the shortening to 2
  // below would cut its nine kinds of action as well.
  Json round = match["maps"][0]["rounds"][0];
  round["actions"].clear();
  // A kind that the match never produced makes at() throw, so the test fails instead of quietly
  // covering less.
  for (const char* kind :
       {"TEAMBUY", "CARD_PICK", "highlight", "REFLEX", "GRENADE", "BOMB_PLANT", "PLAYER_DAMAGE", "PICKUP", "CASH"})
    round["actions"].push_back(Shortened(kinds.at(kind), 2));
  match["maps"][0]["rounds"].clear();
  data = Shortened(std::move(data), 2);
  data["match"]["maps"][0]["rounds"].push_back(std::move(round));
}

struct Endpoint {
  std::string name, path;
  ReplyReader read;
  // Also sets the floors in the test: 4000 damaged replies must give more than 400 that are read
  // and more than 1000 that are refused.
  int damagedReplies;
  /// What its page reads by itself, what only the other form of a fixture has, and what takes any JSON.
  std::set<std::string> otherKeys = {};
};

void PrintTo(const Endpoint& endpoint, std::ostream* out) { *out << endpoint.name; }

const Endpoint kEndpoints[] = {
    {"Match",
     "match/get-info",
     ReadMatch,
     4000,
     {"postmatch.reward.team1", "postmatch.reward.team2", ".textures", ".skills", ".skill_up"}},
    {"Preview", "match/get-info", ReadPreview, 1000, {".textures", ".skills", ".skill_up"}},
    {"Home", "team/get-home", ReadHome, 1000, {".team1_id", ".team2_id"}},
    {"Ladder", "ladder/get-ladder", ReadLadder, 1000, {".team1_id", ".team2_id", "ladder_crate"}},
    {"MajorStatus",
     "major/get-status",
     ReadMajorStatus,
     1000,
     {"major_id", "round", "next_major_start_in", "stage", "stages", "].stage"}},
    {"Secondary", "aux/get-status", ReadSecondary, 1500, {"].stage"}},
    {"PrizePools", "tournament/get-prize-pools", ReadPrizePools, 500, {".rarity"}}};

class CompetitionEndpoints : public ReplyTest, public testing::WithParamInterface<Endpoint> {
 protected:
  // The print setting outlives the fixture, so the destructor turns it on again for the tests that
  // follow.
  CompetitionEndpoints() {
    Log::SetPrinted(false);
    DataManager::Instance().GetUser().id = homeTeamID;
  }
  ~CompetitionEndpoints() override { Log::SetPrinted(true); }

  Json ShortReply() {
    const Endpoint& endpoint = GetParam();
    // The clock has to move before the fetch, so that the reply is made at the later time.
    if (endpoint.name == "Secondary") server.Wind(4 * server::kDay);
    if (endpoint.path != "match/get-info") return Shortened(Fetch(endpoint.path), 2);
    // Match and Preview share a path and differ in the match they ask for: the first of the listed
    // ids or the last.
    const Json ids = Fetch("aux/get-status")["match_ids"];
    Json data = Fetch(endpoint.path, {{"match_id", endpoint.name == "Match" ? ids.front() : ids.back()}});
    if (endpoint.name == "Match") {
      ShortenMatch(data);
      return data;
    }
    for (const char* side : {"team1", "team2"}) data["prematch"][side] = Shortened(data["prematch"][side], 1);
    return data;
  }
};

TEST_P(CompetitionEndpoints, LeaveNoKeyUnreadAndRefuseDamageByName) {
  const Json reply = ShortReply();
  std::set<std::string> unread = UnreadKeys(reply, GetParam().read);
  for (const std::string& other : GetParam().otherKeys) {
    // An entry that starts with a letter is a whole key and covers what lies below it: "stage"
    // excuses "stage" and "stage.x" but not "stages", which is why both are listed. Any other
    // first character makes it an ending, so "].stage" fits that key inside a list's elements. An
    // empty entry would be an ending of every key and excuse them all.
    const bool isEnding = !std::isalpha(other[0]);
    std::erase_if(unread, [&](const std::string& key) {
      return isEnding ? key.ends_with(other) || Contains(key, other + ".")
                      : key == other || key.starts_with(other + ".") || key.starts_with(other + "[");
    });
  }
  EXPECT_THAT(unread, testing::IsEmpty());

  const int replies = GetParam().damagedReplies;
  const DamageCount count = ExpectDamageSurvived(reply, GetParam().read, replies);
  // The two floors keep the damage check from passing idly, with a reader that refuses nearly
  // everything or one that accepts nearly everything.
  EXPECT_GT(count.read, replies / 10);
  EXPECT_GT(count.refused, replies / 4);
  // A damaged clip may name players who aren't in it.
  EXPECT_THAT(TakeErrors(), testing::Each(testing::ContainsRegex("No team with player id|Could not find pov")));
}

// Named by name and not by path, since test names must be unique and two endpoints share a path.
INSTANTIATE_TEST_SUITE_P(Records, CompetitionEndpoints, testing::ValuesIn(kEndpoints),
                         [](const auto& test) { return test.param.name; });

}  // namespace
}  // namespace vexa

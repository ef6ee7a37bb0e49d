// What outlasts the app: the device's token, and the sample server's world.

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/app/login/TokenStores.h"
#include "game/net/APICallManager.h"
#include "server/world/World.h"
#include "server/world/competitions/Ladder.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

namespace fs = std::filesystem;

constexpr const char* kPreferences = "preferences.txt";
constexpr const char* kStore = "token-store.txt";

class KeptTokenTest : public GameTest {
 protected:
  /// The token of the next run; empty when it finds none to use.
  std::string NextToken() {
    Reopen();
    const bool found = TokenStores::Instance().ResolveLoginToken();
    Preferences::Sync();
    return found ? DataManager::Instance().ApiToken() : "";
  }
  std::string PathOf(const char* file) const { return data.Path() + "/" + file; }
};

TEST_F(KeptTokenTest, NoDamagedByteOfEitherFileCostsTheTeam) {
  const std::string token = NextToken();
  Preferences::SetInt("introShown", 1);
  Preferences::Sync();
  for (const char* file : {kPreferences, kStore}) {
    const std::string sound = *Files::Read(file);
    for (size_t place = 0; place < sound.size(); ++place) {
      std::string damaged = sound;
      damaged[place] ^= 1;
      std::ofstream(PathOf(file)) << damaged;
      ASSERT_EQ(NextToken(), token) << file << ", byte " << place;
    }
    EXPECT_EQ(Files::Read(Format("{0}.damaged-1", file)).value_or("").size(), sound.size());
  }
}

TEST_F(KeptTokenTest, EitherFileRestoresTheOtherAndASoundOneIsLeftAlone) {
  const std::string token = NextToken();
  for (const char* lost : {kStore, kPreferences, kStore}) {
    fs::remove(PathOf(lost));
    EXPECT_EQ(NextToken(), token) << lost;
  }
  EXPECT_EQ(fs::status(PathOf(kStore)).permissions(), fs::perms::owner_read | fs::perms::owner_write);

  Reopen(100);
  NextToken();
  for (const char* file : {kPreferences, kStore}) EXPECT_GE(Files::Age(file), 99) << file;
}

TEST_F(KeptTokenTest, TakesOverWhatEarlierVersionsKeptInThePreferences) {
  const struct {
    const char *login, *store, *expected;
  } cases[] = {{"first", "second", "first"}, {"first", "", "first"}, {"", "second", "second"}};
  for (const auto& [login, store, expected] : cases) {
    fs::remove(PathOf(kStore));
    Preferences::SetText("user_login_token", login);
    Preferences::SetText("token_store_uuid", store);
    EXPECT_EQ(NextToken(), expected);
    fs::remove(PathOf(kPreferences));
    EXPECT_EQ(NextToken(), expected);
  }
}

TEST_F(KeptTokenTest, AStoreThatCannotBeReadIsNeverReplaced) {
  const std::string token = NextToken();
  fs::remove(PathOf(kStore));
  fs::create_symlink(PathOf(kStore), PathOf(kStore));
  EXPECT_EQ(NextToken(), token);
  fs::remove(PathOf(kPreferences));
  EXPECT_EQ(NextToken(), "");
  EXPECT_TRUE(fs::is_symlink(PathOf(kStore)));
  EXPECT_THAT(TakeErrors(), testing::Each(testing::HasSubstr("can't read")));
}

/// The game with a sample server that ends and begins with it, as `main` has them.
class KeptWorldTest : public GameTest {
 protected:
  ~KeptWorldTest() override { Reopen(); }

  void StartBoth(double secondsLater) {
    Reopen(secondsLater);
    kept.emplace(
        server::Options{.clock = Clock::Utc, .adoptUnknownTokens = true, .saveFolder = data.Path() + "/server"});
    Settings::Set("api-url", kept->ApiUrl());
    LogIn();
  }

  Json Data(const std::string& path, WebFields fields = {}) {
    std::optional<Json> answer;
    APICallManager::Instance()->Post(std::move(fields), path, [&](const Json& reply) { answer = reply; });
    driver.WaitUntil([&] { return answer.has_value(); });
    EXPECT_FALSE(answer->contains("error")) << path;
    return answer->at("data");
  }

  /// Since `kStartUtc`, as the ladder tells it.
  double HoursPassed() {
    const Json season = Data("ladder/get-ladder").at("season");
    const server::Time length = server::LadderSeason(kept->Snapshot(), 0).length;
    return (season.at("start").get<double>() + length - season.at("end_in").get<double>() - kStartUtc) / server::kHour;
  }

  std::optional<server::SampleServer> kept;
};

TEST_F(KeptWorldTest, ADeedThatTheDiskRefusedIsDoneOnceWhenItIsReloadedLater) {
  StartBoth(0);
  const auto tokens = [&] { return kept->Snapshot().teams.front().trainingTokens.Count(kStartUtc); };
  const int before = tokens();
  Open(PageState::GAMEROOM);
  const fs::path inTheWay = data.Path() + "/server/unfinished~";
  fs::create_directory(inTheWay);
  driver.Tap("runTeamTrainingBtn");
  driver.WaitFor("text:Reload");
  EXPECT_EQ(TakeErrors().size(), 1);
  EXPECT_EQ(tokens(), before);

  fs::remove(inTheWay);
  driver.Wait(0.6);
  driver.Tap("text:Reload");
  driver.WaitFor("closeButton");
  EXPECT_EQ(tokens(), before - 1);
}

TEST_F(KeptWorldTest, DeedsOutlastARestartAndTimePassesMeanwhile) {
  StartBoth(0);
  const server::Team team = kept->Snapshot().teams.front();
  const auto ready = std::ranges::find_if(team.cards, [](auto& card) { return card.amount >= card.NextLevelCopies(); });
  Data("tactics/upgrade-card", {{"card_id", std::to_string(ready->TypeId())}});
  Data("youth/accept-spin");
  const Json spin = Data("youth/spin", {{"buy_reset", "1"}}).at("spin");
  const WebFields match = {{"match_id", Data("ladder/create-match").at("match_id")}};
  const Json played = Data("match/play", match).at("match");
  const server::Match record = kept->Snapshot().matches.at(std::stoi(match[0].second));
  const WebFields reward = {{"reward_id", std::to_string(record.RewardId(record.teams[1] == team.id))}};
  const Json paid = Data("team/claim-reward", reward).at("reward");
  EXPECT_FALSE(paid.is_null());
  const Json cards = Data("tactics/get-cards");
  const std::int64_t cash = DataManager::Instance().CASH();
  const auto majorStages = [&] {
    Data("major/get-status");
    return kept->Snapshot().tournaments.back().stages.size();
  };
  ASSERT_EQ(majorStages(), 1);

  StartBoth(5);
  EXPECT_EQ(DataManager::Instance().CASH(), cash);
  EXPECT_EQ(Data("tactics/get-cards"), cards);
  EXPECT_EQ(Data("youth/get").at("current_spin"), spin);
  EXPECT_TRUE(Data("match/get-info", match).at("match") == played);
  EXPECT_EQ(Data("team/claim-reward", reward).at("reward"), paid);
  EXPECT_EQ(DataManager::Instance().CASH(), cash);
  EXPECT_LT(DataManager::Instance().LADDERTOKENS(), team.ladderTokens.max);

  StartBoth(server::kDay);
  EXPECT_EQ(DataManager::Instance().LADDERTOKENS(), team.ladderTokens.max);
  EXPECT_EQ(majorStages(), 2);
}

/// The player spends all his training tokens at each start. They come back when time has passed.
TEST_F(KeptWorldTest, AWrongClockTakesTheWorldAheadButNeverBackAndStopsNoTimer) {
  constexpr double kIn1970 = -kStartUtc / server::kHour + 1, kIn2039 = 120'000;
  const struct {
    const char* clock;
    double hours, worldHours;
    bool hasTokens;
  } starts[] = {{"right", 0, 0, true},
                {"two hours fast", 2, 2, true},
                {"right", 0, 2, false},
                {"in 1970", kIn1970, 2, false},
                {"right an hour later", 1, 2, false},
                {"in 2039", kIn2039, kIn2039, true},
                {"right", 1, kIn2039, false},
                {"right eight hours later", 9, kIn2039 + 8, true},
                {"in 1970", kIn1970, kIn2039 + 8, false},
                {"right", 9, kIn2039 + 8, false}};
  double latest = 0;
  for (const auto& [clock, hours, worldHours, hasTokens] : starts) {
    SCOPED_TRACE(clock);
    StartBoth(kStartUtc + hours * server::kHour - Clock::Utc());
    EXPECT_NEAR(HoursPassed(), worldHours, 0.1);
    EXPECT_GE(HoursPassed(), latest);
    latest = HoursPassed();
    EXPECT_EQ(DataManager::Instance().TRAININGTOKENS() > 0, hasTokens);
    while (DataManager::Instance().TRAININGTOKENS() > 0) Data("training/run-team-training");
  }
}

/// Each page shows another record that holds a time.
TEST_F(KeptWorldTest, PagesOpenOnceTheSecondsSince1970HaveOutgrown32Bits) {
  using enum PageState;
  StartBoth(30 * 365 * server::kDay);
  for (const PageState page : {TOURNAMENTS_LADDER, TOURNAMENTS_OVERVIEW, SKINOFFERS, PLAYER_INVENTORY, PLAYERSOVERVIEW,
                               TACTICSCARDINVENTORY, YOUTH}) {
    SCOPED_TRACE(NameOf(page));
    Open(page);
  }
  const Json played = Data("match/play", {{"match_id", Data("ladder/create-match").at("match_id")}});
  Open(MATCHES_POSTMATCH, PageOptions().Add("data", ParseJson(played.dump())));
  EXPECT_EQ(driver.Text("dateTxt"), "8. jun 55");
}

}  // namespace
}  // namespace vexa

// What the session and the preferences keep, without a scene.

#include "engine/platform/Preferences.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefsBool.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/Fixture.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using Prefs = PlayerPrefsManager;
using enum Prefs::CheckType;

class SessionTest : public GameTest {
 protected:
  static void LogInAs(std::string_view user) { DataManager::Instance().SetUser(User::UserFromToken(*ParseJson(user))); }
};

TEST_F(SessionTest, ReadsTheUserBlock) {
  EXPECT_FALSE(Config::ADMIN());
  // An admin value of 0 makes an admin while null does not, so being there is what counts. The id
  // lies beyond 32 bits, and a null text reads as empty, which is why nothing follows the "g"
  // below.
  LogInAs(R"({"id":5000000000,"admin":0,"manager_name":"Ada","language_ostrel":"German","google_id":"g",
              "facebook_id":null,"created_date":"2021-06-08 01:00:05"})");
  User& user = DataManager::Instance().GetUser();
  EXPECT_TRUE(Config::ADMIN());
  EXPECT_EQ(user.id, 5'000'000'000);
  EXPECT_EQ(user.managerName + user.ostrelLanguage + user.googleID + user.facebookId, "AdaGermang");
  // The date is read as UTC: midnight of that day is 1,623,110,400, and 01:00:05 adds 3,605.
  EXPECT_EQ(DateTimeHelper::ConvertToTimestamp(user.GetCreationDate()), 1'623'114'005);

  LogInAs(R"({"admin":null,"created_date":"yesterday"})");
  EXPECT_FALSE(Config::ADMIN());
  // The reference taken before the second login is read here, so SetUser must put the new user
  // into the same object.
  EXPECT_ANY_THROW(user.GetCreationDate());
  EXPECT_THROW(LogInAs(R"({"id":"many"})"), JsonError);
}

TEST_F(SessionTest, EachTeamKeepsWhatItHasSeenUnderItsOwnKeys) {
  // 4294967289 is 2^32 - 7, and the keys carry it cut to a signed 32-bit number, -7. A change to
  // that would lose sight of what such teams have stored.
  LogInAs(R"({"id":4294967289})");
  Prefs::SetMatchIsWatched("9");
  Prefs::SetHasSeenHelp(PageState::HOME);
  Prefs::SetLastCheckedLevel(StaffLevel, 4);
  Prefs::SetLastCheckedLevel(GameroomLevel, 2);
  for (const int time : {100, 90})
    Prefs::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType::Major, 3, time);
  Prefs::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType::Cup, 3, 50);
  for (const auto& [key, value] : {std::pair{"-7:isWatched/9", 1},
                                   {"-7:HelpSeen_HOME", 1},
                                   {"-7:LastCheckedLevelInStaff", 4},
                                   {"-7:LastCheckedLevelInGameRoom", 2},
                                   {"-7:NewestMajorMatchTimeStartedInTournament_3", 100},
                                   {"-7:NewestAUXMatchTimeStartedInTournament_3", 50}})
    EXPECT_EQ(Preferences::Int(key), value) << key;
  EXPECT_TRUE(Prefs::MatchIsWatched("9") && Prefs::GetHasSeenHelp(PageState::HOME));
  EXPECT_TRUE(Prefs::HasNewLevel(StaffLevel, 5));
  EXPECT_FALSE(Prefs::HasNewLevel(StaffLevel, 4));

  LogInAs(R"({"id":2})");
  EXPECT_FALSE(Prefs::MatchIsWatched("9") || Prefs::GetHasSeenHelp(PageState::HOME));
  // Nothing is stored for this team, so no level counts as new, even though 5 is above the 1 that
  // is returned for a missing entry.
  EXPECT_FALSE(Prefs::HasNewLevel(StaffLevel, 5));
  EXPECT_EQ(Prefs::GetLastCheckedLevel(StaffLevel), 1);
}

TEST_F(SessionTest, AWatchedMatchsTimeIsKeptUntil2106) {
  constexpr std::int64_t kEnd = 0xFFFF'FFFF;
  // This time does not fit a signed 32-bit integer, yet must compare as a large one. A match that
  // began at the stored time counts as watched, one that began a second later does not.
  Prefs::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType::Major, 3, kEnd - 1);
  EXPECT_TRUE(Prefs::NewerMatchInTournamentIsWatched(Fixture::FixtureType::Major, 3, kEnd - 1));
  EXPECT_FALSE(Prefs::NewerMatchInTournamentIsWatched(Fixture::FixtureType::Major, 3, kEnd));
}

TEST_F(SessionTest, SomeThingsCountAsSeenWithoutAMark) {
  EXPECT_TRUE(Prefs::GetHasSeenHelp(PageState::CONNECTING));
  Prefs::SetHasSeenHelp(PageState::CONNECTING);
  EXPECT_FALSE(Prefs::HasKey(HelpSeen, PageState::CONNECTING));

  // 172,800 seconds are 48 hours. Exactly that age counts as old, and one second less does not.
  const int twoDaysAgo = static_cast<int>(kStartUtc) - 172'800;
  EXPECT_TRUE(Prefs::MatchIsWatchedOrOlderThan48Hours("1", twoDaysAgo));
  EXPECT_FALSE(Prefs::MatchIsWatchedOrOlderThan48Hours("1", twoDaysAgo + 1));
}

TEST_F(SessionTest, AFlagIsExactlyOne) {
  EXPECT_TRUE(PlayerPrefsBool::GetBool("flag", true));
  // The default is for a missing key only; a stored 2 is neither missing nor 1, so it reads as
  // false.
  Preferences::SetInt("flag", 2);
  EXPECT_FALSE(PlayerPrefsBool::GetBool("flag", true));
  PlayerPrefsBool::SetBool("flag", true);
  EXPECT_TRUE(PlayerPrefsBool::GetBool("flag"));
}

}  // namespace
}  // namespace vexa

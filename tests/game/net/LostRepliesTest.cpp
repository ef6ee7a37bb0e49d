// The server does what it is asked, but its reply is lost on the way.

#include "game/app/preferences/PlayerPrefHelper.h"
#include "tests/game/home/HomeTest.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/Taps.h"

namespace vexa {
namespace {

using enum PageState;

class LostRepliesTest : public HomeTest {
 protected:
  LostRepliesTest() {
    Stage("first-prize");
    Stage("missions");
    server.Change([](server::World& world) {
      server::Team& team = world.teams.front();
      team.cash = 100'000;
      team.keys = 2 * server::Team::kKeysPerCrate;
      team.cards = {{.type = team.cards.front().type, .amount = 100}};
      team.staff = {.xp = server::Staff::LevelXp(5)};
      team.ladder = {844, 844};
      LadderRecordOf(world, team).rewardsClaimed = 82;
    });
    LogIn();
    PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), "Ladder_Current_Tier", 8);
  }

  void Tap(const std::string& button) {
    driver.WaitUntil([&] { return TryToTap(driver, button); });
  }
  void TapOn(PageState page, const std::string& button) {
    Open(page);
    Tap(button);
  }
  void ClaimInNews() {
    Open(HOME);
    TapClaim();
  }

  int Tokens(server::Tokens server::Team::* kind) const { return (OwnTeam().*kind).Count(kStartUtc); }

  void SeeCrate() {
    OpenCrate(*this);
    driver.Key("escape");
    driver.WaitUntil([] { return !CrateDialog(); });
  }
  void SeeSpin() {
    const server::Academy academy = OwnTeam().academy;
    for (int reel = 0; reel < std::ssize(academy.spin); ++reel)
      driver.WaitFor(Format("slotSpinnerCollumns {0}/slotSpinnerRows 18/text:+{1}", reel,
                            academy.spin[reel][server::Academy::kMiddleRow].tenths / 10));
  }
};

TEST_F(LostRepliesTest, EachDeedIsDoneOnceAndItsResultShows) {
  const auto see = [this](const char* place) { return [=, this] { driver.WaitFor(place); }; };
  const auto agenda = [&] { return server.Snapshot().agendas.at(OwnTeam().id); };
  const struct {
    const char* path;
    std::function<void()> deed;
    std::function<std::int64_t()> count;
    std::int64_t change;
    std::function<void()> seeResult;
  } deeds[] = {
      {"tactics/upgrade-card", [&] { TapOn(TACTICSCARDINVENTORY, "collumnView0"), Tap("upgradeBtn"); },
       [&] { return OwnTeam().cards.front().level; }, 1, see("Card_Viewer/text:Level 2")},
      {"staff/add-talent",
       [&] {
         const char* button = "coachTalentCategoryHolders 0/levelUpBtn";
         TapOn(STAFFTALENTTREE, button), driver.Wait(0.5), Tap(button);
       },
       [&] { return OwnTeam().staff.UnspentPoints(0); }, -1, see("coachTalentCategoryHolders 0/checkmarkSet")},
      {"youth/respin", [&] { TapOn(YOUTH, "spinBtn"); }, [&] { return Tokens(&server::Team::youthTokens); }, -1,
       [&] { SeeSpin(); }},
      {"training/run-team-training", [&] { TapOn(GAMEROOM, "runTeamTrainingBtn"); },
       [&] { return Tokens(&server::Team::trainingTokens); }, -1, see("closeButton")},
      {"ladder/claim-reward", [&] { TapOn(TOURNAMENTS_LADDER, "claimRewardMatchBtn"); },
       [&] { return server.Snapshot().ladderRecords.at(OwnTeam().id).rewardsClaimed; }, 1,
       see("ladderRewardElements 2/checkmark")},
      {"team/claim-reward", [&] { ClaimInNews(); }, [&] { return server.Snapshot().claimedRewards.size(); }, 1,
       [&] { driver.WaitFor("tokenParent/RewardHolderElement"), WaitForPage(VORNIXSTAGE); }},
      {"mission/claim-mission", [&] { ClaimInNews(); },
       [&] { return std::ranges::count(agenda().missions, true, &server::Mission::claimed); }, 1,
       see("tokenParent/RewardHolderElement")},
      {"team/claim-key-crate", [&] { TapOn(HOME, "keyCrateArea"); }, [&] { return OwnTeam().keys; },
       -server::Team::kKeysPerCrate, [&] { SeeCrate(); }},
      {"training/claim-daily-chest", [&] { TapOn(HOME, "trainChestBtn"); },
       [&] { return agenda().trainingChestClaimed; }, 1, [&] { SeeCrate(); }},
  };
  for (const auto& [path, deed, count, change, seeResult] : deeds) {
    SCOPED_TRACE(path);
    const std::int64_t before = count();
    server.Answer(path, Fault::Cut(), 1);
    deed();
    seeResult();
    EXPECT_EQ(count() - before, change);
    EXPECT_EQ(server.Requests(path).size(), 2);
    ModalManager::Instance()->HideInstantly();
  }
}

TEST_F(LostRepliesTest, ReloadBringsTheResultWhenAllRepliesWereLost) {
  const int tokens = Tokens(&server::Team::trainingTokens);
  server.Answer("training/run-team-training", Fault::Cut(), 4);
  TapOn(GAMEROOM, "runTeamTrainingBtn");
  Tap("text:Reload");
  driver.WaitFor("closeButton");
  EXPECT_EQ(Tokens(&server::Team::trainingTokens), tokens - 1);
  EXPECT_EQ(server.Requests("training/run-team-training").size(), 5);
  EXPECT_EQ(TakeErrors().size(), 1);
}

}  // namespace
}  // namespace vexa

/*
 * Drives the dialog for recovering a team, the connect button and the page for choosing a team,
 * and checks what they show. The fixture logs in first; its helper opens the dialog and then
 * forgets the requests made so far, so that a test can claim that its taps sent none. Whether a
 * Facebook account counts as linked comes from the id in the session's DataManager.
 */
#include "engine/assets/Template.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/app/accounts/ConnectButton.h"
#include "game/app/accounts/RecoverTeam_Modal.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;

class TeamRecoveryTest : public GameTest {
 protected:
  TeamRecoveryTest() { LogIn(); }

  Ref<RecoverTeam_Modal> OpenDialog() {
    const auto dialog = ModalManager::Instance()->SetModal<RecoverTeam_Modal>(ModalType::RECOVERTEAM);
    ModalManager::Instance()->Show();
    driver.Wait(0.3);
    server.ForgetRequests();
    return dialog;
  }
};

TEST_F(TeamRecoveryTest, SaysThatAccountsCannotBeLinkedYetAndATapChangesNothing) {
  // Set before the dialog is opened, because the dialog has to show this id in
  // facebookProfileIdentifier.
  DataManager::Instance().SetFacebookId("77");
  const Ref<RecoverTeam_Modal> dialog = OpenDialog();
  driver.Tap("googleConnectBtn");
  driver.Wait(1);
  EXPECT_THAT(driver.Texts("RecoverTeam_Modal"),
              ElementsAre("Recover your team", "Accounts can't be linked yet", "Google", "Never linked your team?",
                          "Write to our support at support@vexa.example"));
  EXPECT_EQ(dialog->facebookProfileIdentifier, "77");
  EXPECT_TRUE(server.Requests().empty());
}

TEST_F(TeamRecoveryTest, WhenNoTeamIsFoundThePlayerMayRetryOrLeave) {
  Settings::Set("support-email", "help@club.test");
  const Ref<RecoverTeam_Modal> dialog = OpenDialog();
  dialog->ChangeMode(RecoverTeam_Modal::RecoverTeamModalMode::NotFound);
  EXPECT_FALSE(driver.Sees("connectParent"));
  EXPECT_EQ(driver.Text("contactSupportAtLabel"), "Write to our support at help@club.test");

  driver.Tap("RecoverTeam_Modal/retryBtn");
  EXPECT_TRUE(driver.Sees("connectParent") && !driver.Sees("noTeamFoundParent"));

  dialog->ChangeMode(RecoverTeam_Modal::RecoverTeamModalMode::NotFound);
  driver.Tap("createNewTeamBtn");
  driver.Wait(0.5);
  // Leaving destroys the dialog, which empties this Ref.
  EXPECT_FALSE(dialog);
  EXPECT_EQ(CurrentPage(), PageState::HOME);
  EXPECT_TRUE(server.Requests().empty());
}

TEST_F(TeamRecoveryTest, AConnectButtonSaysWhetherItsOwnKindOfAccountIsLinked) {
  using enum ConnectButton::ConnectionTypes;
  // The last case has an id for Facebook only, so the Google button still offers to connect.
  const struct {
    ConnectButton::ConnectionTypes type;
    const char *socialId, *says;
  } cases[] = {{Facebook, "", "Facebook Connect to never lose your club"},
               {Facebook, "77", "Facebook Club is connected to <b>Ada"},
               {Google, "77", "Google Connect to never lose your club"}};
  for (const auto& [type, socialId, says] : cases) {
    DataManager::Instance().SetFacebookId(socialId);
    // Removes the button of the round before, since the text below is looked up by name alone.
    PageManager::Instance()->ClearPageHolder();
    const auto button =
        Template::Load("Controls/ConnectButton")->Instantiate<ConnectButton>(PageManager::Instance()->pageHolder);
    // Both fields are set before the next frames, in which the label is made from them. The tag in
    // the name must come out as plain characters.
    button->ConnectionType = type;
    button->ProfileIdentifier = "<b>Ada";
    driver.WaitFrames();
    EXPECT_EQ(driver.Text("ConnectButton"), says);
  }
}

TEST_F(TeamRecoveryTest, TheTeamChoicePageComesOutFromUnderTheLoadScreen) {
  Open(PageState::RECOVEREDTEAM_SELECT);
  EXPECT_TRUE(driver.Sees("selectConsequensesLabel"));
}

}  // namespace

}  // namespace vexa

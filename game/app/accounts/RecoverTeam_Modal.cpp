/*
 * Sets up a dialog of two sections, one to connect an account and one for when no team was found.
 * `Init` builds everything from the accounts as they stand, and runs again after a successful
 * Google sign-in, so it has to bear being repeated.
 */
#include "game/app/accounts/RecoverTeam_Modal.h"

#include "engine/core/Text.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/accounts/GooglePlayGames.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

using VornixGames::GooglePlayGames;

DESCRIBE_COMPONENT(RecoverTeam_Modal, Modal, connectParent, connectHeaderLabel, googleConnectBtn,
                   googleConnectBtnSubTitle, facebookConnectBtn, facebookConnectBtnSubTitle, noTeamFoundParent,
                   noTeamFoundHeaderLabel, retryBtn, createNewTeamBtn, didNotConnectTeamLabel, contactSupportAtLabel,
                   OnCloseClick)

void RecoverTeam_Modal::Init() {
  ChangeMode(RecoverTeamModalMode::Connect);
  // Trying again only brings the connect section back; it starts no sign-in by itself.
  retryBtn->Setup("Misc/Try again", MainButtonColorPreset::BLUE_ALTERNATIVE,
                  {this, [this] { ChangeMode(RecoverTeamModalMode::Connect); }});
  // The button creates nothing here: it closes the dialog.
  createNewTeamBtn->Setup("Game/Create New Team", MainButtonColorPreset::BLUE_ALTERNATIVE,
                          {this, &RecoverTeam_Modal::OnCloseClick});
  SetUpGoogleButton();
  if (DataManager::Instance().FacebookIsConnected()) facebookProfileIdentifier = DataManager::Instance().FACEBOOK_ID();
  TranslateLabels();
}

void RecoverTeam_Modal::ChangeMode(RecoverTeamModalMode newMode) {
  // Both sections follow from the one mode, so they are never active together.
  connectParent->SetActive(newMode == RecoverTeamModalMode::Connect);
  noTeamFoundParent->SetActive(newMode == RecoverTeamModalMode::NotFound);
}

void RecoverTeam_Modal::GoogleTryConnect(bool success) {
  // A failed sign-in leaves the dialog as it is, and the button can be pressed again.
  if (success) Init();
}

void RecoverTeam_Modal::SetUpGoogleButton() {
  const std::string userId = GooglePlayGames::Instance().GetUserId();
  // With nobody signed in, a click leads through `Authenticate` and `GoogleTryConnect` back to
  // `Init`, which comes here again and then finds the user.
  if (userId.empty()) {
    const auto signIn = [this] {
      GooglePlayGames::Instance().Authenticate({this, &RecoverTeam_Modal::GoogleTryConnect});
    };
    googleConnectBtn->SetupWithOnlyTextChanges("Users/Google", {this, signIn});
    googleConnectBtnSubTitle->SetText(LocalizeHelper::Get("Users/Settings/Connect to never lose your club"));
    return;
  }
  googleProfileIdentifier = userId;
  // There is nothing left to do once a user is known, so the click gets an empty handler and the
  // button loses its graphics. The line below it shows the id instead.
  googleConnectBtn->SetupWithOnlyTextChanges("Users/Google", [] {});
  googleConnectBtn->buttonGraphics->SetEnabled(false);
  googleConnectBtnSubTitle->SetPlainText(LocalizeHelper::Get("Users/Google ID") + ": " + userId);
}

void RecoverTeam_Modal::TranslateLabels() {
  connectHeaderLabel->SetText(LocalizeHelper::Get("Game/Connect To Recover Your Team"));
  noTeamFoundHeaderLabel->SetText(LocalizeHelper::Get("Game/No Team Found"));
  didNotConnectTeamLabel->SetText(LocalizeHelper::Get("Game/Didn't Connect Your Team?"));
  // The colour tag is meant as markup, so the label must read tags; the address is escaped to keep
  // its own characters from being read as such.
  contactSupportAtLabel->SetText(Format("{0} <color=#FFFFFF>{1}</color>",
                                        LocalizeHelper::Get("Game/Contact Support At"),
                                        EscapeTags(Config::SUPPORT_EMAIL())));
}

}  // namespace vexa

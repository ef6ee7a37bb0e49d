#pragma once

#include <string>

#include "game/ui/framework/dialogs/Modal.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// Asks a player on a new device to sign in to the account that their old team is linked to.
class RecoverTeam_Modal : public Modal {
  COMPONENT(RecoverTeam_Modal)

 public:
  MEMBER_ENUM(RecoverTeamModalMode, Connect, NotFound);

  /// Shows the connect section as the accounts now stand. It runs when the dialog starts.
  void Init();
  void ChangeMode(RecoverTeamModalMode newMode);
  void OnCloseClick() { Close(); }
  void GoogleTryConnect(bool success);

  std::string googleProfileIdentifier, facebookProfileIdentifier;

 private:
  void Start() override { Init(); }
  void SetUpGoogleButton();
  void TranslateLabels();

  Needed<Object> connectParent, noTeamFoundParent;
  Needed<MainButton> googleConnectBtn, facebookConnectBtn, retryBtn, createNewTeamBtn;
  Needed<Label> connectHeaderLabel, googleConnectBtnSubTitle, facebookConnectBtnSubTitle;
  Needed<Label> noTeamFoundHeaderLabel, didNotConnectTeamLabel, contactSupportAtLabel;
};

}  // namespace vexa

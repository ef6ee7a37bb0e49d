#pragma once

#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/framework/dialogs/Modal.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// What both forms of the main menu have: the fixed entries, the sound switch, and leaving for a page.
class MainMenuBase : public Modal {
  COMPONENT(MainMenuBase)

 public:
  /// Closes it at once, without a fade.
  void OnCloseClick();

 protected:
  /// A menu that overrides it calls it too.
  void Start() override;

  /// The term of a page's name.
  static std::string PageName(PageState page);
  /// An entry's action: opens the page and closes the menu.
  Callback<> Opener(PageState page, PageOptions options = {});

 private:
  void ToggleSound();
  void ShowSound(bool muted);

  Needed<MainButton> muteBtn;
  Needed<Image> soundOnIcon, soundOffIcon;
  Needed<MainButton> adminBtn, homeBtn, inboxBtn, helpCenterBtn, settingsBtn;
};

}  // namespace vexa

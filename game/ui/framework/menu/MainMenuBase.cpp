#include "game/ui/framework/menu/MainMenuBase.h"

#include "game/app/Config.h"
#include "game/app/SoundManager.h"
#include "game/app/preferences/PlayerPrefsBool.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(MainMenuBase, Modal, muteBtn, soundOnIcon, soundOffIcon, adminBtn, homeBtn, inboxBtn, helpCenterBtn,
                   settingsBtn, OnCloseClick)

namespace {

bool IsMuted() { return PlayerPrefsBool::GetBool(SoundManager::PLAYER_PREFS_SOUND_MUTED); }

}  // namespace

void MainMenuBase::Start() {
  ShowSound(IsMuted());
  muteBtn->SetupWithoutTextChanges({this, &MainMenuBase::ToggleSound});
  adminBtn->Setup(PageName(PageState::Test), Opener(PageState::Test));
  adminBtn->SetActive(Config::ADMIN());
  homeBtn->SetupWithoutTextChanges(Opener(PageState::HOME));
  inboxBtn->SetupWithoutTextChanges(Opener(PageState::INBOX));
  helpCenterBtn->SetupWithoutTextChanges(Opener(PageState::HELP_CENTER));
  settingsBtn->SetupWithoutTextChanges(Opener(PageState::SETTINGS));
}

void MainMenuBase::OnCloseClick() { GetObject().Destroy(); }

std::string MainMenuBase::PageName(PageState page) { return "Game/Pagename/" + NameOf(page); }

Callback<> MainMenuBase::Opener(PageState page, PageOptions options) {
  return {this, [this, page, options] {
            PageManager::Instance()->ShowPage(page, options);
            OnCloseClick();
          }};
}

void MainMenuBase::ToggleSound() {
  const bool muted = !IsMuted();
  ShowSound(muted);
  SoundManager::Instance()->SetSoundMuted(muted);
}

void MainMenuBase::ShowSound(bool muted) {
  soundOnIcon->SetActive(!muted);
  soundOffIcon->SetActive(muted);
}

}  // namespace vexa

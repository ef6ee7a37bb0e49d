#include "game/home/support/BetaUpdate_Page.h"

#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/home/AppVersion.h"
#include "game/home/OuterLinks.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(BetaUpdate_Page, GamePage, goToRedditBtn, versionText, thankYouLabel)

void BetaUpdate_Page::Enable() {
  goToRedditBtn->Setup("Beta/An Update Is Available", MainButtonColorPreset::ORANGE_IMPORTANT, OuterLinks::OpenForum);
  const LocalizeHelper::TextReplace versions{
      {{"[this version]", FormatAppVersion(Config::APP_VERSION)},
       {"[new version]", FormatAppVersion(DataManager::Instance().LATESTAPPVERSION())}}};
  versionText->SetText(versions.Replace(LocalizeHelper::Get("Beta/Version Text")));
  thankYouLabel->SetText(LocalizeHelper::Get("Beta/Thank You Beta"));

  // With the dimming gone, a dialog that was left open would be a way on.
  ModalManager::Instance()->HideInstantly();
  PageManager::Instance()->errorMessageManager->MakeRoomForThePage();
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa

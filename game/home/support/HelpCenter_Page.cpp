#include "game/home/support/HelpCenter_Page.h"

#include "game/home/OuterLinks.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(HelpCenter_Page, GamePage, betaHeaderLabel, goToRedditBtn, OpenForum)

constexpr const char* kForumName = "VEXA Forum";

void HelpCenter_Page::Enable() {
  betaHeaderLabel->SetText(LocalizeHelper::Get("Game/Announcement/Reddit/Help"));
  goToRedditBtn->Setup(kForumName, MainButtonColorPreset::ORANGE_IMPORTANT, {this, &HelpCenter_Page::OpenForum});
  PageManager::HideLoadingOverlay();
}

void HelpCenter_Page::OpenForum() { OuterLinks::OpenForum(); }

}  // namespace vexa

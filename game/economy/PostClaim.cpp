#include "game/economy/PostClaim.h"

#include "engine/core/Json.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/Renewal.h"

namespace vexa {
namespace {

/// Home was opened before the claim was booked, and offers it once more.
void RenewHome() {
  const PageInfo& shown = PageManager::Instance()->CurrentPageInfo();
  if (shown.page && shown.pageState == PageState::HOME)
    shown.page->GetObject().GetOrAdd<Renewal>()->ReloadPageWhenFree();
}

}  // namespace

void PostClaim(WebFields fields, std::string path, APIRequest::SuccessCallback onReply,
               APIRequest::FailCallback onFail) {
  const auto show = [onReply](const Json& reply) {
    if (!onReply.IsOrphaned()) return onReply(reply);
    ModalManager::Instance()->ShowRewardModal(Member(Member(reply, "data"), "reward"), {});
    RenewHome();
  };
  APICallManager::Instance()->Post(std::move(fields), std::move(path), show, std::move(onFail));
}

}  // namespace vexa

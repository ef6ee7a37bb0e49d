/*
 * Posts a claim and decides, when the reply arrives, who handles it: the caller's own callback
 * while its owner is still there, or else a reward dialog followed by a reload of the pages listed
 * below.
 */
#include "game/economy/PostClaim.h"

#include "engine/core/Json.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/Renewal.h"

namespace vexa {

void PostClaim(WebFields fields, std::string path, APIRequest::SuccessCallback onReply,
               APIRequest::FailCallback onFail) {
  const auto show = [onReply](const Json& reply) {
    // Asked at reply time, because the owner may go while the request is under way.
    if (!onReply.IsOrphaned()) return onReply(reply);
    ModalManager::Instance()->ShowRewardModal(Member(Member(reply, "data"), "reward"), {});
    // Opened before the claim was booked, these offer it once more.
    Renewal::ReloadIfShown({PageState::HOME, PageState::TOURNAMENTS_LADDER, PageState::TRADEOFFERS});
  };
  APICallManager::Instance()->Post(std::move(fields), std::move(path), show, std::move(onFail));
}

}  // namespace vexa

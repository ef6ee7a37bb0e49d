#include "game/economy/PostClaim.h"

#include "engine/core/Json.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

void PostClaim(WebFields fields, std::string path, APIRequest::SuccessCallback onReply,
               APIRequest::FailCallback onFail) {
  const auto show = [onReply](const Json& reply) {
    if (!onReply.IsOrphaned()) return onReply(reply);
    ModalManager::Instance()->ShowRewardModal(Member(Member(reply, "data"), "reward"), {});
  };
  APICallManager::Instance()->Post(std::move(fields), std::move(path), show, std::move(onFail));
}

}  // namespace vexa

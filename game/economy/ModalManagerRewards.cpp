// The modal manager's entry points for rewards.

#include "engine/core/Json.h"
#include "game/ui/framework/ModalManager.h"

namespace vexa {

void ModalManager::ShowRewardModal(const Json& reward, Ref<Object> parentForToken, Callback<> onHide) {
  if (IsNull(reward) || (IsArray(reward) && Elements(reward).empty())) return;
  tokenParent = std::move(parentForToken);
  if (!SetModal(ModalType::REWARDCHEST_MODAL)) return;
  OnHide().Add(std::move(onHide));
  Show();
}

}  // namespace vexa

#include "game/identity/creation/KitRefusalNotice.h"

#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(KitRefusalNotice, Component, reasonTxt)

constexpr double kSecondsShown = 8;

void KitRefusalNotice::Show(const Json& reply) {
  PageManager::HideLoadingOverlay();
  reasonTxt->SetText(LocalizeHelper::Get("Identity/Refused/" + TextOf(Member(reply, "error")),
                                         LocalizeHelper::Get("Identity/Not saved")));
  // Off and on again, so that a second refusal is seen to come.
  Hide();
  SetActive(true);
  StartTask(HideLater());
}

Task KitRefusalNotice::HideLater() {
  co_await Seconds(kSecondsShown);
  Hide();
}

}  // namespace vexa

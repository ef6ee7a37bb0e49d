/*
 * Fills a text box and decides how long it lives. Hiding the box destroys it unless SetBoxInfo was
 * told otherwise, and a box carried out of its page waits under the top bar until it is taken or
 * removed.
 */
#include "game/youth/sponsors/negotiation/MiniGameTextBoxSystem.h"

#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(MiniGameTextBoxSystem, Component, textBoxText, vertUpperSfx, vertLowerSfx, particleSystemObj,
                   emitter, emitterCount, dontDestroy, triggerEmitter)

void MiniGameTextBoxSystem::SetBoxInfo(const std::string& textLine1, const std::string& textLine2, bool showSfx,
                                       bool doNotDestroy) {
  dontDestroy = doNotDestroy;
  textBoxText->SetText(textLine2.empty() ? textLine1 : textLine1 + " \n" + textLine2);
  textBoxText->SetAlign(Alignment::Center);
  // The effects are only switched on here: without showSfx they stay as they are.
  for (const Ref<Object>& effect : {vertUpperSfx, vertLowerSfx, particleSystemObj})
    if (showSfx && effect) effect->SetActive(true);
}

void MiniGameTextBoxSystem::triggerEmitter() {
  if (emitter) emitter->Emit(emitterCount);
}

void MiniGameTextBoxSystem::CarryToNextPage() {
  // Looked up before the move, because afterwards the old page is no longer among the box's
  // parents.
  const Ref<Object> page = &GetObject().GetInParents<GamePage>()->GetObject();
  GetObject().SetParent(&PageManager::Instance()->topBar->GetObject(), Keep::World);
  StartTask(GoUnlessTaken(page));
}

// The reference turns null once the old page is destroyed. The EMPTY state is waited out too, so
// that the box does not vanish in the gap before the next page is current.
Task MiniGameTextBoxSystem::GoUnlessTaken(Ref<Object> page) {
  while (page || PageManager::Instance()->CurrentPageInfo().pageState == PageState::EMPTY) co_await NextFrame();
  GetObject().Destroy();
}

void MiniGameTextBoxSystem::Disable() {
  if (!dontDestroy) GetObject().Destroy();
}

}  // namespace vexa

#include "game/ui/framework/input/KeyBoardControlsSimulator.h"

#include "engine/platform/Input.h"
#include "engine/ui/InputField.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

DESCRIBE_COMPONENT(KeyBoardControlsSimulator, Component)

void KeyBoardControlsSimulator::Update() {
  if (!Input::KeyDown("backspace") || InputField::AnyHasFocus()) return;
  const Ref<PageManager> pages = PageManager::Instance();
  if (!pages->loadingSpinner->IsLoadScreenShown()) pages->HistoryGoBack();
}

}  // namespace vexa

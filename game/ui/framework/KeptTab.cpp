#include "game/ui/framework/KeptTab.h"

#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(KeptTab, Component)

void KeptTab::Start() {
  // A page that is looked at alone has no way back.
  if (!PageManager::IsInstantiated()) return;
  const std::string key = "tab in " + GetObject().Path();
  const std::string open = PageManager::Instance()->GetPageOptions().GetString(key);
  for (const Ref<Toggle>& tab : Get<ToggleGroup>()->Toggles()) {
    const std::string name = tab->GetObject().Name();
    if (name == open) tab->SetOn(true);
    tab->onValueChanged.Add(this, [=](bool isOn) {
      if (isOn) PageManager::Instance()->GetPageOptions().Add(key, name);
    });
  }
}

}  // namespace vexa

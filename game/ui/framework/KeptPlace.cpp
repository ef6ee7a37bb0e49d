#include "game/ui/framework/KeptPlace.h"

#include "engine/ui/ScrollView.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

DESCRIBE_COMPONENT(KeptPlace, Component)

void KeptPlace::Start() {
  options = PageManager::Instance()->GetPageOptions();
  key = "place in " + GetObject().Path();
  // A list on another tab has long loaded when it is first shown.
  ComeBack();
}

void KeptPlace::Update() {
  if (!PageManager::Instance()->loadingSpinner->IsLoadScreenShown()) hasLoaded = true;
  if (!hasLoaded) ComeBack();
}

void KeptPlace::ComeBack() {
  const float* place = options.GetObject<float>(key);
  if (!place) return;
  Get<ScrollView>()->StopMovement();
  Get<ScrollView>()->SetVerticalPosition(*place);
}

void KeptPlace::Disable() {
  if (hasLoaded) options.Add(key, Get<ScrollView>()->VerticalPosition());
}

}  // namespace vexa

#include "game/viewer/playback/ViewerHighlights.h"

#include <algorithm>

#include "engine/platform/SoundListener.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerHighlights, Component, AllowedHighlights, HighlightClip3DHolder, highlightUI)

void ViewerHighlights::Open() {
  HighlightClip3DHolder->SetParent(nullptr);
  HighlightClip3DHolder->SetLocalScale(1);
  highlightUI->SetActive(false);
}

void ViewerHighlights::Close() {
  if (HighlightClip3DHolder) HighlightClip3DHolder->Destroy();
  if (PageManager::IsInstantiated()) PageManager::Instance()->mainCameraAudiolistener->SetEnabled(true);
}

void ViewerHighlights::HighlightEvent(const RoundActions& action, MapType map) {
  if (std::ranges::count(AllowedHighlights, map)) OnHighlight.Raise(action);
}

}  // namespace vexa

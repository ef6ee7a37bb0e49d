/*
 * Shows one map out of the match's list, with currentMapIndex as the place in it. Init stores the
 * list and hides the part, and GoToNextMap moves on by one.
 */
#include "game/matchday/prematch/stars/PrematchMapHolder.h"

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchMapHolder, PrematchPart, fadeCanvasGroup, mapIcon, mapNameTxt, mapIconSprites)

void PrematchMapHolder::Init(std::vector<std::string> mapsOfMatch) {
  maps = std::move(mapsOfMatch);
  SetAlphaToZero();
  SetupMap();
}

void PrematchMapHolder::FadeInSequence() {
  // Without maps there is nothing to show, so the part stays transparent.
  if (!maps.empty()) Fade(fadeCanvasGroup, 1);
}

void PrematchMapHolder::GoToNextMap() {
  ++currentMapIndex;
  SetupMap();
}

void PrematchMapHolder::SetAlphaToZero() { fadeCanvasGroup->SetAlpha(0); }

void PrematchMapHolder::SetupMap() {
  // Past the end the last map stays on display: with two maps, index 2 changes nothing.
  if (currentMapIndex >= maps.size()) return;
  const std::string& map = maps[currentMapIndex];
  if (const Ref<Sprite> emblem = mapIconSprites->GetSprite("emblem_" + map)) mapIcon->SetSprite(emblem);
  mapNameTxt->SetText(GetTextFromMapIdentifier(map));
}

}  // namespace vexa

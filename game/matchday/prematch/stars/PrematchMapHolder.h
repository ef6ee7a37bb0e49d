#pragma once

#include <string>
#include <vector>

#include "game/matchday/prematch/PrematchPart.h"

namespace engine {
class CanvasGroup;
class Image;
class Label;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

/// The emblem and name of the map that is played.
class PrematchMapHolder : public PrematchPart {
  COMPONENT(PrematchMapHolder)

 public:
  void Init(std::vector<std::string> maps);
  void FadeInSequence();
  void GoToNextMap();
  void SetAlphaToZero();

 private:
  void SetupMap();

  size_t currentMapIndex = 0;
  std::vector<std::string> maps;
  Needed<CanvasGroup> fadeCanvasGroup;
  Needed<Image> mapIcon;
  Needed<Label> mapNameTxt;
  Needed<SpriteAtlas> mapIconSprites;
};

}  // namespace vexa

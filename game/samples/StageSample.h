#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class RawImage;
class Template;
}  // namespace engine

namespace vexa {

/// The buttons of "Samples/Stage", which put a dialog over its stages and a studio beside them.
class StageSample : public Component {
  COMPONENT(StageSample)

 public:
  void OpenDialog();
  void TakePhoto();

 private:
  Needed<Template> dialog, studio;
  Needed<RawImage> photo;
};

}  // namespace vexa

#pragma once

#include "game/ui/framework/Modal.h"

namespace vexa {

class FeaturePreview;

/// Stands in for every dialog that has no template, under that dialog's own type.
class NotImplemented_Modal : public Modal {
  COMPONENT(NotImplemented_Modal)

  void Start() override;

  Needed<FeaturePreview> preview;
};

}  // namespace vexa

#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/RawImage.h"
#include "game/identity/logo/LogoSettings.h"

namespace vexa {

/// Shows the player's own logo twice: the picture that was saved, and its record drawn anew.
class TestRetrieve : public Component {
  COMPONENT(TestRetrieve)

  void Start() override;

  Needed<RawImage> _fromDisk, _fromJSON;
  Needed<Template> retrieverTemplate;
  LogoSettings _logoSettings;
};

}  // namespace vexa

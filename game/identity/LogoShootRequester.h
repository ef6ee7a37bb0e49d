#pragma once

#include "engine/ui/RawImage.h"
#include "game/Engine.h"

namespace vexa {

/// Shows a team's logo in the raw image on its object. The game has no logo renderer yet, so the image stays as it is
/// unless somebody else delivers a picture.
class LogoShootRequester : public Component {
  COMPONENT(LogoShootRequester)

 public:
  void SetTexture(Ref<Texture> texture) { image->SetTexture(std::move(texture)); }

 private:
  Needed<RawImage> image;
};

}  // namespace vexa

#pragma once

#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// The frame for a club's logo. An id alone gives no logo, so what its template has below that shows instead.
class PPClubLogoFrame : public Component {
  COMPONENT(PPClubLogoFrame)

 public:
  void Setup(int id, bool useBackground);

 private:
  Needed<Image> logo, background;
};

}  // namespace vexa

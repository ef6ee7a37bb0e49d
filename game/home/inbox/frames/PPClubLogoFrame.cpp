#include "game/home/inbox/frames/PPClubLogoFrame.h"

namespace vexa {

DESCRIBE_COMPONENT(PPClubLogoFrame, Component, logo, background)

void PPClubLogoFrame::Setup(int, bool useBackground) {
  background->SetActive(useBackground);
  logo->SetActive(false);
  logo->GetObject().SetAnchoredPosition({5, 9});
}

}  // namespace vexa

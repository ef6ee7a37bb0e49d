#include "game/home/news/NewsFeed_Slide.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeed_Slide, Component, artwork, holder, picture, claimRewardButton)

void NewsFeed_Slide::ShowSlide() {
  picture->SetSprite(Sprite::Load("Home/cards/" + artwork));
  holder->SetActive(true);
}

void NewsFeed_Slide::SetClaimOpen(bool open) {
  if (!claimRewardButton) return;
  claimRewardButton->SetInteractable(open);
  claimRewardButton->SetClearHighlight(open);
}

bool NewsFeed_Slide::MayLeave() const { return inFocus && !TutorialManager::IsRunning(); }

}  // namespace vexa

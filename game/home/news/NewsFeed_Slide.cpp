#include "game/home/news/NewsFeed_Slide.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/tutorial/TutorialManager.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeed_Slide, Component, artwork, holder, picture)

void NewsFeed_Slide::ShowSlide() {
  picture->SetSprite(Sprite::Load("Home/cards/" + artwork));
  holder->SetActive(true);
}

bool NewsFeed_Slide::MayLeave() const { return inFocus && !TutorialManager::Instance()->CheckForForcedTutorial(); }

}  // namespace vexa

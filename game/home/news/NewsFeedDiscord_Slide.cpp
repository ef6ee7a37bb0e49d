#include "game/home/news/NewsFeedDiscord_Slide.h"

#include "game/home/OuterLinks.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedDiscord_Slide, NewsFeed_Slide, OpenChat)

void NewsFeedDiscord_Slide::OpenChat() { OuterLinks::OpenChat(); }

}  // namespace vexa

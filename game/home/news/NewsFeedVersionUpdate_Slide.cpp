#include "game/home/news/NewsFeedVersionUpdate_Slide.h"

#include "game/home/OuterLinks.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedVersionUpdate_Slide, NewsFeed_Slide, OpenStore)

void NewsFeedVersionUpdate_Slide::OpenStore() { OuterLinks::OpenStore(); }

}  // namespace vexa

#include "game/home/news/NewsFeedReddit_Slide.h"

#include "game/home/OuterLinks.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedReddit_Slide, NewsFeed_Slide, OpenForum)

void NewsFeedReddit_Slide::OpenForum() { OuterLinks::OpenForum(); }

}  // namespace vexa

#pragma once

#include "game/home/news/NewsFeed_Slide.h"

namespace vexa {

/// Invites to the players' forum.
class NewsFeedReddit_Slide : public NewsFeed_Slide {
  COMPONENT(NewsFeedReddit_Slide)

 public:
  void OpenForum();
};

}  // namespace vexa

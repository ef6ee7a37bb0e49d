#pragma once

#include "game/home/news/NewsFeed_Slide.h"

namespace vexa {

/// Tells that a newer version is ready.
class NewsFeedVersionUpdate_Slide : public NewsFeed_Slide {
  COMPONENT(NewsFeedVersionUpdate_Slide)

 public:
  void OpenStore();
};

}  // namespace vexa

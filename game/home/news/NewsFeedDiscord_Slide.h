#pragma once

#include "game/home/news/NewsFeed_Slide.h"

namespace vexa {

/// Invites to the players' chat server.
class NewsFeedDiscord_Slide : public NewsFeed_Slide {
  COMPONENT(NewsFeedDiscord_Slide)

 public:
  void OpenChat();
};

}  // namespace vexa

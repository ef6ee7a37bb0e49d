#pragma once

#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "game/Engine.h"

namespace vexa {

/// A banner over a list: it rides away while the list glides on, and comes back as the list glides to its top.
class RankingsMenuDemo2 : public Component {
  COMPONENT(RankingsMenuDemo2)

 public:
  Vec2 scrollingItemStartPosition{0};

 private:
  void Start() override { scrollingItemStartPosition = scrollingItemReference->LocalPosition(); }
  void Update() override;

  void MoveTowards(float height, float speed);
  void PlaceAt(float height);

  Needed<Object> overObjectReference, scrollingItemReference;
  float overObjectMaxPosition = 278, overObjectMinPosition = 0;
  Needed<ScrollView> listScrollRect;
  Needed<ScrollBar> listScrollBar;
  bool maxPositionReached = false, minPositionReached = true;
};

}  // namespace vexa

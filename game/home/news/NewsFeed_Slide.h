#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
}

namespace vexa {

class MainButton;

/// A card of the news feed.
class NewsFeed_Slide : public Component {
  COMPONENT(NewsFeed_Slide)

 public:
  using MissionClaim = Callback<void(int missionType)>;
  using PrizeClaim = Callback<void(std::int64_t rewardID, bool rewardIsVornix, const std::string& tournamentName)>;

  void Init(int index) { slideIndex = index; }
  /// Its picture is loaded only now: most visits see the first card alone.
  void ShowSlide();
  void HideSlide() { holder->SetActive(false); }
  virtual void SetInFocus(bool focus) { inFocus = focus; }
  /// Lets the player press Claim again, or no longer.
  void SetClaimOpen(bool open);

  int slideIndex = 0;
  /// Whether it is the current card.
  bool inFocus = false;

 protected:
  /// Whether a tap on the card may lead to another page.
  bool MayLeave() const;

  /// The name of its picture in assets/Home/cards.
  std::string artwork;
  /// Only some cards have something to claim.
  Optional<MainButton> claimRewardButton;

 private:
  Needed<Object> holder;
  Needed<Image> picture;
};

}  // namespace vexa

#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Pointer.h"
#include "game/home/news/NewsFeed_Slide.h"
#include "game/ui/framework/PageState.h"

namespace engine {
class Template;
}

namespace vexa {

class MissionDAO;
class PaginationDotsDynamic;
class TournamentPrizeDAO;

/// The home page's carousel: prizes, missions and announcements side by side on a strip. It moves only when it is asked
/// to, and takes drags so that a swipe is no tap on a card.
class NewsFeedPaginationController : public Component, public DragHandler {
  COMPONENT(NewsFeedPaginationController)

 public:
  /// Replaces the cards. It stays at its place, or goes to the last card where that place is gone.
  void Init(const std::vector<MissionDAO>& missions, const std::vector<TournamentPrizeDAO>& tournamentPrizes,
            const NewsFeed_Slide::MissionClaim& ClaimMissionAction, const NewsFeed_Slide::PrizeClaim& ClaimPrizeAction,
            bool newVersionReady);
  /// Does nothing while it is blocked, or for a card that isn't there. Without `animate` the dots stay as they are.
  void GoToSlide(int index, bool animate, Callback<> OnFinish = {});
  int SlideIndex() const { return slideIndex; }
  /// After a claim that came to nothing.
  void ReopenClaims();

  void BlockSliding() { SetBlockSliding(true); }
  void UnblockSliding() { SetBlockSliding(false); }
  void SetBlockSliding(bool toggle) { blockSlideMovement = toggle; }
  bool GetBlockSliding() const { return blockSlideMovement; }

  /// Where a mission of this type is played.
  static PageState GetLinkPageStateFromQuestID(int missionType);

  std::vector<Ref<NewsFeed_Slide>> slides;

 private:
  template <class Card>
  Ref<Card> AddCard(const Template& kind);
  void AddAnnouncement(const Template& kind);
  /// It only keeps a swipe from being a tap; a thumb may roll on "Claim".
  bool WantsDrag(const PointerEvent&) const override { return false; }
  void SizeChanged() override { PutStripAt(place); }
  /// In cards, so that a glide goes on when the feed changes its size.
  void PutStripAt(float newPlace);
  void UpdateSlideUIData();

  Needed<Object> SlideContainer;
  Needed<PaginationDotsDynamic> paginationDots;
  Needed<Template> prizeTemplate, missionTemplate, updateTemplate, forumTemplate, chatTemplate;

  int slideIndex = 0;
  float place = 0;
  bool blockSlideMovement = false;
  std::vector<TweenId> moves;
};

}  // namespace vexa

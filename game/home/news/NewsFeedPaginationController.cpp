#include "game/home/news/NewsFeedPaginationController.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "game/home/news/NewsFeedMission_Slide.h"
#include "game/home/news/NewsFeedTournamentPrize_Slide.h"
#include "game/home/news/PaginationDotsDynamic.h"

namespace vexa {

DESCRIBE_COMPONENT(NewsFeedPaginationController, Component, SlideContainer, paginationDots, prizeTemplate,
                   missionTemplate, updateTemplate, forumTemplate, chatTemplate)

namespace {

constexpr float kMoveSeconds = 0.5f;

}  // namespace

void NewsFeedPaginationController::Init(const std::vector<MissionDAO>& missions,
                                        const std::vector<TournamentPrizeDAO>& tournamentPrizes,
                                        const NewsFeed_Slide::MissionClaim& ClaimMissionAction,
                                        const NewsFeed_Slide::PrizeClaim& ClaimPrizeAction, bool newVersionReady) {
  Tween::Cancel(moves);
  SlideContainer->DestroyChildren();
  slides.clear();
  UnblockSliding();
  const int count = tournamentPrizes.size() + missions.size() + (newVersionReady ? 2 : 0) + 1;
  slideIndex = std::min(slideIndex, count - 1);

  for (const TournamentPrizeDAO& prize : tournamentPrizes) {
    const int index = slides.size();
    AddCard<NewsFeedTournamentPrize_Slide>(*prizeTemplate)->Init(index, prize, ClaimPrizeAction, index == slideIndex);
  }
  for (const MissionDAO& mission : missions) {
    const int index = slides.size();
    AddCard<NewsFeedMission_Slide>(*missionTemplate)
        ->Init(index, mission, GetLinkPageStateFromQuestID(mission.missionType()), ClaimMissionAction,
               {this, &NewsFeedPaginationController::BlockSliding},
               {this, &NewsFeedPaginationController::UnblockSliding}, index == slideIndex);
  }
  if (newVersionReady) {
    AddAnnouncement(*updateTemplate);
    AddAnnouncement(*forumTemplate);
  }
  AddAnnouncement(*chatTemplate);

  for (const Ref<NewsFeed_Slide>& card : slides) card->slideIndex == slideIndex ? card->ShowSlide() : card->HideSlide();
  PutStripAt(slideIndex);
  paginationDots->Init(count, slideIndex);
}

template <class Card>
Ref<Card> NewsFeedPaginationController::AddCard(const Template& kind) {
  const Ref<Card> card = kind.Instantiate<Card>(SlideContainer);
  Object& object = card->GetObject();
  object.SetName(std::to_string(slides.size()));
  // Side by side, each as large as the strip, which fills the feed.
  const float place = slides.size();
  object.SetAnchors({place, 0}, {place + 1, 1});
  object.SetOffsets(Vec2(0), Vec2(0));
  slides.push_back(card);
  return card;
}

void NewsFeedPaginationController::AddAnnouncement(const Template& kind) {
  const int index = slides.size();
  AddCard<NewsFeed_Slide>(kind)->Init(index);
}

void NewsFeedPaginationController::GoToSlide(int index, bool animate, Callback<> OnFinish) {
  if (blockSlideMovement || index < 0 || index >= std::ssize(slides)) return;
  for (int passed = std::min(slideIndex, index); passed <= std::max(slideIndex, index); ++passed)
    slides[passed]->ShowSlide();
  slideIndex = index;

  const auto arrive = [this, OnFinish] {
    UpdateSlideUIData();
    OnFinish();
  };
  if (!animate) {
    PutStripAt(slideIndex);
    return arrive();
  }
  paginationDots->ActiveDotGoToNext(index);
  moves.push_back(Tween::Value(this, place, static_cast<float>(index), kMoveSeconds,
                               {this, &NewsFeedPaginationController::PutStripAt})
                      .With(Ease::OutExpo)
                      .Then({this, arrive}));
}

void NewsFeedPaginationController::PutStripAt(float newPlace) {
  place = newPlace;
  SlideContainer->SetLocalPosition({-GetObject().Width() * place, 0, 0});
}

void NewsFeedPaginationController::UpdateSlideUIData() {
  for (const Ref<NewsFeed_Slide>& card : slides) card->SetInFocus(card->slideIndex == slideIndex);
}

void NewsFeedPaginationController::ReopenClaims() {
  for (const Ref<NewsFeed_Slide>& card : slides) card->SetClaimOpen(true);
}

PageState NewsFeedPaginationController::GetLinkPageStateFromQuestID(int missionType) {
  switch (missionType) {
    case 2:
    case 7: return PageState::YOUTH;
    case 3:
    case 4:
    case 15: return PageState::GAMEROOM;
    case 5: return PageState::TRANSFER_FREEAGENTS;
    case 8: return PageState::TRADEOFFERS;
    case 9: return PageState::TACTICSCARDINVENTORY;
    case 10:
    case 13: return PageState::MAPTACTICS;
    case 11: return PageState::SKINOFFERS;
    case 12: return PageState::BANMAPS;
    case 14: return PageState::SKINTRADE;
    case 16: return PageState::STAFFTALENTTREE;
    default: return PageState::TOURNAMENTS_LADDER;
  }
}

}  // namespace vexa

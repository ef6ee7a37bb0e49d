#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/net/APICallManager.h"
#include "game/tournaments/overview/MajorProgressView.h"
#include "game/tournaments/overview/MatchListView.h"
#include "game/tournaments/overview/TournamentOverviewReply.h"
#include "game/tournaments/overview/TournamentStatusView.h"
#include "game/tournaments/overview/TournamentsFreeFlowTutorialHandler.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"

namespace vexa {

/// The hub of the tournaments: how far the major has come, where the team stands, and its matches.
class TournamentOverview_Page : public GamePage {
  COMPONENT(TournamentOverview_Page)

 private:
  void Enable() override;
  void DataLoaded(const Json& reply);

  Needed<MajorProgressView> progressView;
  Needed<TournamentStatusView> statusView;
  Needed<MatchListView> matchListView;
  Needed<TournamentsFreeFlowTutorialHandler> tutorialHandler;
};

DESCRIBE_COMPONENT(TournamentOverview_Page, GamePage, progressView, statusView, matchListView, tutorialHandler)

void TournamentOverview_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  GetObject().GetOrAdd<Renewal>()->ReopenAfterPause();
  APICallManager::Instance()->Post({{"seen_match", PlayerPrefsManager::LastSeenMatch()}}, "major/get-status",
                                   {this, &TournamentOverview_Page::DataLoaded});
}

void TournamentOverview_Page::DataLoaded(const Json& reply) {
  const TournamentOverviewReply overview(RequiredMember(reply, "data"));
  progressView->Show(overview);
  statusView->Show(overview);
  matchListView->Show(overview.matches, overview.MajorRedirectOptions());

  // The hint leaves only the secondary tournament's button to tap, so that has to be there and still be played.
  if (overview.isEntranceTourney && overview.auxStatus == "active" &&
      statusView->secondaryButton->GetObject().IsActive() &&
      FreeTutorialManager::Instance()->OnPageEntryNotCompleted("entranceTournamentComplete")) {
    progressView->LockButtons();
    matchListView->LockButtons();
    tutorialHandler->StartFreeFlowSequence();
  }
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa

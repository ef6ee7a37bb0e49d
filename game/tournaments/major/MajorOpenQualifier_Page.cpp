#include <algorithm>

#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/major/MatchScroller.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

/// The open and the closed qualifier, and the pre-minor: one match a round, until the first loss.
class MajorOpenQualifier_Page : public MajorStagePage {
  COMPONENT(MajorOpenQualifier_Page)

 private:
  void Init(const Json& payload) override;
  void PopulateMatchScroller(const MajorOpenQualifier& data);
  void PopulateBottomPanel(const MajorOpenQualifier& data);
  void ShowQualified(const MajorOpenQualifier& data, const std::string& text, std::optional<int> seconds);

  Needed<MatchScroller> majorScrollerElement;
  Needed<Object> notStartedOpenHolder, notStartedClosedHolder, noMatches;
};

DESCRIBE_COMPONENT(MajorOpenQualifier_Page, MajorStagePage, majorScrollerElement, notStartedOpenHolder,
                   notStartedClosedHolder, noMatches)

void MajorOpenQualifier_Page::Init(const Json& payload) {
  ReadOptions();
  const MajorOpenQualifier data(payload);
  if (tournamentStageState != TournamentStageState::NotStarted && previouslyEliminated && data.matches.empty()) {
    tournamentStageState = TournamentStageState::NotStarted;
    currentRoundStatus = CurrentRoundStatus::Eliminated;
  }
  notStartedOpenHolder->SetActive(data.stage == "open_qual");
  notStartedClosedHolder->SetActive(data.stage == "closed_qual");
  if (!ChooseView(data)) return;
  PopulateBottomPanel(data);
  PopulateMatchScroller(data);
}

/// From the round in which the team came in.
void MajorOpenQualifier_Page::PopulateMatchScroller(const MajorOpenQualifier& data) {
  std::vector<const Fixture*> rounds;
  for (const int round : data.stageRounds) {
    const auto match = std::ranges::find(data.matches, round, &Fixture::round);
    if (match != data.matches.end())
      rounds.push_back(&*match);
    else if (!rounds.empty())
      rounds.push_back(nullptr);
  }
  noMatches->SetActive(rounds.empty());
  majorScrollerElement->SetData(rounds, data.nextStage);
}

void MajorOpenQualifier_Page::PopulateBottomPanel(const MajorOpenQualifier& data) {
  using enum CurrentRoundStatus;
  if (tournamentStageState == TournamentStageState::Finished) return ShowQualified(data, "Tournaments/Completed", {});
  if (currentRoundStatus == Eliminated) return statusLine->Show(Look::Out, "Tournaments/Eliminated");
  if (currentRoundStatus == Qualified) {
    const std::string number = data.round == data.currentRound ? "" : " " + std::to_string(data.round);
    return ShowQualified(data, LocalizeHelper::Get("Game/Qualified For Round") + number, data.roundStartIn);
  }
  if (currentRoundStatus != Active) return;
  const Fixture* latest = data.matches.empty() ? nullptr : &data.matches.back();
  const bool isOpen = latest && latest->status != Fixture::Status::None && !IsScored(*latest);
  if (data.nextMatchIn == 0 && !isOpen) return statusLine->Show(Look::Waiting, "Game/Next Draw In");
  statusLine->ShowNextMatch(latest);
}

void MajorOpenQualifier_Page::ShowQualified(const MajorOpenQualifier& data, const std::string& text,
                                            std::optional<int> seconds) {
  statusLine->Show(Look::Through, text, seconds);
  if (!data.matches.empty()) return;
  // There it stands on the panel, which comes later in the template, between the notice and the rule.
  statusLine->GetObject().MoveToLast();
  statusLine->GetObject().SetAnchoredPosition({0, 174});
}

}  // namespace vexa

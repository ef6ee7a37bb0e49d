#include "game/tournaments/overview/TourneyGroup.h"

#include <algorithm>

#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/ladder/fixtures/older/FixturePanel.h"
#include "game/ui/toolkit/buttons/SimpleButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TourneyGroup, Component, LogoContainer, LogoSeperator, TourneyLogo, MatchContainer, MatchElement)

namespace {

/// One that is due, the live ones, those to come, the rest.
int SortingOrderIndex(const Fixture& match) {
  if (match.status == Fixture::Status::Live) return 1;
  if (match.status == Fixture::Status::None && match.startsIn == 0) return 0;
  return match.startsIn > 0 ? 2 : 3;
}

}  // namespace

void TourneyGroup::Show(std::vector<Fixture> matches, const PageOptions& majorRedirectOptions) {
  const FixtureType type = matches.front().fixtureType;
  LogoContainer->Get<TourneyButton>()->Init(type, matches.front().tournamentID, matches.front().isEntrance,
                                            majorRedirectOptions);
  Color color = CompetitionLook::FadeColor(type).value_or(LogoContainer->GetColor());
  LogoContainer->SetColor(color);
  color.a = 1;
  LogoSeperator->SetColor(color);
  TourneyLogo->SetSprite(CompetitionLook::LargeLogo(type));

  std::ranges::stable_sort(matches, std::greater(), [](const Fixture& match) {
    return std::tuple(-SortingOrderIndex(match), match.startsIn, match.timeStarted);
  });
  int rows = 0;
  for (const Fixture& match : matches) {
    const Ref<FixturePanel> row = MatchElement->Instantiate<FixturePanel>(MatchContainer);
    row->Init(match);
    rows += row->GetObject().IsActive();  // a live match has none
  }

  const float height = 85 * static_cast<float>(std::max(rows, 1)) - 5;
  GetObject().SetHeight(height);
  LogoContainer->GetObject().SetHeight(height - 5);
  LogoSeperator->GetObject().SetHeight(height);
}

void TourneyGroup::LockButtons() {
  LogoContainer->Get<TourneyButton>()->SetEnabled(false);
  for (const Ref<SimpleButton>& clickArea : MatchContainer->GetAllBelow<SimpleButton>()) {
    clickArea->IsInteractable = false;
    clickArea->Get<Graphic>()->SetTakesInput(false);
  }
}

}  // namespace vexa

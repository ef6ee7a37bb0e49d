#include "game/tournaments/overview/MatchListView.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(MatchListView, Component, TourneyGroupElement, noMatches)

namespace {

constexpr std::size_t kMostGroups = 5;

using Group = std::vector<Fixture>;

/// Highest id first; of two with one id, that of the type that the list names first.
std::vector<Group> GroupByTournament(const std::vector<Fixture>& matches) {
  using enum FixtureType;
  std::vector<Group> groups;
  for (const Fixture& match : matches) {
    if (match.fixtureType == Ladder || match.fixtureType == Cup || match.fixtureType == Friendly) continue;
    const auto group = std::ranges::find_if(groups, [&](const Group& known) {
      return known[0].fixtureType == match.fixtureType && known[0].tournamentID == match.tournamentID;
    });
    (group == groups.end() ? groups.emplace_back() : *group).push_back(match);
  }
  std::ranges::stable_sort(groups, std::greater(), [&](const Group& group) {
    return std::pair(group[0].tournamentID,
                     matches.end() - std::ranges::find(matches, group[0].fixtureType, &Fixture::fixtureType));
  });
  groups.resize(std::min(groups.size(), kMostGroups));
  return groups;
}

}  // namespace

void MatchListView::Show(const std::vector<Fixture>& matches, const PageOptions& majorRedirectOptions) {
  for (const Ref<TourneyGroup>& block : std::exchange(SpawnedGroupElements, {})) block->GetObject().Destroy();
  for (Group& group : GroupByTournament(matches))
    SpawnedGroupElements.emplace_back(TourneyGroupElement->Instantiate<TourneyGroup>(&GetObject()))
        ->Show(std::move(group), majorRedirectOptions);
  noMatches->SetActive(SpawnedGroupElements.empty());
}

void MatchListView::LockButtons() {
  for (const Ref<TourneyGroup>& block : SpawnedGroupElements) block->LockButtons();
}

}  // namespace vexa

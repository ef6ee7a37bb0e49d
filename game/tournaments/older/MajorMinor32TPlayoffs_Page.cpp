#include <algorithm>

#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/widgets/MajorGroupMatchElement.h"

namespace vexa {

/// The minor playoffs as one bracket of 32 teams.
class MajorMinor32TPlayoffs_Page : public MajorStagePage {
  COMPONENT(MajorMinor32TPlayoffs_Page)

 private:
  using Column = std::vector<Needed<MajorGroupMatchElement>>;

  void Init(const Json& payload) override;

  Column matchElements_round0Right, matchElements_round0Left, matchElements_round1Right, matchElements_round1Left,
      matchElements_round2Right, matchElements_round2Left;
  Needed<MajorGroupMatchElement> matchElement_finale;
};

DESCRIBE_COMPONENT(MajorMinor32TPlayoffs_Page, MajorStagePage, matchElements_round0Right, matchElements_round0Left,
                   matchElements_round1Right, matchElements_round1Left, matchElements_round2Right,
                   matchElements_round2Left, matchElement_finale)

namespace {

struct MajorMinor32TeamPlayoffs : MajorStageData {
  explicit MajorMinor32TeamPlayoffs(const Json& payload) : MajorStageData(payload) {
    ReadRounds(payload, "rounds", teams, [&](int number, std::vector<Fixture> matches) {
      if (number >= 32 && number <= 34) std::ranges::move(matches, std::back_inserter(rounds[34 - number]));
      if (number == 31) finaleMatch = matches.front();
    });
  }

  const Fixture* NextMatch() const {
    if (finaleMatch) return &*finaleMatch;
    return LastOwnOrFirst(rounds[!rounds[2].empty() ? 2 : !rounds[1].empty() ? 1 : 0]);
  }

  std::array<std::vector<Fixture>, 3> rounds;
  std::optional<Fixture> finaleMatch;
};

}  // namespace

void MajorMinor32TPlayoffs_Page::Init(const Json& payload) {
  const MajorMinor32TeamPlayoffs data(payload);
  const auto showRound = [&](int round, const Column& right, const Column& left) {
    MajorGroupMatchElement::ShowAll(right, data.rounds[round]);
    MajorGroupMatchElement::ShowAll(left, data.rounds[round], right.size());
  };
  PopulateTopPanel(data);
  showRound(0, matchElements_round0Right, matchElements_round0Left);
  showRound(1, matchElements_round1Right, matchElements_round1Left);
  showRound(2, matchElements_round2Right, matchElements_round2Left);
  matchElement_finale->Show(EntryOf(data.finaleMatch));
  const bool isDecided = data.finaleMatch && IsScored(*data.finaleMatch);
  ShowStatus(data.status, data.NextMatch(), isDecided ? "Game/Next Stage In" : "Game/Next Match In");
}

}  // namespace vexa

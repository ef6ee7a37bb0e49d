#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/older/MajorGroupStandingElement.h"
#include "game/tournaments/widgets/MajorGroupMatchElement.h"

namespace vexa {

/// A group of four that plays two opening matches, a winners' and a losers' match, and a decider.
class MajorMinorGroups_Page : public MajorStagePage {
  COMPONENT(MajorMinorGroups_Page)

 private:
  void Init(const Json& payload) override;

  std::vector<Needed<MajorGroupStandingElement>> majorGroupStandingElements;
  /// In that order.
  std::vector<Needed<MajorGroupMatchElement>> majorGroupMatchElements;
};

DESCRIBE_COMPONENT(MajorMinorGroups_Page, MajorStagePage, majorGroupStandingElements, majorGroupMatchElements)

void MajorMinorGroups_Page::Init(const Json& payload) {
  const MajorStageData data(payload);
  const auto table = ReadTable(payload, "table", data.teams, GroupStandingData::GroupStandingDataFromToken);
  const std::vector<Fixture> matches = ReadMatches(payload, data.teams);

  PopulateTopPanel(data);
  for (std::size_t row = 0; row < std::min(table.size(), majorGroupStandingElements.size()); ++row)
    majorGroupStandingElements[row]->SetData(IsOwn(table[row].teamID), table[row]);
  MajorGroupMatchElement::ShowAll(majorGroupMatchElements, matches);
  ShowStatus(data.status, LastOwnOrFirst(matches));
}

}  // namespace vexa

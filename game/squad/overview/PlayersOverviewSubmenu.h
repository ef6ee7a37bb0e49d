#pragma once

#include <optional>
#include <vector>

#include "engine/assets/Template.h"
#include "game/squad/overview/PlayerHolderElement.h"
#include "game/squad/overview/PlayersOverviewSortingData.h"

namespace vexa {

/// The base of the overview's tabs: a row for each player, in the order that the tabs share through their page. Only
/// the tab that is shown sorts, and the others follow when they are shown. Rows are moved, never made anew.
class PlayersOverviewSubmenu : public Component {
  COMPONENT(PlayersOverviewSubmenu)

 public:
  /// The way to the page's list of players.
  struct Squad {
    Callback<void(std::vector<Player>)> playersSetter;
    Callback<std::vector<Player>()> playersGetter;
  };

  void FadeInTabs();
  void SortBy(bool isDescending, int index);

 protected:
  /// None for a column of another tab.
  virtual std::optional<float> SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const = 0;

  /// Makes the rows, and has `init` fill each with its player and position.
  template <class Row, class Init>
  void Populate(Squad pageSquad, Init init) {
    squad = std::move(pageSquad);
    rowContainer->DestroyChildren();
    for (int index = 0; const Player& player : squad.playersGetter())
      init(*rowTemplate->Instantiate<Row>(rowContainer), player, index++);
  }
  /// In the order shown.
  template <class Row = PlayerHolderElement>
  std::vector<Ref<Row>> Rows() const {
    return rowContainer->GetAllBelow<Row>();
  }

 private:
  void Enable() override;
  void Disable() override;

  std::vector<Player> GetSortedPlayerList(PlayersOverviewSortingTypes sortOption, bool isDescending) const;
  void OrderRows(const std::vector<Player>& players);

  Needed<Template> rowTemplate;
  Needed<Object> rowContainer;
  Squad squad;
};

}  // namespace vexa

#pragma once

#include <array>

#include "engine/core/Component.h"
#include "game/squad/Team.h"

namespace vexa {

class CharacterLocation;

/// The players at their desks. Everybody has a seat, but a side's seats stand in one place, and only one is shown.
class ViewerStage : public Component {
  COMPONENT(ViewerStage)

 public:
  /// Builds a person a frame, in place of those the side had; in the end the first one shows, at no size.
  void Populate(const Team& team, bool isLeftTeam);
  bool IsPopulating() const;
  bool FirstPlayersAreDressed() const;
  /// Brings a side's desks and people to their size.
  void GrowIn(bool isLeftTeam);

  /// By his place among his team's players. One without a seat changes nothing.
  void ShowPlayer(bool isLeftTeam, int index);
  void Cheer(bool isLeftTeam);

 private:
  struct Side {
    std::vector<Ref<Object>> characters;
    int shown = 0;
    TaskHandle populating;
  };

  Task Populate3DRigs(Team team, bool isLeftTeam);
  void InitializePlayerModel(Object& character, const Object& seat);
  void ClearModels(bool isLeftTeam);
  Side& SideOf(bool isLeftTeam) { return sides[isLeftTeam ? 0 : 1]; }
  const std::vector<Needed<CharacterLocation>>& SeatsOf(bool isLeftTeam) const;

  Needed<Object> characterParent;
  /// Each has its furniture as its first child.
  std::vector<Needed<CharacterLocation>> spawnPosLeft, spawnPosRight;
  std::array<Side, 2> sides;
};

}  // namespace vexa

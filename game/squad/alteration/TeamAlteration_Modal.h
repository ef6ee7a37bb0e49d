#pragma once

#include <cstdint>
#include <vector>

#include "game/squad/Player.h"
#include "game/squad/alteration/AlterationActions.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Label;
class RowLayout;
class ScrollView;
class Template;
}  // namespace engine

namespace vexa {

class AlterationPlayerPanel;
class MainButton;

/// Lets the player choose the second player that a change of the squad needs. It posts nothing: the caller does what
/// the choice means.
class TeamAlteration_Modal : public Modal {
  COMPONENT(TeamAlteration_Modal)

 public:
  /// Between `SetModal` and `Show`. The amounts and the top skills go by the candidates' positions, and may be empty.
  void Init(AlterationActions alterationAction, const std::vector<Player>& players, const Player& playerBeingAlterated,
            const std::vector<std::int64_t>& sellAmounts, const std::vector<float>& topSkills,
            Callback<void(int playerID)> callbackSelectedPlayerID);
  /// Only the first choice counts.
  void ActivateCallback(int playerID);

 private:
  void ShowTitles(AlterationActions action, const std::vector<Player>& players, const Player& playerBeingAlterated);

  Needed<AlterationPlayerPanel> playerBeingAlteratedPanel;
  Needed<Label> TitleLabel, SubTitleLabel;
  Needed<MainButton> CloseBtn;
  /// All but the title and the close button.
  Needed<Object> choice;
  Needed<ScrollView> candidates;
  Needed<RowLayout> PlayerHolder;
  Needed<Template> panelTemplate;

  Callback<void(int)> callback;
};

}  // namespace vexa

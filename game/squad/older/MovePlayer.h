#pragma once

#include <vector>

#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class MainButton;
class Player;

/// The earlier dialog that swaps a player between the main team and the academy. It fetches its candidates, and posts
/// the swap itself.
class MovePlayer : public Modal {
  COMPONENT(MovePlayer)

 public:
  /// In the frame of `SetModal`.
  void Init(int movedPlayerID, bool isOnTeam);

 private:
  void Enable() override;

  void OnSuccess(const Json& results);
  void OnFail(const std::string& error);
  void ShowCandidate(size_t slot, const Player& candidate);
  void UpdatePlayerPositions();
  void Move(int candidateID);

  Needed<Label> subTitleTxt;
  // One of each for a slot.
  std::vector<Needed<Object>> playerHolders, spawnPoints;
  std::vector<Needed<Label>> playerNames, playerSpecs;
  std::vector<Needed<MainButton>> moveButtons;
  std::vector<Needed<Image>> playerPrimarySkillIcons, playerSecondarySkillIcons;
  Needed<Object> characterParent;

  int playerID = 0;
  bool on_team = false;
  bool hasMoved = false;
};

}  // namespace vexa

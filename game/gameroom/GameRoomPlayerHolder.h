#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
}

namespace vexa {

class GameRoom_Page;
class GameRoomPlayerDAO;
class MainButton;
class PlayerRolesElement;
class SwitchUIElement;
class TrainAndStreamRewardElement;
class TrainingAndStreamingData;

/// One slot of the gamer room's list: a player, his roles or his last result, and whether he streams or trains.
class GameRoomPlayerHolder : public Component {
  COMPONENT(GameRoomPlayerHolder)

 public:
  /// `clickCallback` gets the player's id.
  void Init(const GameRoomPlayerDAO& gameRoomPlayer, Ref<GameRoom_Page> parent, bool myTeam, int index,
            Callback<void(int)> clickCallback);
  /// For a slot without a player.
  void Hide();
  bool HasPicture() const;

  void UpdateTopSkills(const GameRoomPlayerDAO& gameRoomPlayer);
  // The result and the roles take turns.
  void ShowTrainAndStreamReward(const TrainingAndStreamingData& trainingAndStreamingData);
  void ShowPlayerRolesElement();

  bool hidden = false;

 private:
  void SetupSwitch(const GameRoomPlayerDAO& player, int index);
  void ColorIcons();
  void OnSwitched(int playerID, int index);

  Needed<Object> playerButtonParent, switchParent;
  Needed<MainButton> playerProfileButton;
  Needed<SwitchUIElement> switchUIElementBtn;
  Needed<Image> streamIcon, trainIcon, streamIconGlow, trainIconGlow;
  Needed<PlayerRolesElement> playerRolesElement;
  Needed<TrainAndStreamRewardElement> trainAndStreamReward;

  Ref<GameRoom_Page> parent;
};

}  // namespace vexa

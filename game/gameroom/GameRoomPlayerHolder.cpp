#include "game/gameroom/GameRoomPlayerHolder.h"

#include "engine/ui/RawImage.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/gameroom/training/TrainAndStreamRewardElement.h"
#include "game/squad/StreamOrTrain.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/ui/toolkit/SwitchUIElement.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoomPlayerHolder, Component, playerButtonParent, switchParent, playerProfileButton,
                   switchUIElementBtn, streamIcon, trainIcon, streamIconGlow, trainIconGlow, playerRolesElement,
                   trainAndStreamReward)

void GameRoomPlayerHolder::Init(const GameRoomPlayerDAO& gameRoomPlayer, Ref<GameRoom_Page> parent, bool myTeam,
                                int index, Callback<void(int)> clickCallback) {
  const int playerID = gameRoomPlayer.playerID();
  this->parent = std::move(parent);
  hidden = false;
  playerButtonParent->SetActive(true);
  // The button keeps its first picture, but a reload may give the slot to another player.
  if (playerProfileButton->playerID != playerID) playerProfileButton->pictureIsSet = false;
  playerProfileButton->UpdatePlayerID(playerID);
  playerProfileButton->Setup(gameRoomPlayer.nickname(), *gameRoomPlayer.appearance, [=] { clickCallback(playerID); });

  switchParent->SetActive(myTeam);
  if (myTeam) SetupSwitch(gameRoomPlayer, index);
  UpdateTopSkills(gameRoomPlayer);
  ShowPlayerRolesElement();
}

void GameRoomPlayerHolder::SetupSwitch(const GameRoomPlayerDAO& player, int index) {
  // First without a listener, or the switch would report its start as a flip.
  switchUIElementBtn->Init({}, player.isStreaming(), player.playerID(), index);
  switchUIElementBtn->Init({this, &GameRoomPlayerHolder::OnSwitched}, player.isStreaming(), player.playerID(), index);
  ColorIcons();
}

void GameRoomPlayerHolder::ColorIcons() {
  StreamOrTrain::LightIcons(switchUIElementBtn->on, *streamIcon, *streamIconGlow, *trainIcon, *trainIconGlow);
}

void GameRoomPlayerHolder::OnSwitched(int playerID, int) {
  ColorIcons();
  parent->SetPlayerStreamOrTrain(playerID, switchUIElementBtn->on);
}

void GameRoomPlayerHolder::Hide() {
  hidden = true;
  playerButtonParent->SetActive(false);
  switchParent->SetActive(false);
  playerRolesElement->GetObject().SetActive(false);
  trainAndStreamReward->GetObject().SetActive(false);
}

bool GameRoomPlayerHolder::HasPicture() const { return bool(playerProfileButton->playerPictureImage->GetTexture()); }

void GameRoomPlayerHolder::UpdateTopSkills(const GameRoomPlayerDAO& gameRoomPlayer) {
  playerRolesElement->SetData(gameRoomPlayer.GetRoleSkillSum());
}

void GameRoomPlayerHolder::ShowTrainAndStreamReward(const TrainingAndStreamingData& trainingAndStreamingData) {
  playerRolesElement->GetObject().SetActive(false);
  trainAndStreamReward->ShowTrainAndStreamReward(trainingAndStreamingData);
  trainAndStreamReward->GetObject().SetActive(true);
}

void GameRoomPlayerHolder::ShowPlayerRolesElement() {
  trainAndStreamReward->GetObject().SetActive(false);
  playerRolesElement->GetObject().SetActive(true);
}

}  // namespace vexa

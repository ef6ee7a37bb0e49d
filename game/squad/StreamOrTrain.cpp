#include "game/squad/StreamOrTrain.h"

#include "game/net/APICallManager.h"
#include "game/squad/SquadReplies.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa::StreamOrTrain {

namespace {

void Light(Image& icon, Image& glow, std::string_view glowColor, bool isLit) {
  glow.SetEnabled(isLit);
  glow.SetColor(ColorUtility::Instance().GetColor(glowColor));
  icon.SetColor(ColorUtility::Instance().GetColor(isLit ? "FullWhite" : "LightGrey"));
}

}  // namespace

void Send(int playerID, bool streaming) {
  const std::string id = std::to_string(playerID);
  APICallManager::Instance()->PostSetting(kSquadChanges + ("streaming of " + id),
                                          {{"player_id", id}, {"streaming", streaming ? "1" : "0"}},
                                          "player/set-streaming");
}

void LightIcons(bool streaming, Image& streamIcon, Image& streamGlow, Image& trainIcon, Image& trainGlow) {
  Light(streamIcon, streamGlow, "GameRoomPlayerStreamGlow80", streaming);
  Light(trainIcon, trainGlow, "GameRoomPlayerTrainGlow80", !streaming);
}

}  // namespace vexa::StreamOrTrain

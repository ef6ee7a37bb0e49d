#pragma once

#include "engine/ui/Image.h"
#include "game/Engine.h"

/// What the switches in the gamer room and in the squad's training tab share.
namespace vexa::StreamOrTrain {

/// Tells the server.
void Send(int playerID, bool streaming);
/// Lights the icon of the side that the switch is on, and dims the other.
void LightIcons(bool streaming, Image& streamIcon, Image& streamGlow, Image& trainIcon, Image& trainGlow);

}  // namespace vexa::StreamOrTrain

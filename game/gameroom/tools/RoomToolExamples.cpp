// The developers' scenes for the rooms, to which no menu leads: `./play --show GameRoom/Tools/RoomSet`.

#include "game/app/Preview.h"

namespace vexa {
namespace {

const Preview::Example examples[] = {{"GameRoom/Tools/RoomSet"}, {"GameRoom/Tools/FlightDemo"}};

}  // namespace
}  // namespace vexa

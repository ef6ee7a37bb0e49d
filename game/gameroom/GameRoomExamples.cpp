// The training's bar as it counts up by itself, and the room's reveal, for ./play --show.

#include "game/app/Preview.h"
#include "game/app/PreviewReply.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/TeamTrainingDAO.h"
#include "game/gameroom/training/TrainingSummationBar.h"

namespace vexa {
namespace {

Task ShowBar(Preview& preview) {
  return ShowWithReply(preview, "training/run-team-training", [](Object& copy, const Json& data) {
    const Ref<TrainingSummationBar> bar = copy.Get<TrainingSummationBar>();
    bar->Init(TeamTrainingDAO(Read<TeamTrainingDTO>(data)).results, {}, {});
    bar->DoShowSequence();
    bar->ShowCloseButton();
  });
}

PageOptions AsLastSeenAtTheFirstLevel() {
  PlayerPrefsManager::SetLastCheckedLevel(PlayerPrefsManager::CheckType::GameroomLevel, 1);
  return {};
}

const Preview::Example examples[] = {{"GameRoom/Training/Bar", ShowBar},
                                     {"Pages/GameRoom_Page#reveal", AsLastSeenAtTheFirstLevel}};

}  // namespace
}  // namespace vexa

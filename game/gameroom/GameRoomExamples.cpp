// The training's bar as it counts up by itself, the room's reveal and another club's room, for ./play --show.

#include "game/app/Preview.h"
#include "game/app/PreviewReply.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/TeamTrainingDAO.h"
#include "game/gameroom/training/TrainingSummationBar.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"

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

Task ShowRival(Preview& preview) {
  const auto rival = std::make_shared<int>();
  const auto pick = [rival](const Json& reply) {
    *rival = Team(Read<Records<TeamDTO>>(Member(reply, "data"), "teams").back()).teamID();
  };
  APICallManager::Instance()->Post("test/get-teams", {&preview, pick});
  co_await Until([&] { return *rival != 0; });
  preview.Show(PageOptions().Add("teamID", *rival));
}

const Preview::Example examples[] = {{"GameRoom/Training/Bar", ShowBar},
                                     {"Pages/GameRoom_Page#rival", ShowRival},
                                     {"Pages/GameRoom_Page#reveal", AsLastSeenAtTheFirstLevel}};

}  // namespace
}  // namespace vexa

// What `./play --show` puts into the squad's pages, dialogs and widgets.

#include "engine/core/Json.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/Preview.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/Team.h"
#include "game/squad/alteration/AlterationPlayerPanel.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/older/MovePlayer.h"
#include "game/squad/older/SellPlayerPanel.h"
#include "game/squad/older/TopSkillsElement.h"
#include "game/squad/onboarding/SelectStarPlayers_Page.h"
#include "game/squad/onboarding/StarPlayerCameraTween.h"
#include "game/squad/player/Player_Page.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {
namespace {

using Squad = std::vector<Player>;

/// Waits for the own team's players.
Task Fetch(Preview& preview, Squad& squad) {
  const auto fetched = std::make_shared<Squad>();
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS,
                                   {&preview, [fetched](const Json& reply) { *fetched = PlayersIn(reply); }});
  co_await Until([&] { return !fetched->empty(); });
  squad = *fetched;
}

template <void (*fill)(Object&, const Squad&)>
Task WithSquad(Preview& preview) {
  Squad squad;
  co_await Fetch(preview, squad);
  preview.Show([squad](Object& copy) { fill(copy, squad); });
}

void FillRoles(Object& widget, const Squad& squad) {
  widget.Get<PlayerRolesElement>()->SetData(squad.front().GetRoleSkillSum());
}

void FillSale(Object& dialog, const Squad& squad) {
  std::vector<std::int64_t> amounts;
  for (const Player& player : squad) amounts.push_back(player.sellValue());
  dialog.Get<TeamAlteration_Modal>()->Init(AlterationActions::SellAndReplace, squad, squad.back(), amounts, {}, {});
}

void FillMove(Object& dialog, const Squad& squad) {
  Squad academy = squad;
  std::erase_if(academy, std::mem_fn(&Player::onTeam));
  dialog.Get<TeamAlteration_Modal>()->Init(AlterationActions::Move, academy, squad.front(), {}, {}, {});
}

void FillPanel(Object& panel, const Squad& squad) {
  const Player& player = squad.front();
  panel.Get<CanvasGroup>()->SetAlpha(1);
  panel.Get<AlterationPlayerPanel>()->SetData(AlterationActions::SellAndReplace, player, player.sellValue(),
                                              panel.Add<TeamAlteration_Modal>(), true);
}

void FillOlderPanel(Object& panel, const Squad& squad) {
  const Ref<SellPlayerPanel> older = panel.Get<SellPlayerPanel>();
  older->SetData(AlterationActions::SellAndReplace, squad.front(), static_cast<int>(squad.front().sellValue()),
                 panel.Add<TeamAlteration_Modal>());
  older->ReloadPanel();
}

void FillOlderMove(Object& dialog, const Squad& squad) {
  dialog.Get<MovePlayer>()->Init(squad.front().playerID(), squad.front().onTeam());
}

void FillTopSkills(Object& widget, const Squad& squad) { widget.GetBelow<TopSkillsElement>()->SetData(&squad.front()); }

/// The page of the own squad's player at this position.
template <size_t position>
Task ShowOwnPlayer(Preview& preview) {
  Squad squad;
  co_await Fetch(preview, squad);
  preview.Show(PageOptions().Add("player_id", squad.at(position).playerID()));
}

Task ShowRival(Preview& preview) {
  const auto rival = std::make_shared<int>();
  const auto pick = [rival](const Json& reply) { *rival = PlayersIn(reply).front().playerID(); };
  const auto visit = [&preview, pick](const Json& reply) {
    const Team team(Read<Records<TeamDTO>>(Member(reply, "data"), "teams").back());
    APICallManager::Instance()->Post({{"team_id", std::to_string(team.teamID())}}, "team/get-game-room",
                                     {&preview, pick});
  };
  APICallManager::Instance()->Post("test/get-teams", {&preview, visit});
  co_await Until([&] { return *rival != 0; });
  preview.Show(PageOptions().Add("player_id", *rival));
}

/// Shortly after it has loaded, he takes off his first skin.
Task ShowPlayerTakingOffASkin(Preview& preview) {
  Squad squad;
  co_await Fetch(preview, squad);
  preview.Show(PageOptions().Add("player_id", squad.front().playerID()));
  co_await Seconds(2);
  const auto page = PageManager::Instance()->CurrentPageInfo().page.As<Player_Page>();
  if (page) page->UnsetSkinOnPlayer(squad.front().playerEquipment.skins.at(0).id());
}

/// T plays the camera's move and R takes it back; a hire stays on the page.
void TestStarPick(Object& copy) {
  const Ref<SelectStarPlayers_Page> page = copy.Get<SelectStarPlayers_Page>();
  page->testingMode = page->cameraTweenTool->ActivateTestMode = true;
}

const Preview::Example examples[] = {
    {"Pages/Player_Page", ShowOwnPlayer<0>},
    {"Pages/Player_Page#academy", ShowOwnPlayer<5>},
    {"Pages/Player_Page#rival", ShowRival},
    {"Pages/Player_Page#unknown", [] { return PageOptions(); }},
    {"Pages/Player_Page#unset-skin", ShowPlayerTakingOffASkin},
    {"Pages/SelectStarPlayers_Page#testing", TestStarPick},
    {"Controls/PlayerRoles", WithSquad<FillRoles>},
    {"Controls/PlayerRolesNamed", WithSquad<FillRoles>},
    {"Modals/TeamAlteration_Modal", WithSquad<FillSale>},
    {"Modals/TeamAlteration_Modal#move", WithSquad<FillMove>},
    {"Rows/squad/AlterationPlayerPanel", WithSquad<FillPanel>},
    {"Modals/older/MovePlayer", WithSquad<FillOlderMove>},
    {"Rows/squad/older/SellPlayerPanel", WithSquad<FillOlderPanel>},
    {"Rows/squad/older/TopSkillsElement", WithSquad<FillTopSkills>},
};

}  // namespace
}  // namespace vexa

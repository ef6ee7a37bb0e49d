#include "game/squad/player/Player_Page.h"

#include "engine/core/Log.h"
#include "engine/ui/ScrollView.h"
#include "game/app/DataManager.h"
#include "game/economy/PriceText.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/skins/selector/SkinFilter_Modal.h"
#include "game/skins/viewer/Skin3DViewer_New.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/Team.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/player/PlayerLoadoutPanel.h"
#include "game/squad/player/PlayerStage.h"
#include "game/squad/player/ScrollCameraV2.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Player_Page, GamePage, playerPanelHolder, unknownPlayerHolder, SubMenuesHolder, teamFlag,
                   playerNicknameTxt, teamName, playerFullNameAndAgeTxt, statFieldAmountTxts, playerRolesElement,
                   SellBtn, MoveBtn, LikeBtn, scrollCamera, TabSkinOwn, TabSkinOther, stage, RevealTab)

// Loading: the player, the team's skins, the squad.

void Player_Page::Init() {
  PageManager::ShowLoadingOverlay();
  const PageOptions options = PageManager::Instance()->GetPageOptions();
  playerID = options.GetInt("player_id");
  const SharedJson* players = options.GetObject<SharedJson>("players");
  playersData = players && !reloadedAfterPlayerSwap ? *players : nullptr;
  GetPlayer();
}

void Player_Page::GetPlayer() {
  // The way back leads here while he is being sold.
  APICallManager::Instance()->PostAfter(kPlayerChanges, {{"player_id", std::to_string(playerID)}}, ApiCalls::GET_PLAYER,
                                        {this, &Player_Page::OnSuccessGetPlayer});
}

void Player_Page::OnSuccessGetPlayer(const Json& results) {
  const Json& data = Member(results, "data");
  if (JsonUtility::IsNull(data, "player")) return ShowUnknownPlayer();
  playerData = Player(Read<PlayerDTO>(data, "player"));
  if (!playerData.team) return ShowNoTeamView();
  ShowTeamView();
  APICallManager::Instance()->Post(ApiCalls::GET_SKINS, {this, &Player_Page::OnSuccessPopulateSkinList});
}

void Player_Page::OnSuccessPopulateSkinList(const Json& results) {
  if (JsonUtility::NotNull(Member(results, "data"), "skins")) skinClassList = SkinsIn(results);
  if (playersData && IsArray(*playersData))
    return FinishLoading(WrapAll<Player>(Read<Records<PlayerDTO>>(*playersData)));
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS,
                                   {this, [this](const Json& reply) { FinishLoading(PlayersIn(reply)); }},
                                   {this, &Player_Page::GetPlayersOnFail});
}

void Player_Page::GetPlayersOnFail(const std::string& error) {
  Log::Info(Format("Failed to Get Players for moving player {0}     Error message: {1}", playerID, error));
  PageManager::HideLoadingOverlay();
}

void Player_Page::FinishLoading(std::vector<Player> squad) {
  InitializeBtn(std::move(squad));
  const bool teamIsKnown = playerData.team && playerData.team->teamID() != 0;
  TabSkinOwn->SetActive(teamIsKnown && IsOwnTeam());
  TabSkinOther->SetActive(teamIsKnown && !IsOwnTeam());
  PageManager::HideLoadingOverlay();
}

// The views.

bool Player_Page::IsOwnTeam() const {
  return playerData.team && playerData.team->teamID() == DataManager::Instance().GetUser().id;
}

void Player_Page::ShowTeamView() {
  scrollCamera->Init();
  teamName->SetPlainText(playerData.team->teamName());
  SetTextData();
  if (IsOwnTeam())
    TabSkinOwn->SetUpItemButtons({this, [this](int skinType) { SkinFilter_Modal::OpenForWeapon(this, skinType); }});

  PlayerLoadoutPanel& loadout = IsOwnTeam() ? *TabSkinOwn : *TabSkinOther;
  const bool hasEquipment = playerData.GetDataTransferObject().equipment.has_value();
  stage->Show(playerData, hasEquipment ? loadout.Show(playerData.playerEquipment) : std::vector<Skin>());
}

void Player_Page::ShowNoTeamView() {
  HideSubMenus();
  const bool isRetired = playerData.status() == "retired";
  teamName->SetText(LocalizeHelper::Get(isRetired ? "Players/Stamps/Retired" : "Players/No Team Affiliation"));
  SetTextData();
  stage->Show(playerData, {});
  for (const Ref<MainButton>& button : {SellBtn, MoveBtn, LikeBtn}) button->SetActive(false);
  PageManager::HideLoadingOverlay();
}

void Player_Page::ShowUnknownPlayer() {
  playerPanelHolder->SetActive(false);
  unknownPlayerHolder->SetActive(true);
  HideSubMenus();
  PageManager::HideLoadingOverlay();
}

void Player_Page::RevealTab() {
  constexpr float kNearTop = 0.9f, kGlideSpeed = 480;
  if (scrollRect->VerticalPosition() > kNearTop) scrollRect->SetVelocity({0, kGlideSpeed});
}

void Player_Page::HideSubMenus() {
  SubMenuesHolder->SetActive(false);
  scrollRect->SetVerticalPosition(1);
  scrollRect->SetVertical(false);
}

std::string Player_Page::GetColorByValue(float value) {
  const float shown = static_cast<float>(ParseNumber(FormatGeneral(value)).value_or(value));
  return Format("<color={0}>{1}</color>",
                shown < 50   ? "white"
                : shown < 75 ? "#6fff00"
                             : "green",
                SquadTexts::Whole(shown));
}

void Player_Page::SetTextData() {
  teamFlag->SetActive(bool(playerData.team));
  if (playerData.team) teamFlag->SetSprite(FlagConfig().GetFlagSprite(playerData.team->country()));
  playerNicknameTxt->SetPlainText(playerData.nickname());
  playerFullNameAndAgeTxt->SetText(SquadTexts::FullNameAndAge(playerData));
  if (playerData.GetDataTransferObject().skill_attributes)
    for (int skillIndex = 0; const Ref<Label>& label : statFieldAmountTxts)
      label->SetText(GetColorByValue(playerData.skills.GetSkillFromIndex(++skillIndex)));
  playerRolesElement->SetData(playerData.GetRoleSkillSum());
}

// Selling and moving.

void Player_Page::InitializeBtn(std::vector<Player> squad) {
  std::erase_if(squad, [this](const Player& mate) { return mate.onTeam() == playerData.onTeam(); });
  const bool isOwn = IsOwnTeam();
  SellBtn->SetActive(isOwn && !playerData.onTeam());
  MoveBtn->SetActive(isOwn && !squad.empty());
  LikeBtn->SetActive(!isOwn);

  SellBtn->Setup(Format("{0} {1}", LocalizeHelper::Get("Game/Sell"), PriceText(playerData.sellValue())), false,
                 MainButtonColorPreset::BLUE_ALTERNATIVE, MainButtonSpritePreset::FORM, {this, &Player_Page::Sell});
  MoveBtn->Setup(LocalizeHelper::Get("Game/Move") + ": " + playerData.nickname(),
                 {this, [this, candidates = std::move(squad)] { OpenMoveDialog(candidates); }});
}

void Player_Page::Sell() {
  const std::string id = std::to_string(playerID);
  // First, so that the silence of the sale is told there.
  PageManager::Instance()->ReplacePage(PageState::GAMEROOM);
  APICallManager::Instance()->PostDeed(kPlayerChanges + ("sale of " + id), {{"player_id", id}}, ApiCalls::SELL_PLAYER);
}

void Player_Page::OpenMoveDialog(const std::vector<Player>& candidates) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<TeamAlteration_Modal>(ModalType::TEAM_ALTERATION)
      ->Init(AlterationActions::Move, candidates, playerData, {}, {}, {this, &Player_Page::MoveAndSwitch});
  modals->Show();
}

void Player_Page::MoveAndSwitch(int chosenID) {
  const auto reload = [this](const Json&) {
    reloadedAfterPlayerSwap = true;
    Init();
  };
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostInTurn(kLineUp,
                                         {{"player_in", std::to_string(playerData.onTeam() ? chosenID : playerID)},
                                          {"player_out", std::to_string(playerData.onTeam() ? playerID : chosenID)}},
                                         ApiCalls::SWAP_PLAYERS_IN_OUT, {this, reload});
}

// Skins.

void Player_Page::SelectSkinModalCallback(const Skin& skin, const Ref<Texture>&,
                                          const std::shared_ptr<SkinFilterSettings>&) {
  PageManager::ShowLoadingOverlay();
  StartTask(SetSkinOnPlayer(skin.id()));
  ModalManager::Instance()->Hide();
}

Task Player_Page::SetSkinOnPlayer(int skinID) {
  co_await Seconds(1);
  const WebFields fields = {{"player_id", std::to_string(playerID)}, {"skin_id", std::to_string(skinID)}};
  APICallManager::Instance()->PostInTurn(kEquippedSkins, fields, ApiCalls::SET_SKIN,
                                         {this, [this](const Json&) { GetPlayer(); }});
}

void Player_Page::UnsetSkinOnPlayer(int skinID) {
  APICallManager::Instance()->PostInTurn(kEquippedSkins, {{"skin_id", std::to_string(skinID)}}, ApiCalls::UNSET_SKIN,
                                         {this, [this](const Json&) { GetPlayer(); }});
}

void Player_Page::ShowSkinDetails(const Skin& skin) { Skin3DViewer_New::OpenOwned(this, skin, playerData, false); }

}  // namespace vexa

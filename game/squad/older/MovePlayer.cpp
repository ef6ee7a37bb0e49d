#include "game/squad/older/MovePlayer.h"

#include "engine/core/Log.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/SquadStage.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/roles/IconsConfig.h"
#include "game/squad/roles/RoleRanking.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(MovePlayer, Modal, subTitleTxt, playerHolders, spawnPoints, playerNames, playerSpecs, moveButtons,
                   playerPrimarySkillIcons, playerSecondarySkillIcons, characterParent)

namespace {

constexpr int kCharacterLayer = 16;
constexpr char selectedOnAcademyTitleString[] = "Select a player to move to the Academy";
constexpr char selectedOnTeamTitleString[] = "Select a player to move up to your Main Team";

std::string RoleLine(const RoleSkill& role) {
  constexpr const char* kNames[] = {"Leader", "Support", "Streamer", "Rifler", "Sniper"};
  return Format("{0} {1}", kNames[static_cast<int>(role.Type)], SquadTexts::Number(role.Amount));
}

/// None where the slots' own places hold.
std::vector<float> SpreadOf(int characters) {
  switch (characters) {
    case 1: return {0};
    case 2: return {-298, 298};
    case 3: return {-400, 0, 400};
    case 4: return {-450, -145, 145, 450};
    default: return {};
  }
}

void SetX(Object& object, float x) { object.SetLocalPosition({x, object.LocalPosition().y, object.LocalPosition().z}); }

}  // namespace

void MovePlayer::Init(int movedPlayerID, bool isOnTeam) {
  playerID = movedPlayerID;
  on_team = isOnTeam;
}

void MovePlayer::Enable() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS, {this, &MovePlayer::OnSuccess}, {this, &MovePlayer::OnFail});
}

void MovePlayer::OnSuccess(const Json& results) {
  // The swap's answer lists nobody, and would empty the dialog while it fades.
  if (hasMoved) return;
  std::vector<Player> candidates = PlayersIn(results);
  std::erase_if(candidates, [this](const Player& player) { return player.onTeam() == on_team; });

  characterParent->DestroyChildren();
  for (size_t slot = 0; slot < playerHolders.size(); ++slot) {
    playerHolders[slot]->SetActive(slot < candidates.size());
    if (slot < candidates.size()) ShowCandidate(slot, candidates[slot]);
  }
  subTitleTxt->SetText(on_team ? selectedOnTeamTitleString : selectedOnAcademyTitleString);
  UpdatePlayerPositions();
  PageManager::HideLoadingOverlay();
}

void MovePlayer::OnFail(const std::string& error) {
  Log::Info(Format("Failed moving player {0}     Error message: {1}", playerID, error));
  PageManager::HideLoadingOverlay();
}

void MovePlayer::ShowCandidate(size_t slot, const Player& candidate) {
  const auto roles = RankRoles(candidate.GetRoleSkillSum());
  playerNames.at(slot)->SetPlainText(candidate.nickname());
  playerSpecs.at(slot)->SetText(RoleLine(roles[0]) + "\n" + RoleLine(roles[1]));
  playerPrimarySkillIcons.at(slot)->SetSprite(IconsConfig::GetRoleSprite(roles[0].Type));
  playerSecondarySkillIcons.at(slot)->SetSprite(IconsConfig::GetRoleSprite(roles[1].Type));
  moveButtons.at(slot)->Setup("Move", {this, [this, id = candidate.playerID()] { Move(id); }});
  SquadStage::Stand(SquadStage::Build(candidate), characterParent, *spawnPoints.at(slot), kCharacterLayer);
}

void MovePlayer::UpdatePlayerPositions() {
  for (int slot = 0; const float x : SpreadOf(characterParent->ChildCount())) {
    SetX(*characterParent->Child(slot), x);
    SetX(*playerHolders.at(slot++), x);
  }
}

void MovePlayer::Move(int candidateID) {
  if (std::exchange(hasMoved, true)) return;
  APICallManager::Instance()->PostInTurn(kLineUp,
                                         {{"player_in", std::to_string(on_team ? candidateID : playerID)},
                                          {"player_out", std::to_string(on_team ? playerID : candidateID)}},
                                         ApiCalls::SWAP_PLAYERS_IN_OUT, {this, &MovePlayer::OnSuccess});
  Close();
}

}  // namespace vexa

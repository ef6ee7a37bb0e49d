/*
 * Asks the server for the players whenever the page is enabled, and fills two columns of names
 * from the reply, split by whether a player is on the team. One team member is also built as a
 * character and put at the spawn point. That character is kept between replies, and is replaced
 * when a new one is shown.
 */
#include "game/gameroom/older/StreamingRoom_Page.h"

#include "engine/ui/Label.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/PhotoShoot.h"
#include "game/gameroom/GameRoomPlayerDAO.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(StreamingRoom_Page, GamePage, mainPlayers, acadPlayers, characterParent, spawnPoint, CLSetting)

namespace {

/// A label without a name hides, with the plate that it stands on.
void WriteNames(const std::vector<Needed<Label>>& labels, const std::vector<std::string>& names) {
  // The labels set the limit: with 5 labels and 3 names the last two plates hide, and with 7 names
  // the last two are not shown.
  for (std::size_t place = 0; place < labels.size(); ++place) {
    labels[place]->GetObject().Parent()->SetActive(place < names.size());
    if (place < names.size()) labels[place]->SetText(names[place]);
  }
}

}  // namespace

void StreamingRoom_Page::GetPlayers() {
  APICallManager::Instance()->Post(ApiCalls::GET_PLAYERS, {this, &StreamingRoom_Page::OnSuccess});
}

void StreamingRoom_Page::OnSuccess(const Json& reply) {
  const Json& players = Member(RequiredMember(reply, "data"), "players");
  // Without players the names and the character stay as they were, but the overlay still goes.
  if (!IsNull(players)) ShowPlayers(players);
  PageManager::HideLoadingOverlay();
}

void StreamingRoom_Page::ShowPlayers(const Json& players) {
  std::vector<std::string> mainNames, acadNames;
  const Json* streamer = nullptr;
  for (const Json& player : Elements(players)) {
    // A player who lacks either value appears in neither column and can't become the streamer.
    if (IsNull(Member(player, "nickname")) || IsNull(Member(player, "on_team"))) continue;
    const bool onTeam = Read<bool>(player, "on_team");
    (onTeam ? mainNames : acadNames).push_back(Read<std::string>(player, "nickname"));
    // Each later team member overwrites this, so the last one wins. It points into the reply, and
    // is used before this call returns.
    if (onTeam) streamer = &player;
  }
  if (streamer) ShowCharacter(*streamer);
  WriteNames(mainPlayers, mainNames);
  WriteNames(acadPlayers, acadNames);
}

void StreamingRoom_Page::ShowCharacter(const Json& player) {
  if (activeCharacter) activeCharacter->Destroy();
  CharacterCreator& creator = *PageManager::Instance()->photoShoot->characterCreator;
  const auto appearance = GameRoomPlayerDAO(std::make_shared<PlayerDTO>(Read<PlayerDTO>(player))).appearance;
  activeCharacter = appearance ? creator.CreateCharacter(*appearance) : creator.CreateCharacter();
  CLSetting->Place(activeCharacter);
  // The transform is written after the parent is set, so the spawn point's world position and
  // rotation hold whatever the parent's own are.
  activeCharacter->SetParent(characterParent);
  activeCharacter->SetPosition(spawnPoint->Position());
  activeCharacter->SetRotation(spawnPoint->Rotation());
  activeCharacter->SetLocalScale(spawnPoint->LocalScale());
  activeCharacter->SetLayerWithChildren(PhotoShoot::kCharacterLayer);
}

}  // namespace vexa

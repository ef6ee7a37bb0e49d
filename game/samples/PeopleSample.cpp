/*
 * Fetches the teams once, then one squad at a time as the user turns through them. `OnTeams`
 * stores the list and calls `Turn`, which moves `shown` and requests that team's players;
 * `OnSquad` rebuilds the cards and the line-up from the reply.
 */
#include "game/samples/PeopleSample.h"

#include "engine/core/Json.h"
#include "engine/ui/Label.h"
#include "game/app/Preview.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/PhotoShoot.h"
#include "game/character/PhotoShootRequester.h"
#include "game/identity/LogoShootRequester.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PeopleSample, Component, teamName, teamNumber, teamLogo, cardTemplate, cards, lineUp, places, Turn)

namespace {

const Preview::Example example("Samples/People");

}  // namespace

void PeopleSample::Start() { APICallManager::Instance()->Post("test/get-teams", {this, &PeopleSample::OnTeams}); }

void PeopleSample::OnTeams(const Json& reply) {
  teams = WrapAll<TeamBase>(Read<Records<TeamDTO>>(Member(reply, "data"), "teams"));
  Turn(0);
}

void PeopleSample::Turn(int steps) {
  // Covers a turn before the teams have come, and keeps the remainder below from dividing by zero.
  if (teams.empty()) return;
  const int count = static_cast<int>(teams.size());
  // Adding `count` keeps a step back from going negative: with 5 teams, 0 - 1 + 5 gives 4, and 4 +
  // 1 + 5 wraps to 0.
  shown = (shown + steps + count) % count;
  APICallManager::Instance()->Post({{"team_id", std::to_string(teams[shown].teamID())}}, "team/get-game-room",
                                   {this, [this, place = shown](const Json& reply) { OnSquad(place, reply); }});
}

void PeopleSample::OnSquad(int place, const Json& reply) {
  // After quick turns, a reply for a team that is no longer shown is dropped.
  if (place != shown) return;
  const Json& data = RequiredMember(reply, "data");
  const Team team(Read<TeamDTO>(data, "team"));
  teamName->SetPlainText(team.teamName());
  teamNumber->SetPlainText(Format("{0} / {1}", shown + 1, teams.size()));
  teamLogo->Init(team.logo(), team, true);

  cards->DestroyChildren();
  std::vector<CharacterAppearanceSettings> five;
  for (Player& player : WrapAll<Player>(Read<Records<PlayerDTO>>(data, "players"))) {
    player.SetTeam(team);
    AddCard(player);
    // The limit is the number of places, so `places` isn't indexed past its end below.
    if (player.onTeam() && five.size() < places.size()) five.push_back(*player.appearance);
  }

  lineUp->DestroyChildren();
  for (const Ref<Object>& character : PageManager::Instance()->photoShoot->characterCreator->CreateCharacters(five)) {
    // The child count is the index of the next free place, so it must be read before `SetParent`
    // raises it.
    const Ref<CharacterLocation> location = places[lineUp->ChildCount()];
    character->SetParent(lineUp);
    location->Place(character);
    StartTask(Reveal(character));
  }
}

void PeopleSample::AddCard(const Player& player) {
  const Ref<Object> card = cardTemplate->Instantiate(cards);
  card->GetBelow<Label>()->SetPlainText(player.nickname());
  card->GetBelow<PhotoShootRequester>()->Init(*player.appearance);
}

Task PeopleSample::Reveal(Ref<Object> character) {
  character->SetActive(false);
  co_await PhotoShoot::WaitForTShirtToBeReady(character);
  // Another turn may have destroyed the character during the wait.
  if (character) character->SetActive(true);
}

}  // namespace vexa

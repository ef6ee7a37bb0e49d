/*
 * Presents one player as a standing character beside his name, age, flag, rating and two best
 * roles. Load fills the texts over several frames and spawns the character last, so a set
 * spawnedCharacter also means that the texts are there. This class also removes the character:
 * before a new one is spawned, after it has slid out, and when loading stops.
 */
#include "game/matchday/prematch/stars/PrematchStarPlayerInfo.h"

#include <algorithm>
#include <functional>

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/matchday/prematch/PrematchRoles.h"
#include "game/squad/SquadStage.h"
#include "game/squad/SquadTexts.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr int kCharacterLayer = 5;

// The word serves both as the end of the text key and as the name that selects the icon.
struct Role {
  std::string word;
  float value;
};

std::vector<Role> RolesByValue(const Player& player) {
  std::vector<Role> roles = {{"Sniper", player.awperRoleSkillSum()},
                             {"Rifler", player.riflerRoleSkillSum()},
                             {"Leader", player.iglRoleSkillSum()},
                             {"Support", player.supportRoleSkillSum()}};
  // Highest first, and equal values keep the order above: sniper 60, rifler 75, leader 60 and
  // support 40 give rifler, sniper, leader, support.
  std::ranges::stable_sort(roles, std::greater(), &Role::value);
  return roles;
}

}  // namespace

DESCRIBE_COMPONENT(PrematchStarPlayerInfo, PrematchPart, characterHolderStartXPosition, uiElementsStartXPosition,
                   infoHolder, characterHolder, characterSpawnpoint, playerNicknameTxt, playerFullNameAndAgeTxt,
                   playerRatingLabel, playerRatingValueTxt, highestRole0NameTxt, highestRole0ValueTxt,
                   highestRole1NameTxt, highestRole1ValueTxt, flagIcon, highestRole0Icon, highestRole1Icon, roleAtlas)

Task PrematchStarPlayerInfo::Load(Player player) {
  playerNicknameTxt->SetPlainText(player.nickname());
  playerFullNameAndAgeTxt->SetText(SquadTexts::FullNameAndAge(player));
  co_await EndOfFrame();
  flagIcon->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(player.country()));
  co_await EndOfFrame();
  playerRatingLabel->SetText(LocalizeHelper::Get("Game/Rating"));
  playerRatingValueTxt->SetText(SquadTexts::Number(player.stats.averageRating()));
  co_await EndOfFrame();

  const std::vector<Role> roles = RolesByValue(player);
  const auto show = [this](const Role& role, Label& name, Label& value, Image& icon) {
    name.SetText(LocalizeHelper::Get("Game/" + role.word));
    value.SetText(SquadTexts::Number(role.value));
    icon.SetSprite(PrematchRoles::GetRoleIcon(*roleAtlas, role.word));
  };
  // The list holds all four roles whatever their values, so the first two entries exist.
  show(roles[0], *highestRole0NameTxt, *highestRole0ValueTxt, *highestRole0Icon);
  co_await EndOfFrame();
  show(roles[1], *highestRole1NameTxt, *highestRole1ValueTxt, *highestRole1Icon);
  co_await EndOfFrame();

  // Both holders go to their start positions before the character is put into one of them, so that
  // it does not appear in its final place first.
  SetX(*infoHolder, uiElementsStartXPosition);
  SetX(*characterHolder, characterHolderStartXPosition);
  co_await EndOfFrame();
  // Removes the character of an earlier load, so that two do not stand in the holder.
  DestroyCharacter();
  spawnedCharacter =
      SquadStage::Stand(SquadStage::Build(*player.appearance), characterHolder, *characterSpawnpoint, kCharacterLayer);
}

void PrematchStarPlayerInfo::MoveIntoViewSequence() {
  SlideTo(characterHolder, 0);
  // The texts follow the character after 0.75.
  SlideTo(infoHolder, 0).After(0.75f);
}

void PrematchStarPlayerInfo::MovePlayerOutOfViewSequence() {
  // Only the character leaves, while the texts stay. It is destroyed when the movement has ended,
  // so that it does not vanish in view.
  SlideTo(characterHolder, characterHolderStartXPosition)
      .With(Ease::InCubic)
      .Then({this, &PrematchStarPlayerInfo::DestroyCharacter});
}

void PrematchStarPlayerInfo::StopLoading(Callback<> loadingStoppedCallback) {
  // Comes first, as a running slide-out would otherwise still move the holder and call
  // DestroyCharacter at its end.
  StopRunningTweens();
  DestroyCharacter();
  PrematchPart::StopLoading(std::move(loadingStoppedCallback));
}

void PrematchStarPlayerInfo::DestroyCharacter() {
  // Loading can stop before a character has been spawned, and then there is nothing to destroy.
  if (spawnedCharacter) spawnedCharacter->Destroy();
}

}  // namespace vexa

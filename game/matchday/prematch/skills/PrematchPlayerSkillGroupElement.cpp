/*
 * Shows one player with his rating, the value of his main role and, for a leader, his value as
 * leader. Nothing is compared here: the marks that the group has worked out decide which role is
 * shown and which values are highlighted. Init fills everything and then moves the place back to
 * its start position.
 */
#include "game/matchday/prematch/skills/PrematchPlayerSkillGroupElement.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/character/PhotoShootRequester.h"
#include "game/matchday/prematch/PrematchRoles.h"
#include "game/squad/SquadTexts.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

namespace {

using Mark = PrematchPlayerSkillGroup::PlayerSkillElementRole;

// Ties the two marks of a role to the word that selects its icon and to the function that gives
// its value.
struct MainRole {
  Mark better, plain;
  std::string_view word;
  PrematchRoles::ValueOf value;
};
// Leader and rating are not in the table, because they have labels and icons of their own.
constexpr MainRole kMainRoles[] = {{Mark::Rifler_High, Mark::Rifler, "Rifler", PrematchRoles::Rifler},
                                   {Mark::Support_High, Mark::Support, "Support", PrematchRoles::Support},
                                   {Mark::Sniper_High, Mark::Sniper, "Sniper", PrematchRoles::Sniper}};

bool Holds(const std::vector<Mark>& marks, Mark mark) { return std::ranges::find(marks, mark) != marks.end(); }

// The colour is set in both cases, so that an element filled again loses an earlier highlight.
void ShowValue(Label& label, Image& icon, float value, bool isBetter) {
  const Color color = isBetter ? PrematchPart::Highlight() : Color();
  label.SetText(SquadTexts::Number(value));
  label.SetColor(color);
  icon.SetColor(color);
}

}  // namespace

DESCRIBE_COMPONENT(PrematchPlayerSkillGroupElement, PrematchPart, playerFaceIcon, index, animationObjectStartXPosition,
                   animationObject, iglRoleHolder, playerNicknameTxt, playerRatingValueTxt, highestRoleValueTxt,
                   iglRoleValueTxt, flagIcon, playerRatingIcon, highestRoleIcon, iglRoleIcon, roleAtlas)

std::string_view PrematchPlayerSkillGroupElement::OverallHighestStatToString(
    PrematchPlayerSkillGroup::OverallHighestStat highestStat) {
  // The order must follow OverallHighestStat, whose number is used as the index: Support is 3 and
  // gives the fourth word.
  constexpr std::string_view kWords[] = {"", "Rating", "Rifler", "Support", "Sniper", "Leader"};
  const auto position = static_cast<size_t>(highestStat);
  // A number beyond the table gives an empty word instead of reading past its end.
  return position < std::size(kWords) ? kWords[position] : "";
}

void PrematchPlayerSkillGroupElement::Init(const Player& playerData, const Marks& elementRoles) {
  // The player must have an appearance, as it is dereferenced here.
  playerFaceIcon->Init(*playerData.appearance);
  playerNicknameTxt->SetPlainText(playerData.nickname());
  flagIcon->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(playerData.country()));
  ShowValue(*playerRatingValueTxt, *playerRatingIcon, playerData.stats.averageRating(),
            Holds(elementRoles, Mark::Rating_High));
  SetHighestStat(playerData, elementRoles);
  const bool leadsBetter = Holds(elementRoles, Mark::Leader_High);
  // Role values are rounded down, so 71.8 is shown as 71. The rating above is passed on as it is.
  ShowValue(*iglRoleValueTxt, *iglRoleIcon, std::floor(playerData.iglRoleSkillSum()), leadsBetter);
  // The leader's value is filled in for everyone, but its holder appears only with one of the two
  // leader marks.
  iglRoleHolder->SetActive(leadsBetter || Holds(elementRoles, Mark::Leader));
  PrepareToRedoSequence();
}

// Stops at the first role in the table that is marked. PickRoles gives each player exactly one of
// them; without any, icon and value stay as they were.
void PrematchPlayerSkillGroupElement::SetHighestStat(const Player& playerData, const Marks& elementRoles) {
  for (const MainRole& role : kMainRoles) {
    const bool isBetter = Holds(elementRoles, role.better);
    // The better mark replaces the plain one and does not come in addition to it, so both have to
    // be looked for.
    if (!isBetter && !Holds(elementRoles, role.plain)) continue;
    highestRoleIcon->SetSprite(PrematchRoles::GetRoleIcon(*roleAtlas, role.word));
    return ShowValue(*highestRoleValueTxt, *highestRoleIcon, std::floor(role.value(playerData)), isBetter);
  }
}

}  // namespace vexa

/*
 * Ranks a player's roles by their summed skill and writes the ranking into labels and icons, the
 * highest first. SetData rebuilds the list, sorts it and then fills the widgets place by place.
 * The role names in the table also serve as the keys by which GetSkillIcon finds a sprite, so a
 * name changed there changes the sprite asked for.
 */
#include "game/squad/older/TopSkillsElement.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/squad/Player.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/roles/RoleRanking.h"

namespace vexa {

DESCRIBE_COMPONENT(TopSkillsElement, Component, SkillRatingValues, SkillIconsList, SkillIcons)

namespace {

struct NamedRole {
  std::string_view name;
  RoleSkillTypes role;
};

constexpr NamedRole kRoles[] = {{"Rifler", RoleSkillTypes::Rifle},
                                {"Support", RoleSkillTypes::Support},
                                {"Leader", RoleSkillTypes::Leader},
                                {"Sniper", RoleSkillTypes::Sniper},
                                {"Streamer", RoleSkillTypes::Stream}};

}  // namespace

void TopSkillsElement::SetData(const Player* playerData) {
  skillTypeRankSumList.clear();
  if (!playerData) return;
  for (int id = 0; const auto& [name, role] : kRoles)
    skillTypeRankSumList.emplace_back(id++, TypeRank::Names{std::string(name), "", ""},
                                      RoleAmount(playerData->GetRoleSkillSum(), role), role, false);
  // The sort is stable, so roles with equal sums keep the table's order: a Rifler and a Sniper
  // both at 40 show the Rifler first.
  std::ranges::stable_sort(skillTypeRankSumList, std::greater(), &TypeRank::Score);

  for (size_t place = 0; place < skillTypeRankSumList.size(); ++place) {
    const TypeRank& row = skillTypeRankSumList[place];
    // Labels and icons are bounded separately, so a template may have fewer of either than there
    // are roles.
    if (place < SkillRatingValues.size()) SkillRatingValues[place]->SetText(SquadTexts::Number(row.Score));
    if (place < SkillIconsList.size()) SkillIconsList[place]->SetSprite(GetSkillIcon(row.Name.nickname));
  }
}

Ref<Sprite> TopSkillsElement::GetSkillIcon(std::string_view skillName) const {
  // The match is exact and minds the case: "Rifler" asks the atlas for "role_rifler", while
  // "rifler" gets an empty reference.
  if (std::ranges::count(kRoles, skillName, &NamedRole::name) == 0) return {};
  return SkillIcons->GetSprite("role_" + ToLower(skillName));
}

}  // namespace vexa

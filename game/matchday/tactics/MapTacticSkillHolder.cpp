#include "game/matchday/tactics/MapTacticSkillHolder.h"

#include <algorithm>

#include "game/squad/Player.h"
#include "game/squad/SquadTexts.h"

namespace vexa {
namespace {

struct Skill {
  std::string_view wireName, icon;
  float (*valueOf)(const Player&);
};

/// In the order of `TacticSkillType`, whose last member has no entry.
constexpr Skill kSkills[] = {
    {"rifle", "weapon_icon_ak47", [](const Player& player) { return player.riflerRoleSkillSum(); }},
    {"sniper", "weapon_icon_awp", [](const Player& player) { return player.awperRoleSkillSum(); }},
    {"support", "weapon_icon_ump", [](const Player& player) { return player.supportRoleSkillSum(); }},
    {"control", "skill_icon_control", [](const Player& player) { return player.skills.control(); }},
    {"reflexes", "skill_icon_reflexes", [](const Player& player) { return player.skills.reflexes(); }},
    {"crosshair", "skill_icon_crosshair_positioning",
     [](const Player& player) { return player.skills.crosshairPosition(); }},
    {"communication", "skill_icon_communication", [](const Player& player) { return player.skills.communication(); }},
    {"morale", "skill_icon_morale", [](const Player& player) { return player.skills.morale(); }},
    {"calling", "skill_icon_calling", [](const Player& player) { return player.skills.calling(); }},
    {"movement", "skill_icon_movement", [](const Player& player) { return player.skills.movement(); }},
    {"gamesense", "skill_icon_gamesense", [](const Player& player) { return player.skills.gameSense(); }},
    {"grenades", "skill_icon_grenades", [](const Player& player) { return player.skills.grenades(); }},
    {"charisma", "skill_icon_charisma", [](const Player& player) { return player.skills.charisma(); }},
    {"channelmeta", "skill_icon_channel_meta", [](const Player& player) { return player.skills.channelMeta(); }},
    {"enthusiasm", "skill_icon_enthusiasm", [](const Player& player) { return player.skills.enthusiasm(); }}};
static_assert(std::size(kSkills) == static_cast<size_t>(MapTacticSkillHolder::TacticSkillType::Unused));

}  // namespace

DESCRIBE_COMPONENT(MapTacticSkillHolder, Component, selectedSkillType, icon, skillAmountTxt, graficsParent, iconAtlas,
                   index)

MapTacticSkillHolder::TacticSkillType MapTacticSkillHolder::GetTypeFromString(std::string_view name) {
  return static_cast<TacticSkillType>(std::ranges::find(kSkills, name, &Skill::wireName) - kSkills);
}

void MapTacticSkillHolder::Init(const Player* playerClass, TacticSkillType tacticSkillType) {
  if (selectedSkillType != TacticSkillType::Unused) selectedSkillType = tacticSkillType;
  Init(playerClass);
}

void MapTacticSkillHolder::Init(const Player* playerClass) {
  icon->SetSprite(GetSkillSpriteFromName());
  SetSkillText(playerClass);
  graficsParent->SetActive(selectedSkillType != TacticSkillType::Unused);
}

float MapTacticSkillHolder::GetSkillAmountFromType(const Player* playerClass) {
  const bool counts = playerClass && selectedSkillType != TacticSkillType::Unused;
  return skillAmount = counts ? kSkills[static_cast<int>(selectedSkillType)].valueOf(*playerClass) : 0;
}

void MapTacticSkillHolder::SetSkillText(const Player* playerClass) {
  skillAmountTxt->SetText(SquadTexts::Number(GetSkillAmountFromType(playerClass)));
}

Ref<Sprite> MapTacticSkillHolder::GetSkillSpriteFromName() const {
  if (selectedSkillType == TacticSkillType::Unused) return {};
  return iconAtlas->GetSprite(kSkills[static_cast<int>(selectedSkillType)].icon);
}

}  // namespace vexa

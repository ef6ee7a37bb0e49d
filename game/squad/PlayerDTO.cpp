#include "game/squad/PlayerDTO.h"

#include "game/character/CharacterAppearanceSettings.h"
#include "game/squad/TeamDTO.h"

namespace vexa {

namespace {

SkillMap SkillMapOf(const SharedJson& raw) { return raw ? Read<SkillMap>(*raw) : SkillMap(); }

}  // namespace

DESCRIBE_APART(PlayerDTO, id, firstname, lastname, nickname, country, price, sell_value, age, on_team, signed_,
               tutorial_modified, status, is_streaming, tagline, stats, weapon_reference, equipment, team, appearance,
               skills, skill_attributes, roles, free_agent, training, streaming)

const std::shared_ptr<CharacterAppearanceSettings>& PlayerDTO::GetAppearance() {
  if (parsedAppearance) return parsedAppearance;
  parsedAppearance = CharacterAppearanceSettings::Parse(appearance);
  hasAppearance = parsedAppearance != nullptr;
  if (!hasAppearance) parsedAppearance = std::make_shared<CharacterAppearanceSettings>();
  return parsedAppearance;
}

bool PlayerDTO::HasAppearance() {
  GetAppearance();
  return hasAppearance;
}

SkillMap PlayerDTO::GetPlayerSkills() const { return SkillMapOf(skills); }

SkillMap PlayerTrainingDTO::GetPlayerSkillUps() const { return SkillMapOf(skill_up); }

}  // namespace vexa

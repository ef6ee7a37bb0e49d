#include "game/squad/older/SpecialityPanel.h"

#include "engine/draw/Sprite.h"
#include "game/squad/SquadTexts.h"

namespace vexa {

DESCRIBE_COMPONENT(SpecialityPanel, Component, SkillIcons, label, Icon)

void SpecialityPanel::ReloadPanel() {
  label->SetText(std::string(NameOf(roleSkill.Type)) + " " + SquadTexts::Number(roleSkill.Amount));
  const size_t icon = static_cast<size_t>(roleSkill.Type) + 1;
  Icon->SetSprite(SkillIcons.at(icon < SkillIcons.size() ? icon : 0));
}

}  // namespace vexa

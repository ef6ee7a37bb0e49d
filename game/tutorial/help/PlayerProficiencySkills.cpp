#include "game/tutorial/help/PlayerProficiencySkills.h"

#include "engine/draw/Sprite.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerProficiencySkills, Component, nameTxt, descriptionTxt, skillIcon, cells, glows)

void PlayerProficiencySkills::SetInfo(std::string name, Ref<Sprite> icon, std::string description,
                                      const Importance& importance) {
  nameTxt->SetText(std::move(name));
  skillIcon->SetSprite(std::move(icon));
  descriptionTxt->SetText(std::move(description));
  for (std::size_t role = 0; role < importance.size(); ++role) {
    const int value = importance[role];
    cells.at(role)->SetColor(UtilityFunctions::HexToColor(value == 0 ? "767676" : value == 1 ? "4C6D0F" : "63CD2D"));
    glows.at(role)->SetActive(value != 0 && value != 1);
  }
}

}  // namespace vexa

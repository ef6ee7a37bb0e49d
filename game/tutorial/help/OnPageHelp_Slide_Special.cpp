#include "game/tutorial/help/OnPageHelp_Slide_Special.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Label.h"
#include "game/tutorial/help/PlayerProficiencySkills.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Slide_Special, OnPageHelp_Slide, topHeader, bottomHeader, rowsOfSkills)

namespace {

constexpr struct {
  const char *name, *icon, *description;
  PlayerProficiencySkills::Importance importance;
} kSkills[] = {
    {"Game/Control", "control", "Help/Player_skills_control", {2, 0, 2, 0, 0}},
    {"Game/Reflexes", "reflexes", "Help/Player_skills_reflexes", {2, 2, 0, 0, 0}},
    {"Game/Crosshair Positioning", "crosshair_positioning", "Help/Player_skills_crosshairPositioning", {2, 1, 2, 0, 0}},
    {"Game/Communication", "communication", "Help/Playe_skills_communication", {0, 1, 0, 2, 0}},
    {"Game/Morale", "morale", "Help/Player_skills_morale", {0, 2, 1, 2, 0}},
    {"Game/Calling", "calling", "Help/Player_skills_calling", {0, 0, 2, 2, 0}},
    {"Game/Movement", "movement", "Help/Player_skills_movement", {2, 1, 0, 0, 0}},
    {"Game/Gamesense", "gamesense", "Help/Player_skills_gamesense", {0, 2, 1, 1, 0}},
    {"Game/Grenades", "grenades", "Help/Player_skills_grenades", {1, 0, 2, 0, 0}},
    {"Game/Charisma", "charisma", "Help/Player_skills_charisma", {0, 0, 0, 0, 2}},
    {"Game/Channel Meta", "channel_meta", "Help/Player_skills_channelMeta", {0, 0, 0, 0, 2}},
    {"Game/Enthusiasm", "enthusiasm", "Help/Player_skills_enthusiam", {0, 0, 0, 0, 2}},
};
constexpr int kRows = 6;

}  // namespace

void OnPageHelp_Slide_Special::SetSlideUp(bool specialSlideOne) {
  titleTxt->SetText(LocalizeHelper::Get("Game/Skills"));
  topHeader->SetText(LocalizeHelper::Get(specialSlideOne ? "Help/Skill_header_1" : "Help/Skill_header_3"));
  bottomHeader->SetText(LocalizeHelper::Get(specialSlideOne ? "Help/Skill_header_2" : "Help/Skill_header_4"));
  for (int row = 0; row < kRows; ++row) {
    const auto& [name, icon, description, importance] = kSkills[specialSlideOne ? row : kRows + row];
    rowsOfSkills.at(row)->SetInfo(LocalizeHelper::Get(name),
                                  Sprite::Load(std::string("Icons/skills/skill_icon_") + icon),
                                  LocalizeHelper::Get(description), importance);
  }
  FadeIn();
}

}  // namespace vexa

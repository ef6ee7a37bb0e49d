#include "game/home/LineUpRow.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/squad/Player.h"
#include "game/ui/toolkit/FlagConfig.h"
#include "game/ui/toolkit/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(LineUpRow, Component, flag, strengthBar, nickname, fullName, role, strength)

void LineUpRow::Show(const Player& player) {
  constexpr float kFullStrength = 100;
  flag->SetSprite(FlagConfig().GetFlagSprite(player.country()));
  nickname->SetPlainText(player.nickname());
  fullName->SetPlainText(player.firstname() + " " + player.lastname());
  role->SetText(LocalizeHelper::Get("Home/Role/" + player.taglineType(), ""));
  strength->SetText(std::to_string(player.tagline()));
  strengthBar->SetFillAmount(player.tagline() / kFullStrength);
  SetActive(true);
}

}  // namespace vexa

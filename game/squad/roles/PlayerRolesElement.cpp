#include "game/squad/roles/PlayerRolesElement.h"

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/roles/RoleRanking.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerRolesElement, Component, amountTxts, roleIcons, nameTxts)

void PlayerRolesElement::SetData(const PlayerRoleSkillSum& roleSkillSum) {
  const RoleSkillTypes best = RankRoles(roleSkillSum).front().Type;
  for (size_t place = 0; place < kShownRoles.size(); ++place) {
    const RoleSkillTypes role = kShownRoles[place];
    const Color color = ColorUtility::Instance().GetColor(role == best ? "PlayerRolesElementHighlight" : "FullWhite");
    const auto write = [&](Label& label, std::string text) {
      label.SetText(std::move(text));
      label.SetFontSize(role == best ? 24 : 18);
      label.SetColor(color);
    };
    roleIcons.at(place)->SetColor(color);
    write(*amountTxts.at(place), SquadTexts::Whole(RoleAmount(roleSkillSum, role)));
    if (!nameTxts.empty()) write(*nameTxts.at(place), LocalizeHelper::Get(CaptionTermOf(role)));
  }
}

}  // namespace vexa

#include "game/squad/roles/IconsConfig.h"

#include "game/net/KeyTable.h"

namespace vexa {

using enum RoleSkillTypes;

Ref<Sprite> IconsConfig::GetRoleSprite(RoleSkillTypes role) {
  switch (role) {
    case Leader: return Sprite::Load("Icons/skills/role_leader");
    case Support: return Sprite::Load("Icons/skills/role_support");
    case Stream: return Sprite::Load("Icons/skills/role_streamer");
    case Sniper: return Sprite::Load("Icons/skills/role_sniper");
    case Rifle: break;
  }
  return Sprite::Load("Icons/skills/role_rifler");
}

Ref<Sprite> IconsConfig::GetRoleSprite(std::string_view role) {
  constexpr KeyRow<RoleSkillTypes> kRoles[] = {{"sni", Sniper}, {"sup", Support}, {"str", Stream}, {"igl", Leader}};
  return GetRoleSprite(MeaningOf(kRoles, role, Rifle));
}

}  // namespace vexa

#include "game/squad/older/SellPlayerPanel.h"

#include "engine/assets/Template.h"
#include "game/squad/SquadStage.h"
#include "game/squad/alteration/AlterationPlayerPanel.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/older/SpecialityPanel.h"
#include "game/squad/roles/RoleRanking.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(SellPlayerPanel, Component, SpawnPoint, CharacterHolder, SpecialitiesHolder, NameLabel, ActionLabel,
                   ActionButton, Speciality)

void SellPlayerPanel::SetData(AlterationActions action, Player shown, int sellAmount,
                              Ref<TeamAlteration_Modal> parent) {
  AlterationAction = action;
  player = std::move(shown);
  SellAmount = sellAmount;
  Parent = std::move(parent);
}

void SellPlayerPanel::ReloadPanel() {
  using enum RoleSkillTypes;
  constexpr int kCharacterLayer = 13;

  CharacterHolder->DestroyChildren();
  if (player.GetDataTransferObject().HasAppearance())
    SquadStage::Stand(SquadStage::Build(player), CharacterHolder, *SpawnPoint, kCharacterLayer);
  NameLabel->SetPlainText(player.nickname());

  SpecialitiesHolder->DestroyChildren();
  const auto roles = RankRoles(player.GetRoleSkillSum(), {Leader, Support, Stream, Rifle, Sniper});
  for (const RoleSkill& role : {roles[0], roles[1]}) {
    const auto speciality = Speciality->Instantiate<SpecialityPanel>(SpecialitiesHolder);
    speciality->SetData(role);
    speciality->ReloadPanel();
  }

  ActionLabel->SetText(AlterationPlayerPanel::GetActionText(AlterationAction));
  AlterationPlayerPanel::SetUpButton(*ActionButton, AlterationAction, player.playerID(), SellAmount, Parent);
}

}  // namespace vexa

#include "game/squad/alteration/AlterationPlayerPanel.h"

#include "game/economy/PriceText.h"
#include "game/squad/SquadStage.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/tutorial/pointers/FFArrow.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(AlterationPlayerPanel, Component, SpawnPoint, CharacterHolder, NameLabel, ActionButton,
                   playerRolesElement, mainTeamMark, UpArrow)

namespace {

constexpr int kCharacterLayer = 16;

/// The label takes the room that the icon leaves, and so stands in the middle.
void RemoveCurrencyIcon(MainButton& button) {
  if (!std::exchange(button.hasValutaIcon, false)) return;
  button.valutaIcon->SetActive(false);
  Object& label = button.buttonLabel->GetObject();
  label.SetOffsets({-label.OffsetMax().x, label.OffsetMin().y}, label.OffsetMax());
}

}  // namespace

std::string AlterationPlayerPanel::GetActionText(AlterationActions action) {
  return LocalizeHelper::Get(action == AlterationActions::Move ? "Game/Swap player" : "Game/Sell Player");
}

void AlterationPlayerPanel::SetUpButton(MainButton& button, AlterationActions action, int playerID,
                                        std::int64_t sellAmount, const Ref<TeamAlteration_Modal>& parent) {
  const bool isMove = action == AlterationActions::Move;
  if (isMove) RemoveCurrencyIcon(button);
  button.Setup(isMove ? "Buttons/Select" : PriceText(sellAmount), false, MainButtonColorPreset::BLUE_ALTERNATIVE,
               MainButtonSpritePreset::FORM,
               {parent.Get(), [parent, playerID] { parent->ActivateCallback(playerID); }});
}

void AlterationPlayerPanel::SetData(AlterationActions alterationAction, const Player& player, std::int64_t sellAmount,
                                    const Ref<TeamAlteration_Modal>& parent, bool showArrow) {
  CharacterHolder->DestroyChildren();
  if (player.GetDataTransferObject().HasAppearance())
    SquadStage::KeepArmsClose(
        *SquadStage::Stand(SquadStage::Build(player), CharacterHolder, *SpawnPoint, kCharacterLayer));
  NameLabel->SetPlainText(player.nickname());
  playerRolesElement->SetData(player.GetRoleSkillSum());
  mainTeamMark->SetActive(player.onTeam());
  if (UpArrow) showArrow ? UpArrow->Activate() : UpArrow->Deactivate();
  SetUpButton(*ActionButton, alterationAction, player.playerID(), sellAmount, parent);
}

}  // namespace vexa

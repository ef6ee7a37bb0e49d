#include "game/squad/overview/PlayerOverviewPlayerHolderTrainingElement.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/StreamOrTrain.h"
#include "game/squad/overview/TrainingGains.h"
#include "game/ui/toolkit/SwitchUIElement.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/RichTextAnnotator.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerOverviewPlayerHolderTrainingElement, PlayerHolderElement, trainingIntensityValueTxt,
                   roleValueTxts, roleUpTxts, switchUIElementBtn, streamIcon, trainIcon, streamIconGlow, trainIconGlow)

namespace {

/// "67.3", and ".5" below 1.
std::string RoleValueText(float value) {
  const std::string text = FormatFixed(value, 1, "", Localization::Instance().CurrentLanguage().decimalPoint);
  return text.starts_with('0') ? text.substr(1) : text;
}

}  // namespace

void PlayerOverviewPlayerHolderTrainingElement::Init(const Player& player, int position,
                                                     Callback<void(int, bool)> onSwitched) {
  playerStreamOrTrainCallback = std::move(onSwitched);
  ShowPlayer(player, position);
  SetupSwitch(position);
  trainingIntensityValueTxt->SetText(SquadTexts::GetSkillOrRoleUpString(TrainingGains::OfAllRoles(player), true));
  for (size_t column = 0; column < kShownRoles.size(); ++column) {
    const RoleSkillTypes role = kShownRoles[column];
    const float gain = RoleAmount(TrainingGains::ByRole(player), role);
    roleValueTxts.at(column)->SetText(RoleValueText(RoleAmount(player.GetRoleSkillSum(), role)));
    roleValueTxts.at(column)->Get<RichTextAnnotator>()->Annotate();
    roleUpTxts.at(column)->SetText(SquadTexts::GetSkillOrRoleUpString(gain, true));
  }
}

void PlayerOverviewPlayerHolderTrainingElement::SetupSwitch(int position) {
  // First, or the switch would report its start as a flip.
  switchUIElementBtn->baseToggle->SetOn(playerData.isStreaming());
  switchUIElementBtn->Init({this, &PlayerOverviewPlayerHolderTrainingElement::StreamTrainCallBack},
                           playerData.isStreaming(), PlayerID(), position);
  InitSwitchUIElementIcons();
}

void PlayerOverviewPlayerHolderTrainingElement::InitSwitchUIElementIcons() {
  StreamOrTrain::LightIcons(switchUIElementBtn->on, *streamIcon, *streamIconGlow, *trainIcon, *trainIconGlow);
}

void PlayerOverviewPlayerHolderTrainingElement::StreamTrainCallBack(int playerID, int) {
  InitSwitchUIElementIcons();
  playerStreamOrTrainCallback(playerID, switchUIElementBtn->on);
}

}  // namespace vexa

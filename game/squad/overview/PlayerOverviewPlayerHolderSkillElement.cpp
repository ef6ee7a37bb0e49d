#include "game/squad/overview/PlayerOverviewPlayerHolderSkillElement.h"

#include "engine/ui/Label.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/overview/TrainingGains.h"
#include "game/squad/transfer/FreeAgentHolder.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerOverviewPlayerHolderSkillElement, PlayerHolderElement, skillValueTxts, skillUpTxts,
                   totalTrainingDone)

void PlayerOverviewPlayerHolderSkillElement::Init(const Player& player, int position) {
  ShowPlayer(player, position);
  const bool hasSkills = bool(player.GetDataTransferObject().skill_attributes);
  for (int column = 0; column < std::ssize(skillValueTxts); ++column) {
    const float gain = player.lastTrainedSkillUps.GetSkillFromIndex(column + 1);
    if (hasSkills) {
      const float value = player.skills.GetSkillFromIndex(column + 1);
      skillValueTxts[column]->SetText(SquadTexts::Whole(value));
      skillValueTxts[column]->SetColor(FreeAgentHolder::GetColorByValue(value));
    }
    skillUpTxts.at(column)->SetText(SquadTexts::GetSkillOrRoleUpString(gain, true));
  }
  totalTrainingDone->SetText(SquadTexts::GetSkillOrRoleUpString(TrainingGains::OfAllSkills(player), true));
}

}  // namespace vexa

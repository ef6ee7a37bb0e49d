#include "game/viewer/feed/FeedTacticBlock.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedTacticBlock, Component, PlayerAttemptingTacticlist, PlayerAttemptingTacticSkills,
                   TacticOutcomePlayers, TacticOutcomeOtherPlayers, TacticOutcomePlayerSkillTypes,
                   TacticObjectiveOutcome)

namespace {

void ShowWithSlot(Component& part) {
  part.SetActive(true);
  part.GetObject().Parent()->SetActive(true);
}

void ShowNames(const std::vector<Needed<Label>>& labels, const std::vector<std::string>& names) {
  for (size_t index = 0; index < std::min(labels.size(), names.size()); ++index) {
    if (names[index].empty()) continue;
    labels[index]->SetText(names[index]);
    ShowWithSlot(*labels[index]);
  }
}

template <class Part>
void HideWithSlots(const std::vector<Needed<Part>>& parts) {
  for (const Ref<Part>& part : parts) {
    part->SetActive(false);
    part->GetObject().Parent()->SetActive(false);
  }
}

}  // namespace

void FeedTacticBlock::SetTacticEvent(const TacticEntryData& tactic, std::optional<Color> neutral) {
  ShowNames(PlayerAttemptingTacticlist, tactic.PlayerNames);
  for (size_t index = 0; index < std::min(PlayerAttemptingTacticSkills.size(), tactic.PlayerNames.size()); ++index) {
    FeedSkillBadge& badge = *PlayerAttemptingTacticSkills[index];
    if (index < tactic.PlayerSkillImgs.size()) badge.Show(tactic.PlayerSkillImgs[index], tactic.PlayerNames[index]);
    if (index < tactic.PlayerSkillTypes.size()) badge.ShowOutcome(tactic.PlayerSkillTypes[index], neutral);
  }

  ShowNames(TacticOutcomePlayers, tactic.TacticOutcomePlayerNames);
  const std::vector<Ref<Sprite>>& weapons = tactic.TacticOutcomePlayerWeaponID;
  for (size_t index = 0; index < std::min(TacticOutcomePlayerSkillTypes.size(), weapons.size()); ++index) {
    if (!weapons[index]) continue;
    TacticOutcomePlayerSkillTypes[index]->SetSprite(weapons[index]);
    ShowWithSlot(*TacticOutcomePlayerSkillTypes[index]);
  }
  ShowNames(TacticOutcomeOtherPlayers, tactic.TacticOutcomeOtherPlayerNames);

  TacticObjectiveOutcome->SetText(tactic.TacticObjectiveOutcomeText);
  TacticObjectiveOutcome->SetActive(!tactic.TacticObjectiveOutcomeText.empty());
  SetActive(true);
}

void FeedTacticBlock::Reset() {
  for (const Ref<FeedSkillBadge>& badge : PlayerAttemptingTacticSkills) badge->Reset();
  HideWithSlots(PlayerAttemptingTacticlist);
  HideWithSlots(TacticOutcomePlayers);
  HideWithSlots(TacticOutcomePlayerSkillTypes);
  HideWithSlots(TacticOutcomeOtherPlayers);
  SetActive(false);
}

}  // namespace vexa

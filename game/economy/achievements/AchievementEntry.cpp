#include "game/economy/achievements/AchievementEntry.h"

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/achievements/Achievement.h"
#include "game/economy/achievements/AchievementsConfig.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(AchievementEntry, Component, achievementNameTxt, achievementDiscriptionTxt, doneAmountTxt, icon,
                   frame, medal, progressBar)

void AchievementEntry::Init(const Achievement& achievement) {
  achievementNameTxt->SetText(LocalizeHelper::AchievementsTitle(achievement.type));
  achievementDiscriptionTxt->SetText(LocalizeHelper::AchievementsDescription(achievement.type));
  doneAmountTxt->SetText(Format("{0}/{1}", achievement.currentValue, achievement.goalValue));

  const int level = std::clamp(achievement.reachedLevel, 0, static_cast<int>(AchievementFrames::FRAME_PROGRESS_3));
  icon->SetSprite(AchievementsConfig::GetAchievementIcon(achievement.type));
  frame->SetSprite(AchievementsConfig::GetAchievementFrame(static_cast<AchievementFrames>(level)));
  medal->SetSprite(AchievementsConfig::GetAchievementFrameSolo(static_cast<AchievementSoloFrames>(level - 1)));
  medal->SetActive(level > 0 && achievement.IsFinished());

  const float share = std::clamp(achievement.progressInPercent(), 0.f, 1.f);
  progressBar->GetObject().SetAnchors({0, 0}, {share, 1});
  progressBar->SetActive(share > 0);
  progressBar->SetColor(Styles::Color(achievement.IsFinished() ? "win" : "accent"));
}

}  // namespace vexa

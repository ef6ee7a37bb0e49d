#include "game/economy/achievements/AchievementsConfig.h"

#include "engine/core/Text.h"
#include "game/net/KeyTable.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

/// First the members of `AchievementType`, in their order.
constexpr KeyRow<std::string_view> kIcons[] = {{"play_ball", "gamepad"},
                                               {"powerhouse", "bolt"},
                                               {"devotion", "calendar"},
                                               {"entrepreneur", "organization"},
                                               {"starter_pack", "gift"},
                                               {"up_rising", "level-up"},
                                               {"world_beater", "globe"},
                                               {"grinder", "video"},
                                               {"socializer", "chat"},
                                               {"hard_work", "training"},
                                               {"boot_camp", "flag"},
                                               {"extra_hours", "clock"},
                                               {"youth_bias", "scout"},
                                               {"negotiator", "trade-offers"},
                                               {"sheik", "coins"},
                                               {"preparation", "headset"},
                                               {"safe_secure", "lock"},
                                               {"champion", "trophy"},
                                               {"fair_play", "like"},
                                               {"tiki_taka", "swap"},
                                               {"hattrick_hero", "fire"},
                                               {"spellvorn", "sparkle"},
                                               {"vantle_time", "timer"},
                                               {"stone_cold", "crosshair"},
                                               {"giant_killer", "swords"},
                                               {"comeback_kid", "undo"},
                                               {"easy_peasy", "mood"},
                                               {"quellar", "shield"},
                                               {"knockout_king", "skull"},
                                               {"the_big_ears", "medal"},
                                               {"mvp", "star"},
                                               {"golden_boot", "speed"},
                                               {"morvane", "heart"},
                                               {"thadrel", "trend-up"},
                                               {"golazo", "target"},
                                               {"catenaccio", "ban"},
                                               {"steaua", "shield-star"},
                                               {"treble", "chart"},
                                               {"dynasty", "crown"},
                                               {"majestic", "team"},
                                               {"alien", "brain"},
                                               {"world_tour", "map"},
                                               {"ladder", "ladder"},
                                               {"sponsor", "contract"},
                                               {"youth", "youth"},
                                               {"team_training", "training"},
                                               {"upgrade_tactics_card", "cards"},
                                               {"play_match", "swords"},
                                               {"locallegend", "pin"},
                                               {"loyalty", "heart"}};
constexpr int kTypes = static_cast<int>(AchievementType::LADDER) + 1;

}  // namespace

AchievementType AchievementsConfig::ConvertJsonToEnum(std::string_view key) {
  for (int type = 0; type < kTypes; ++type)
    if (kIcons[type].first == key) return static_cast<AchievementType>(type);
  return AchievementType::PLAY_BALL;
}

AchivementInfo AchievementsConfig::GetAchievementInfo(AchievementType type) {
  const int index = static_cast<int>(type);
  if (index < 0 || index >= kTypes) return {nullptr, "-", "-"};
  const std::string_view key = kIcons[index].first;
  // The one text in which the inbox and the achievements' page differ.
  const bool isDynasty = type == AchievementType::DYNASTY;
  return {GetAchievementIcon(key), LocalizeHelper::AchievementsTitle(key),
          isDynasty ? LocalizeHelper::Get("Clubs/Achievements/Win 10 league titles")
                    : LocalizeHelper::AchievementsDescription(key)};
}

Ref<Sprite> AchievementsConfig::GetAchievementIcon(std::string_view key) {
  return Sprite::Load(Format("Icons/{0}", MeaningOf(kIcons, key, "medal")));
}

Ref<Sprite> AchievementsConfig::GetAchievementFrame(AchievementFrames progress) {
  const bool isKnown =
      progress >= AchievementFrames::FRAME_PROGRESS_0 && progress <= AchievementFrames::FRAME_PROGRESS_3;
  return Sprite::Load(Format("Achievements/frame_{0}", isKnown ? static_cast<int>(progress) : 0));
}

Ref<Sprite> AchievementsConfig::GetAchievementFrameSolo(AchievementSoloFrames kind) {
  switch (kind) {
    case AchievementSoloFrames::FRAME_BRONZE: return Sprite::Load("Achievements/medal_bronze");
    case AchievementSoloFrames::FRAME_SILVER: return Sprite::Load("Achievements/medal_silver");
    case AchievementSoloFrames::FRAME_GOLD: return Sprite::Load("Achievements/medal_gold");
  }
  return nullptr;
}

}  // namespace vexa

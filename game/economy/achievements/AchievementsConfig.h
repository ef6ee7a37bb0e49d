#pragma once

#include <string>

#include "engine/core/Enum.h"
#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

/// The server's key of each is its name in lower case.
ENUM(AchievementType, PLAY_BALL, POWERHOUSE, DEVOTION, ENTREPRENEUR, STARTER_PACK, UP_RISING, WORLD_BEATER, GRINDER,
     SOCIALIZER, HARD_WORK, BOOT_CAMP, EXTRA_HOURS, YOUTH_BIAS, NEGOTIATOR, SHEIK, PREPARATION, SAFE_SECURE, CHAMPION,
     FAIR_PLAY, TIKI_TAKA, HATTRICK_HERO, SPELLVORN, VANTLE_TIME, STONE_COLD, GIANT_KILLER, COMEBACK_KID, EASY_PEASY,
     QUELLAR, KNOCKOUT_KING, THE_BIG_EARS, MVP, GOLDEN_BOOT, MORVANE, THADREL, GOLAZO, CATENACCIO, STEAUA, TREBLE,
     DYNASTY, MAJESTIC, ALIEN, WORLD_TOUR, LADDER);
ENUM(AchievementFrames, FRAME_PROGRESS_0, FRAME_PROGRESS_1, FRAME_PROGRESS_2, FRAME_PROGRESS_3);
ENUM(AchievementSoloFrames, FRAME_BRONZE, FRAME_SILVER, FRAME_GOLD);

struct AchivementInfo {
  /// White, to be tinted.
  Ref<Sprite> icon;
  std::string title;
  std::string description;
};

/// The texts and pictures of achievements.
class AchievementsConfig {
 public:
  /// Compares exactly; an unknown key gives `PLAY_BALL`.
  static AchievementType ConvertJsonToEnum(std::string_view key);
  /// No icon and "-" for what is no member.
  static AchivementInfo GetAchievementInfo(AchievementType type);
  static AchivementInfo GetAchievementInfo(std::string_view key) { return GetAchievementInfo(ConvertJsonToEnum(key)); }
  /// Also knows the keys that have no `AchievementType`, and gives a medal for any other.
  static Ref<Sprite> GetAchievementIcon(std::string_view key);

  /// The first for what is no member.
  static Ref<Sprite> GetAchievementFrame(AchievementFrames progress);
  /// None for what is no member.
  static Ref<Sprite> GetAchievementFrameSolo(AchievementSoloFrames kind);
};

}  // namespace vexa

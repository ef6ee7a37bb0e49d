#include "game/ui/framework/backgrounds/BackgroundConfig.h"

#include "engine/draw/Sprite.h"

namespace vexa {

namespace {

constexpr std::pair<BackgroundType, std::string_view> kPictures[] = {
    {BackgroundType::STANDARD_DEFAULT, "Backgrounds/background_standard"},
    {BackgroundType::CLEAR, "Backgrounds/background_clear"},
    {BackgroundType::STANDARD_ALTDEFAULT, "Backgrounds/standard_two_colored"},
    {BackgroundType::SKINS, "Backgrounds/skins_background"},
    {BackgroundType::CT_GEAR, "Backgrounds/ct_gear"},
    {BackgroundType::CT_TEAM, "Backgrounds/ct_team"},
    {BackgroundType::HEAD_TO_HEAD, "Backgrounds/head_to_head"},
    {BackgroundType::PLAYERS, "Backgrounds/players"},
    {BackgroundType::SHIELD, "Backgrounds/shield"},
    {BackgroundType::STATION, "Backgrounds/station"},
    {BackgroundType::STAGE, "Backgrounds/stage"},
    {BackgroundType::DARKBLUE, "Backgrounds/dark_blue"},
};

}  // namespace

Ref<Sprite> BackgroundConfig::GetBackgroundSprite(BackgroundType type) {
  for (const auto& [candidate, path] : kPictures)
    if (candidate == type) return Sprite::Load(path);
  return {};
}

}  // namespace vexa

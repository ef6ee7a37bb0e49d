#include "game/squad/ClubKit.h"

#include <cstdio>

#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"

namespace vexa {

namespace {

std::string RandomColor() {
  char text[16];
  std::snprintf(text, sizeof text, "#%06X", Random::Shared().Range(0, 0x1000000));
  return text;
}

}  // namespace

ClubKit ClubKit::CreateDefault() {
  ClubKit kit;
  kit.shirt_color_1 = kit.shirt_color_2 = kit.shirt_color_3 = "FFFFFF";
  kit.shorts_color_1 = kit.shorts_color_2 = kit.shorts_color_3 = "FFFFFF";
  kit.socks_color_1 = kit.socks_color_2 = kit.socks_color_3 = "FFFFFF";
  kit.single_color = kit.two_colors_1 = kit.two_colors_2 = "FFFFFF";
  kit.shirt_pattern = kit.socks_pattern = "FPlayer_Color_PT00";
  return kit;
}

ClubKit ClubKit::FromJToken(const Json& token) {
  ClubKit kit = CreateDefault();
  try {
    ReadValue(token, ValueOf(kit));
  } catch (const JsonError&) {
    return kit;
  }
  if (IsNull(Member(token, "single_color"))) kit.single_color = kit.shirt_color_1;
  if (IsNull(Member(token, "two_colors_1"))) kit.two_colors_1 = kit.shirt_color_1;
  if (IsNull(Member(token, "two_colors_2"))) kit.two_colors_2 = kit.shirt_color_2;
  return kit;
}

ClubKit ClubKit::CreateRandom(bool isGK) {
  ClubKit kit;
  kit.shirt_color_1 = RandomColor();
  kit.shirt_pattern = RandomPattern(isGK);
  for (std::string* color : {&kit.shirt_color_2, &kit.shirt_color_3}) *color = RandomColor();
  for (std::string* color : {&kit.shorts_color_1, &kit.shorts_color_2, &kit.shorts_color_3}) *color = RandomColor();
  kit.shorts_pattern = RandomPattern(false);
  for (std::string* color : {&kit.socks_color_1, &kit.socks_color_2, &kit.socks_color_3}) *color = RandomColor();
  kit.socks_pattern = RandomPattern(false);
  for (std::string* color : {&kit.single_color, &kit.two_colors_1, &kit.two_colors_2}) *color = RandomColor();
  return kit;
}

std::string ClubKit::RandomPattern(bool isGK) {
  const int outfield = Random::Shared().Range(0, 87);
  if (isGK) return Format("Goalkeeper_Color_PT0{0}", Random::Shared().Range(0, 3));
  return "FPlayer_Color_PT" + FormatPadded(outfield, 2);
}

}  // namespace vexa

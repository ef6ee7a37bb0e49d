/*
 * Keeps a map of colours behind a mutex, and converts colours to and from hexadecimal text. The
 * map begins with the style colours, and later entries are added or overwrite by key. Lookups and
 * the key list hand out copies, so no caller holds on to the map after the lock is released. The
 * conversions from text touch no shared state.
 */
#include "game/ui/toolkit/colors/ColorUtility.h"

#include <charconv>

#include "engine/assets/Styles.h"
#include "engine/core/App.h"
#include "engine/core/Text.h"

namespace vexa {
namespace {

/// The component that the pair of digits of this index stands for, if there is such a pair.
std::optional<float> HexComponent(std::string_view hex, size_t index) {
  if (hex.starts_with('#')) hex.remove_prefix(1);
  // Index 3 needs eight digits, so "FF8000" has no alpha component.
  if (hex.size() < 2 * index + 2) return std::nullopt;
  const char* pair = hex.data() + 2 * index;
  unsigned byte = 0;
  // Both characters must be digits: "1G" stops after the first and counts as no pair.
  if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) return std::nullopt;
  return byte / 255.f;
}

}  // namespace

ColorUtility& ColorUtility::Instance() { return PerApp<ColorUtility>(); }

ColorUtility::ColorUtility() : colors(Styles::AllColors()) {}

void ColorUtility::AddOrReplaceColor(std::string_view keyName, Color colorValue) {
  const std::scoped_lock lock(mutex);
  colors.insert_or_assign(std::string(keyName), colorValue);
}

Color ColorUtility::GetColor(std::string_view keyName, std::optional<float> alpha,
                             std::optional<Color> fallbackColor) const {
  const std::scoped_lock lock(mutex);
  const auto found = colors.find(keyName);
  const Color color = found != colors.end() ? found->second : fallbackColor.value_or(Color::White());
  return color.WithAlpha(alpha.value_or(color.a));
}

std::string ColorUtility::GetColorHex(std::string_view keyName, std::optional<float> alpha,
                                      std::optional<Color> fallbackColor) const {
  // `GetColor` takes the lock itself. The mutex isn't recursive, so it must not be held here.
  const Color color = GetColor(keyName, alpha, fallbackColor);
  // Cuts the fraction off where `UIColorPresets` rounds: 0.5 becomes 127 here and 128 there.
  const auto cut = [](float component) { return static_cast<int>(Clamp01(component) * 255); };
  return ToLower(Color::FromBytes(cut(color.r), cut(color.g), cut(color.b), cut(color.a)).Hex(true));
}

std::vector<std::string> ColorUtility::GetKeys() const {
  const std::scoped_lock lock(mutex);
  std::vector<std::string> keys;
  for (const auto& [key, color] : colors) keys.push_back(key);
  return keys;
}

// Without a readable fourth pair the colour is opaque.
Color ColorUtility::HexToColor(std::string_view hex) { return HexToColor(hex, HexComponent(hex, 3).value_or(1)); }

Color ColorUtility::HexToColor(std::string_view hex, float alpha) {
  // One unreadable pair spoils the whole colour: "#FF80" has no blue, so it gives white and not a
  // partial red.
  const auto red = HexComponent(hex, 0), green = HexComponent(hex, 1), blue = HexComponent(hex, 2);
  return red && green && blue ? Color{*red, *green, *blue, alpha} : Color::White().WithAlpha(alpha);
}

}  // namespace vexa

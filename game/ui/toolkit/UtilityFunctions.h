#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Text.h"
#include "game/Engine.h"

namespace engine {
class Label;
}

namespace vexa {

enum class FixtureType;
struct Fixture;

/// Money and the game's indexes as shown text, and whether a match counts as watched.
class UtilityFunctions {
 public:
  class EnumUtils {
   public:
    /// The member of exactly this name, or of this number; else `fallback`.
    template <NamedEnum E>
    static E ParseNotNull(std::string_view text, E fallback) {
      for (const auto& member : EnumTypeOf<E>().Members())
        if (member.name == text || member.value == ParseInteger(text)) return static_cast<E>(member.value);
      return fallback;
    }
  };

  /// "2,345,678", or with `abbrValue` "2.3M" and "1.500B". `eightDigits` shows millions whatever the size. Millions are
  /// floored, so that nobody seems to have what they haven't.
  static std::string CashToString(double cash, bool abbrValue = false, bool eightDigits = false);
  /// "#RRGGBB" or "#RGB", the "#" optional; always opaque. Anything else is white.
  static Color HexToColor(std::string_view hex);

  static void SetLabelTextFromRarity(int rarity, Ref<Label> label);
  static void SetLabelTextFromWearIndex(int wearIndex, Ref<Label> label, bool abriviated = false);
  static void SetLabelTextTournamentStageFullNameFromIdentifier(std::string_view identifier, Ref<Label> label);
  /// "Value (desc.)". For an index it doesn't know, the direction is added to the text that is there.
  static void SetLabelTextFromSkinSortIndex(int sortIndex, bool descending, Ref<Label> label);
  // These leave the label as it is for an index they don't know.
  /// 0 to 17; 9999 is "all".
  static void SetLabelTextFromWeaponTypeIndex(int typeIndex, Ref<Label> label);
  /// 1 to 7; 0 is "all".
  static void SetLabelTextFromMap(int mapIndex, Ref<Label> label);

  /// Whether it was watched on this device, or a later match of its tournament was. False for null.
  static bool IsMatchWatched(const Fixture* fixture);
  /// The same, and true 48 hours after its scheduled start. A later match doesn't count for one not yet played.
  static bool IsMatchWatchedOrOlderThan48Hours(const Fixture* fixture);
  /// Whether it belongs to a secondary tournament.
  static bool MatchIsAUXMatch(FixtureType fixtureType);
};

}  // namespace vexa

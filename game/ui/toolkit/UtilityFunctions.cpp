#include "game/ui/toolkit/UtilityFunctions.h"

#include <cmath>

#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr int kAllWeaponTypes = 9999;

/// Guns have one name in every language: being no terms, they show themselves.
constexpr std::string_view kWeaponTypes[] = {"Game/Knives", "Game/Gloves", "AWP",    "Scout", "Glock", "USP-S",
                                             "Deagle",      "P250",        "Nova",   "UMP",   "MAC10", "P90",
                                             "M4A4",        "AK47",        "M4A1-S", "Famas", "Galil", "AUG"};

constexpr std::string_view kSkinSorts[] = {"Game/Sort/Date Acquired", "Game/Sort/Value", "Game/Sort/Rarity",
                                           "Game/Sort/Wear and Tear", "Game/Sort/Alphabetical"};

constexpr std::string_view kMaps[] = {"Buttons/All", "Game/Dust 2",  "Game/Mirage", "Game/Nuke",
                                      "Game/Train",  "Game/Inferno", "Game/Cache",  "Game/Overpass"};

void ShowTerm(Label& label, std::span<const std::string_view> terms, int index) {
  if (index >= 0 && index < std::ssize(terms)) label.SetText(LocalizeHelper::Get(terms[index]));
}

/// Floors the count of tenths, which is exact, and not the millions times ten, which may fall just short of it.
std::string Millions(double cash, bool withTenths) {
  const double millions = withTenths ? std::floor(cash / 1e5) / 10 : std::floor(cash / 1e6);
  return Localization::Instance().FormatNumber(millions, withTenths ? 1 : 0) +
         LocalizeHelper::Get("Misc/Pricetags/Millions.abbr");
}

bool NewerMatchIsWatched(const Fixture& fixture) {
  return PlayerPrefsManager::NewerMatchInTournamentIsWatched(fixture.fixtureType, fixture.tournamentID,
                                                             fixture.timeStarted);
}

}  // namespace

std::string UtilityFunctions::CashToString(double cash, bool abbrValue, bool eightDigits) {
  const Localization& localization = Localization::Instance();
  if (abbrValue && std::abs(cash) >= 1e9)
    return localization.FormatNumber(cash / 1e9, 3) + LocalizeHelper::Get("Misc/Pricetags/Billions.abbr");
  if (eightDigits) return Millions(cash, abbrValue);
  if (!abbrValue) return localization.FormatNumber(cash);
  if (std::abs(cash) >= 1e6) return Millions(cash, true);
  if (cash >= 1000) return localization.FormatNumber(std::floor(cash));
  return localization.FormatGeneral(static_cast<float>(cash));
}

Color UtilityFunctions::HexToColor(std::string_view hex) {
  const std::string_view digits = hex.substr(hex.starts_with('#') ? 1 : 0);
  if (digits.size() != 3) return ColorUtility::HexToColor(hex, 1);
  return ColorUtility::HexToColor(std::string{digits[0], digits[0], digits[1], digits[1], digits[2], digits[2]});
}

void UtilityFunctions::SetLabelTextFromRarity(int rarity, Ref<Label> label) {
  label->SetText(LocalizeHelper::GetRarityName(rarity));
}

void UtilityFunctions::SetLabelTextFromWearIndex(int wearIndex, Ref<Label> label, bool abriviated) {
  label->SetText(abriviated ? LocalizeHelper::GetWearAndTearNameAbriviated(wearIndex)
                            : LocalizeHelper::GetWearAndTearName(wearIndex));
}

void UtilityFunctions::SetLabelTextTournamentStageFullNameFromIdentifier(std::string_view identifier,
                                                                         Ref<Label> label) {
  label->SetText(LocalizeHelper::GetTournamentStageFullName(identifier));
}

void UtilityFunctions::SetLabelTextFromWeaponTypeIndex(int typeIndex, Ref<Label> label) {
  if (typeIndex == kAllWeaponTypes) return label->SetText(LocalizeHelper::Get("Buttons/All"));
  ShowTerm(*label, kWeaponTypes, typeIndex);
}

void UtilityFunctions::SetLabelTextFromSkinSortIndex(int sortIndex, bool descending, Ref<Label> label) {
  const std::string direction = LocalizeHelper::Get(descending ? "Game/Descending.abbr" : "Game/Ascending.abbr");
  ShowTerm(*label, kSkinSorts, sortIndex);
  label->SetText(label->Text() + " (" + direction + ")");
}

void UtilityFunctions::SetLabelTextFromMap(int mapIndex, Ref<Label> label) { ShowTerm(*label, kMaps, mapIndex); }

bool UtilityFunctions::IsMatchWatched(const Fixture* fixture) {
  return fixture && (PlayerPrefsManager::MatchIsWatched(fixture->id) || NewerMatchIsWatched(*fixture));
}

bool UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(const Fixture* fixture) {
  if (!fixture) return false;
  if (PlayerPrefsManager::MatchIsWatchedOrOlderThan48Hours(fixture->id, fixture->timeStart)) return true;
  return fixture->status != Fixture::Status::None && NewerMatchIsWatched(*fixture);
}

bool UtilityFunctions::MatchIsAUXMatch(Fixture::FixtureType fixtureType) {
  using enum Fixture::FixtureType;
  return fixtureType == VuverOzivar || fixtureType == DOZ || fixtureType == ZAVEZ || fixtureType == VUREDURUV;
}

}  // namespace vexa

#include "server/world/Catalogue.h"

#include <algorithm>

namespace server {
namespace {

constexpr Weapon kWeapons[] = {
    {"glock", "pis", "T", "glock", "glock"},     {"usps", "pis", "CT", "usp", "usp"},
    {"p250", "pis", "both", "p250", "p250"},     {"deag", "pis", "both", "deag", "deag"},
    {"mac10", "sub", "T", "mac10", "mac10"},     {"ump", "sub", "both", "ump", "ump"},
    {"p90", "sub", "both", "p90", "p90"},        {"nova", "sho", "both", "nova", "nova"},
    {"galil", "rif", "T", "galil", "galil"},     {"famas", "rif", "CT", "famas", "famas"},
    {"ak47", "rif", "T", "ak47", "ak47"},        {"m4a4", "rif", "CT", "m4a4", "m4a4"},
    {"m4a1s", "rif", "CT", "m4a1s", "m4a1s"},    {"aug", "rif", "CT", "aug", "aug"},
    {"scou", "sni", "both", "scout", "scout"},   {"awp", "sni", "both", "awp", "awp"},
    {"bayo", "kni", "both", "kni", "bayonette"}, {"kara", "kni", "both", "kni", "karambit"},
    {"butt", "kni", "both", "kni", "butterfly"}, {"elite", "glo", "both", "gloves", ""},
    {"viper", "glo", "both", "gloves", ""},
};

struct Design {
  std::string_view weapon;
  std::string_view name;
};

constexpr int kRarityInCollection[] = {1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 5, 5};

// clang-format off
constexpr Design kDesigns[kCollections.size()][std::size(kRarityInCollection)] = {
    {{"glock", "Drill Yard"}, {"p250", "Field Ration"}, {"mac10", "Tent Canvas"}, {"nova", "Trench Mud"},
     {"galil", "Picket Line"}, {"scou", "Pine Watch"},
     {"usps", "Night March"}, {"ump", "Signal Corps"}, {"famas", "Blue Chevron"}, {"aug", "Rampart"},
     {"deag", "Brass Bugle"}, {"p90", "Forward Post"}, {"m4a4", "Banner Guard"}, {"m4a1s", "Quiet Advance"},
     {"ak47", "First Light"}, {"awp", "Spearpoint"},
     {"bayo", "Laurel Edge"}, {"elite", "Parade Dress"}},
    {{"usps", "Plain Clothes"}, {"ump", "Dead Drop"}, {"p90", "Static Hiss"}, {"famas", "Cover Story"},
     {"aug", "Grey Dossier"}, {"nova", "Back Alley"},
     {"glock", "Forged Papers"}, {"mac10", "Wiretap"}, {"galil", "Turncoat"}, {"scou", "Keyhole"},
     {"p250", "Invisible Ink"}, {"deag", "Double Cross"}, {"ak47", "Blacked Out"}, {"awp", "Long Con"},
     {"m4a4", "Hall of Mirrors"}, {"m4a1s", "Sleeper"},
     {"butt", "Masquerade"}, {"viper", "No Prints"}},
    {{"p250", "Ashfall"}, {"glock", "Dry Riverbed"}, {"ump", "Hailstone"}, {"galil", "Rubble"},
     {"famas", "Flood Mark"}, {"mac10", "Sulphur Vent"},
     {"deag", "Fault Zone"}, {"p90", "Squall"}, {"nova", "Cinder Cone"}, {"m4a4", "Pack Ice"},
     {"usps", "Eye of the Storm"}, {"aug", "Tidal Bore"}, {"scou", "Ball Lightning"}, {"ak47", "Lava Field"},
     {"m4a1s", "Solar Wind"}, {"awp", "Impact Winter"},
     {"kara", "Molten Core"}, {"elite", "Stormcaller"}},
    {{"mac10", "Duct Tape"}, {"nova", "Scrapyard"}, {"usps", "Chain Link"}, {"p90", "Road Salt"},
     {"scou", "Tumbleweed"}, {"aug", "Primer Coat"},
     {"p250", "Spray Tag"}, {"galil", "Burnt Rubber"}, {"famas", "Sticker Wall"}, {"m4a1s", "Getaway"},
     {"glock", "Loud Paint"}, {"ump", "Jailbreak"}, {"m4a4", "Riot Pink"}, {"awp", "Last Warning"},
     {"deag", "Most Wanted"}, {"ak47", "Outlaw King"},
     {"kara", "Gold Tooth"}, {"viper", "Red Handed"}},
};
// clang-format on

constexpr Language kLanguages[] = {
    {"en-GB", "English", "English", "English", "en"},
    {"da-DK", "Dansk", "Danish", "Danish", "dk"},
    {"de-DE", "Deutsch", "German", "German", "de"},
    {"es-ES", "Español", "Spanish", "Spanish", "es"},
    {"fr-FR", "Français", "French", "French", "fr"},
    {"it-IT", "Italiano", "Italian", "Italian", "it"},
    {"nl-NL", "Nederlands", "Dutch", "Dutch", "nl"},
    {"pl-PL", "Polski", "Polish", "Polish", "pl"},
    {"pt-BR", "Português", "Portuguese", "Brazilian", "br"},
    {"sv-SE", "Svenska", "Swedish", "Swedish", "se"},  // not in the game's build: the picker must leave it out
    {"tr-TR", "Türkçe", "Turkish", "Turkish", "tr"},
    {"ru-RU", "Русский", "Russian", "Russian", "ru"},
    {"ar-SA", "العربية", "Arabic", "Arabic", "sa"},
};

std::vector<SkinType> MakeSkinTypes() {
  std::vector<SkinType> types;
  for (int collection = 0; collection < std::ssize(kDesigns); ++collection) {
    for (int place = 0; place < std::ssize(kRarityInCollection); ++place) {
      const Design& design = kDesigns[collection][place];
      types.push_back({.id = static_cast<int>(types.size()) + 1,
                       .name = design.name,
                       .weapon = std::ranges::find(kWeapons, design.weapon, &Weapon::key),
                       .collectionId = collection + 1,
                       .rarity = kRarityInCollection[place]});
    }
  }
  return types;
}

std::vector<CardType> MakeCardTypes() {
  const CardType onEveryMap[] = {
      {0, "", "A Rush", "T", "A", 1, 3, {"movement"}},
      {0, "", "B Rush", "T", "B", 1, 3, {"rifle"}},
      {0, "", "Mid Control", "T", "M", 1, 1, {"gamesense"}},
      {0, "", "A Split", "T", "A", 2, 2, {"rifle", "flash"}},
      {0, "", "B Execute", "T", "B", 3, 1, {"smoke", "support"}},
      {0, "", "Mid Pick", "T", "M", 4, 2, {"sniper", "flash", "he"}},
      {0, "", "Fake And Rotate", "T", "A", 5, 2, {"gamesense", "smoke", "fire"}},
      {0, "", "Hold A", "CT", "A", 1, 1, {"rifle"}},
      {0, "", "Hold Mid", "CT", "M", 1, 2, {"sniper"}},
      {0, "", "Hold B", "CT", "B", 1, 1, {"support"}},
  };
  std::vector<CardType> types;
  for (const std::string_view map : kMaps) {
    for (CardType type : onEveryMap) {
      type.id = static_cast<int>(types.size()) + 1;
      type.map = map;
      types.push_back(std::move(type));
    }
  }
  return types;
}

}  // namespace

std::string SkinType::Texture() const { return std::string(weapon->key) + "_" + std::to_string(id) + "_diff.png"; }

std::span<const SkinType> SkinTypes() {
  static const std::vector<SkinType> types = MakeSkinTypes();
  return types;
}

std::span<const CardType> CardTypes() {
  static const std::vector<CardType> types = MakeCardTypes();
  return types;
}

std::span<const Language> Languages() { return kLanguages; }

}  // namespace server

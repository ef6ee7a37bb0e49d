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
  std::uint32_t paint;
};

constexpr int kRarityInCollection[] = {1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 5, 5};

// clang-format off
constexpr Design kDesigns[kCollections.size()][std::size(kRarityInCollection)] = {
    {{"glock", "Drill Yard", 0x8C8A6E}, {"p250", "Field Ration", 0x7A6A45}, {"mac10", "Tent Canvas", 0xB3A67E},
     {"nova", "Trench Mud", 0x6B5338}, {"galil", "Picket Line", 0x5F6F4A}, {"scou", "Pine Watch", 0x35573F},
     {"usps", "Night March", 0x33466B}, {"ump", "Signal Corps", 0x4E8A7A},
     {"famas", "Blue Chevron", 0x2F66B8}, {"aug", "Rampart", 0x8A8F96},
     {"deag", "Brass Bugle", 0xC79A3B}, {"p90", "Forward Post", 0x5E8C3A},
     {"m4a4", "Banner Guard", 0xB8322F}, {"m4a1s", "Quiet Advance", 0x3E6F78},
     {"ak47", "First Light", 0xF2A541}, {"awp", "Spearpoint", 0xD9D2B0},
     {"bayo", "Laurel Edge", 0x8FBF4D}, {"elite", "Parade Dress", 0xE8E2D2}},
    {{"usps", "Plain Clothes", 0x7D828A}, {"ump", "Dead Drop", 0x55606B}, {"p90", "Static Hiss", 0x9AA0A8},
     {"famas", "Cover Story", 0x6B6F8C}, {"aug", "Grey Dossier", 0x777777}, {"nova", "Back Alley", 0x5A4F52},
     {"glock", "Forged Papers", 0xC9B98F}, {"mac10", "Wiretap", 0x3F9C74},
     {"galil", "Turncoat", 0xA84A4A}, {"scou", "Keyhole", 0x8C6F3F},
     {"p250", "Invisible Ink", 0x5FB7C9}, {"deag", "Double Cross", 0xD13C5A},
     {"ak47", "Blacked Out", 0x30343C}, {"awp", "Long Con", 0x6A4FB3},
     {"m4a4", "Hall of Mirrors", 0xA9D8F0}, {"m4a1s", "Sleeper", 0x274B8F},
     {"butt", "Masquerade", 0xB43FD1}, {"viper", "No Prints", 0x2AD1B0}},
    {{"p250", "Ashfall", 0x80797A}, {"glock", "Dry Riverbed", 0xA8865C}, {"ump", "Hailstone", 0xA9BCC9},
     {"galil", "Rubble", 0x756A5E}, {"famas", "Flood Mark", 0x4F7385}, {"mac10", "Sulphur Vent", 0xBDB23F},
     {"deag", "Fault Zone", 0xA85B32}, {"p90", "Squall", 0x3F78A8},
     {"nova", "Cinder Cone", 0x8F3B2A}, {"m4a4", "Pack Ice", 0x9FDBEF},
     {"usps", "Eye of the Storm", 0x4B62D1}, {"aug", "Tidal Bore", 0x1FA6A6},
     {"scou", "Ball Lightning", 0x8F7BFF}, {"ak47", "Lava Field", 0xF04A1A},
     {"m4a1s", "Solar Wind", 0xFFC42E}, {"awp", "Impact Winter", 0xCFE4FF},
     {"kara", "Molten Core", 0xFF6A13}, {"elite", "Stormcaller", 0x3FA9FF}},
    {{"mac10", "Duct Tape", 0x9A9C9E}, {"nova", "Scrapyard", 0x8A5A3C}, {"usps", "Chain Link", 0x6F7A80},
     {"p90", "Road Salt", 0xB9B6AC}, {"scou", "Tumbleweed", 0xA88F5A}, {"aug", "Primer Coat", 0x8C5F55},
     {"p250", "Spray Tag", 0x3FB85F}, {"galil", "Burnt Rubber", 0x4A4442},
     {"famas", "Sticker Wall", 0xE0A92E}, {"m4a1s", "Getaway", 0x2F8FD1},
     {"glock", "Loud Paint", 0xC6E62E}, {"ump", "Jailbreak", 0xFF8A2A},
     {"m4a4", "Riot Pink", 0xFF3F9E}, {"awp", "Last Warning", 0xFFD21F},
     {"deag", "Most Wanted", 0xD9A441}, {"ak47", "Outlaw King", 0x9B2FE0},
     {"kara", "Gold Tooth", 0xF5C531}, {"viper", "Red Handed", 0xE01F2F}},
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
                       .rarity = kRarityInCollection[place],
                       .paint = design.paint});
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

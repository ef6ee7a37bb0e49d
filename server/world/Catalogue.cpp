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
    {"viper", "glo", "both", "gloves", ""},      {"spor", "glo", "both", "gloves", ""},
    {"driv", "glo", "both", "gloves", ""},
};

struct Design {
  std::string_view weapon;
  std::string_view name;
  SkinLook look;
};

using enum Pattern;

constexpr int kRarityInCollection[] = {1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 5, 5};

// clang-format off
constexpr Design kDesigns[kCollections.size()][std::size(kRarityInCollection)] = {
    {{"glock", "Drill Yard", {Grid, 0x8C8A6E, 0xE8D060}}, {"p250", "Field Ration", {Camouflage, 0x7A6A45, 0x4A5C34}},
     {"mac10", "Tent Canvas", {Weave, 0xB3A67E, 0x5A6B3C}}, {"nova", "Trench Mud", {Splatter, 0x6B5338, 0xA08458}},
     {"galil", "Picket Line", {Pickets, 0x5F6F4A, 0xD8CC9C}}, {"scou", "Pine Watch", {Pines, 0x35573F, 0xE8DCA8}},
     {"usps", "Night March", {Stars, 0x3A5498, 0xFFE08A}}, {"ump", "Signal Corps", {Morse, 0x4E8A7A, 0xFFD24A}},
     {"famas", "Blue Chevron", {Chevrons, 0x2F66B8, 0xF4F4F0}}, {"aug", "Rampart", {Bricks, 0x8A8F96, 0xB8503C}},
     {"deag", "Brass Bugle", {Rings, 0xC79A3B, 0xFFF0B0}}, {"p90", "Forward Post", {Hexagons, 0x5E8C3A, 0xD8F060}},
     {"m4a4", "Banner Guard", {Banner, 0xB8322F, 0xF2C84B}}, {"m4a1s", "Quiet Advance", {Tiger, 0x3E6F78, 0x7CE8C8}},
     {"ak47", "First Light", {Pines, 0xF2A541, 0xC02858}}, {"awp", "Spearpoint", {Chevrons, 0xD9D2B0, 0xB81E2C}},
     {"bayo", "Laurel Edge", {Scales, 0x8FBF4D, 0xF2C84B}}, {"elite", "Parade Dress", {Banner, 0xE8E2D2, 0x16245C}}},
    {{"usps", "Plain Clothes", {Plaid, 0x7D828A, 0xB84040}}, {"ump", "Dead Drop", {Halftone, 0x55606B, 0xA8B4C0}},
     {"p90", "Static Hiss", {Pixels, 0x9AA0A8, 0x40C8C0}}, {"famas", "Cover Story", {Redacted, 0x6B6F8C, 0xE8E0C8}},
     {"aug", "Grey Dossier", {Contours, 0x777777, 0xE8A040}}, {"nova", "Back Alley", {Bricks, 0x5A4F52, 0x9C5040}},
     {"glock", "Forged Papers", {Guilloche, 0xC9B98F, 0xC02830}}, {"mac10", "Wiretap", {Circuit, 0x3F9C74, 0xF0D060}},
     {"galil", "Turncoat", {Dazzle, 0xA84A4A, 0xE8E0D0}}, {"scou", "Keyhole", {Scales, 0x8C6F3F, 0xF0CC70}},
     {"p250", "Invisible Ink", {Marble, 0x5FB7C9, 0xF0E8FF}}, {"deag", "Double Cross", {Crosses, 0xD13C5A, 0xF8F4EC}},
     {"ak47", "Blacked Out", {Redacted, 0x484E5C, 0xF02838}}, {"awp", "Long Con", {Diamonds, 0x6A4FB3, 0xF2C84B}},
     {"m4a4", "Mirror Maze", {Shards, 0xA9D8F0, 0xF0A8E8}}, {"m4a1s", "Sleeper", {Stars, 0x274B8F, 0xFFF0B8}},
     {"butt", "Masquerade", {Diamonds, 0xB43FD1, 0xF2C84B}}, {"viper", "No Prints", {Contours, 0x2AD1B0, 0x6A3CF0}}},
    {{"p250", "Ashfall", {Splatter, 0x80797A, 0xD8D4D0}}, {"glock", "Dry Riverbed", {Cracks, 0xA8865C, 0x3A2818}},
     {"ump", "Hailstone", {Halftone, 0xA9BCC9, 0xF4F8FC}}, {"galil", "Rubble", {Shards, 0x756A5E, 0xA85C40}},
     {"famas", "Flood Mark", {Waves, 0x4F7385, 0xC8E4E8}}, {"mac10", "Sulphur Vent", {Marble, 0xBDB23F, 0xF0EC98}},
     {"deag", "Fault Zone", {Strata, 0xA85B32, 0xF0C070}}, {"p90", "Squall", {Rain, 0x3F78A8, 0xE0F8FF}},
     {"nova", "Cinder Cone", {Flames, 0x8F3B2A, 0xFF9A28}}, {"m4a4", "Pack Ice", {Shards, 0x52B8FF, 0xF0FAFF}},
     {"usps", "Calm Centre", {Spiral, 0x4B62D1, 0x70E8FF}}, {"aug", "Tidal Bore", {Scales, 0x1FA6A6, 0xF0FCFF}},
     {"scou", "Ball Lightning", {Plasma, 0x8F7BFF, 0x70F0FF}}, {"ak47", "Lava Field", {Cracks, 0xF04A1A, 0xFFD848}},
     {"m4a1s", "Solar Wind", {Flames, 0xFFC42E, 0xFFFBE0}}, {"awp", "Impact Winter", {Shards, 0xCFE4FF, 0xFF6A14}},
     {"kara", "Molten Core", {Cracks, 0xFF6A13, 0xFFF8C8}}, {"elite", "Stormcaller", {Plasma, 0x3FA9FF, 0xF0FCFF}}},
    {{"mac10", "Duct Tape", {Tape, 0x9A9C9E, 0xC84838}}, {"nova", "Scrapyard", {Rust, 0x8A5A3C, 0x4C8088}},
     {"usps", "Chain Link", {Mesh, 0x6F7A80, 0x8C5830}}, {"p90", "Road Salt", {Splatter, 0xB9B6AC, 0xF4F4F0}},
     {"scou", "Tumbleweed", {Plasma, 0xA88F5A, 0xD8C490}}, {"aug", "Primer Coat", {Pixels, 0x8C5F55, 0x9CA0A4}},
     {"p250", "Spray Tag", {Drips, 0x3FB85F, 0xE83CA0}}, {"galil", "Burnt Rubber", {Tread, 0x4A4442, 0xE86820}},
     {"famas", "Sticker Wall", {Stickers, 0xE0A92E, 0x181820}}, {"m4a1s", "Getaway", {Racing, 0x2F8FD1, 0xFF7A1A}},
     {"glock", "Loud Paint", {Splatter, 0xC6E62E, 0xFF2C9C}}, {"ump", "Jailbreak", {Pickets, 0xFF8A2A, 0xF4F4F0}},
     {"m4a4", "Riot Pink", {Tiger, 0xFF3F9E, 0xFFD23C}}, {"awp", "Last Warning", {Hazard, 0xFFD21F, 0xFF7A1A}},
     {"deag", "Most Wanted", {Guilloche, 0xD9A441, 0x8C1420}}, {"ak47", "Outlaw King", {Drips, 0x9B2FE0, 0xF2C84B}},
     {"kara", "Gold Tooth", {Marble, 0xF5C531, 0xFFF0A8}}, {"viper", "Red Handed", {Drips, 0xE01F2F, 0xECECF0}}},
};
// clang-format on

constexpr int kRarityOutsideCollections = 3;
constexpr Design kDesignsOutsideCollections[] = {{"spor", "Clean Sheet", {Hexagons, 0x1FB8E8, 0xE8FF4A}},
                                                 {"driv", "Pole Position", {Racing, 0xC81E28, 0x181820}}};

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
  const auto add = [&](const Design& design, int collectionId, int rarity) {
    types.push_back({.id = static_cast<int>(types.size()) + 1,
                     .name = design.name,
                     .weapon = std::ranges::find(kWeapons, design.weapon, &Weapon::key),
                     .collectionId = collectionId,
                     .rarity = rarity,
                     .look = design.look});
  };
  for (int collection = 0; collection < std::ssize(kDesigns); ++collection)
    for (int place = 0; place < std::ssize(kRarityInCollection); ++place)
      add(kDesigns[collection][place], collection + 1, kRarityInCollection[place]);
  for (const Design& design : kDesignsOutsideCollections) add(design, 0, kRarityOutsideCollections);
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

/*
 * Holds the word lists for people, teams and nicknames, and turns dice and a place into a name.
 * TeamNames shuffles a full set at once, while TeamName and Nickname compute the name at one place
 * directly, by stepping through all pairs of two lists with a stride that misses none. ColorIn and
 * MascotIn go the other way and read from a team name which ramp and illustration suit it. The
 * dice come by value, so a caller's own dice don't move, and passing them in the same state again
 * gives the same order.
 */
#include "server/world/looks/Names.h"

#include <algorithm>

namespace server {
namespace {

// clang-format off
constexpr Nation kNations[] = {
    {"en", "europe", "en-GB", {"Alfie", "Callum", "Ewan", "Harvey", "Kieran", "Miles", "Rory", "Toby"},
     {"Ashcombe", "Brindlow", "Fenwold", "Hallowby", "Marchden", "Pellworth", "Thackwell", "Winslade"}},
    {"dk", "europe", "da-DK", {"Asger", "Bertram", "Eskild", "Jeppe", "Laurits", "Malthe", "Sune", "Troels"},
     {"Birkemose", "Egelund", "Fjordvang", "Granhøj", "Kildebæk", "Lyngvad", "Ravnkær", "Tjørnholm"}},
    {"se", "europe", "en-GB", {"Alvar", "Ebbe", "Folke", "Hampus", "Love", "Melker", "Sixten", "Vidar"},
     {"Almkvist", "Björkhed", "Ekforsen", "Granlid", "Hedmyr", "Lönnvik", "Rosenhäll", "Tallström"}},
    {"fi", "europe", "en-GB", {"Aatos", "Eeli", "Ilmari", "Kasperi", "Niilo", "Onni", "Topias", "Veikka"},
     {"Haapasuo", "Jääkoski", "Kuusiranta", "Lumivaara", "Metsäpuro", "Pihlajo", "Routala", "Tuuliniemi"}},
    {"de", "europe", "de-DE", {"Arne", "Falk", "Hannes", "Jannik", "Lennart", "Moritz", "Till", "Veit"},
     {"Aschenfeld", "Dornbrück", "Eichwalder", "Falkenrath", "Kieselbrink", "Lindhauer", "Mohrstedt", "Tannhoff"}},
    {"fr", "europe", "fr-FR", {"Aurèle", "Bastien", "Corentin", "Gaspard", "Loïc", "Maël", "Rémi", "Tanguy"},
     {"Beaurivet", "Clairmonde", "Desvallons", "Fontenoir", "Larivaud", "Montaubel", "Rochevert", "Valcourtin"}},
    {"es", "europe", "es-ES", {"Aitor", "Bruno", "Darío", "Gael", "Izan", "Marcos", "Nico", "Unai"},
     {"Almendrales", "Castrovero", "Encinal", "Fuentelar", "Montalbero", "Olmedillo", "Riberón", "Valdeluz"}},
    {"it", "europe", "it-IT", {"Alessio", "Dario", "Elia", "Fulvio", "Jacopo", "Mattia", "Nicolò", "Tullio"},
     {"Belfiume", "Castelvero", "Fontanari", "Lanternini", "Montesole", "Pietrarossa", "Salvetto", "Valdorni"}},
    {"nl", "europe", "nl-NL", {"Bram", "Daan", "Floris", "Jelle", "Koen", "Niek", "Sjoerd", "Teun"},
     {"Duinhoven", "Elzenkamp", "Hazelbroek", "Molenwaard", "Rietveen", "van Wilgen", "Veldhorst", "Zandvoorde"}},
    {"pl", "europe", "pl-PL", {"Borys", "Cezary", "Ignacy", "Kacper", "Leszek", "Oskar", "Radek", "Witek"},
     {"Brzozowiec", "Dębniak", "Jarzębek", "Klonowicz", "Leśniarz", "Modrzewik", "Sosnowiak", "Wierzbiel"}},
    {"ua", "cis", "en-GB", {"Bohdan", "Danylo", "Hnat", "Levko", "Myron", "Ostap", "Taras", "Yurko"},
     {"Berestiuk", "Dubrovenko", "Kalynchak", "Lisovyk", "Ozerenko", "Stepovyi", "Verbniuk", "Yavorchuk"}},
    {"ru", "cis", "ru-RU", {"Arseny", "Gleb", "Lev", "Matvey", "Rodion", "Savely", "Timofey", "Yaroslav"},
     {"Beregovin", "Kedrovin", "Lugovtsev", "Metelkin", "Olkhovin", "Rodnikov", "Tumanin", "Yasenev"}},
    {"tr", "europe", "tr-TR", {"Alp", "Baran", "Doruk", "Ege", "Kaan", "Mert", "Sarp", "Tolga"},
     {"Akpınarlı", "Bozyamaç", "Çamlıbey", "Denizer", "Gökyazı", "Kayaözlü", "Serinyel", "Yelkenli"}},
    {"us", "americas", "en-GB", {"Brody", "Colby", "Dalton", "Emmett", "Grady", "Jace", "Tanner", "Wyatt"},
     {"Birchard", "Calloran", "Dunmoor", "Hartwick", "Kesterly", "Redmayer", "Stroudt", "Whitlam"}},
    {"ca", "americas", "en-GB", {"Beckett", "Colton", "Émile", "Finlay", "Hudson", "Lachlan", "Nolan", "Reid"},
     {"Bellerive", "Carrowick", "Deslacs", "Glenholt", "Lavoisin", "MacArran", "Norquist", "Tamarick"}},
    {"br", "americas", "pt-BR", {"Breno", "Caio", "Davi", "Heitor", "Iago", "Murilo", "Otávio", "Renan"},
     {"Aroeira", "Campolim", "Figueiral", "Lagoeiro", "Montarroio", "Palmeiral", "Ribamonte", "Serrador"}},
    {"ar", "americas", "es-ES", {"Bautista", "Ciro", "Facundo", "Joaquín", "Lisandro", "Nahuel", "Ramiro", "Tobías"},
     {"Arroyal", "Barrancal", "Ceibales", "Lagunero", "Ombrosi", "Pampero", "Salinetti", "Ventura Paz"}},
    {"au", "asia", "en-GB", {"Angus", "Banjo", "Darcy", "Flynn", "Hamish", "Jarrah", "Lachie", "Ned"},
     {"Ashgrove", "Burrandale", "Corrick", "Dunleigh", "Kinsallow", "Merriden", "Tallowood", "Wattleby"}},
    {"jp", "asia", "en-GB", {"Asahi", "Haruki", "Itsuki", "Kaito", "Minato", "Riku", "Sota", "Yamato"},
     {"Aozawa", "Fuyukawa", "Hoshimori", "Kirisawa", "Natsuhara", "Sugiura", "Tsukimura", "Yukishiro"}},
    {"sa", "asia", "ar-SA", {"Bassam", "Faris", "Hatim", "Mazen", "Nawaf", "Rakan", "Tariq", "Ziyad"},
     {"Al-Barqi", "Al-Fajri", "Al-Ghaymi", "Al-Nakhli", "Al-Ramli", "Al-Sahabi", "Al-Wadiri", "Al-Yamami"}},
};

/// Colours first, in the order of the ramps that the game colours logos with.
constexpr int kColorWords = 16;
// A colour's index is its ramp number: Scarlet is 0 and Magenta 15, so the first sixteen can't be
// reordered freely. No word here may contain a space, since ColorIn and MascotIn split a name at
// its first one. The length counts too: with the second words it has to make 2048 pairs.
constexpr std::string_view kTeamFirstWords[] = {
    "Scarlet", "Cobalt", "Amber", "Jade", "Violet", "Saffron", "Azure", "Fuchsia", "Lime", "Slate", "Teal", "Garnet",
    "Indigo", "Copper", "Onyx", "Magenta", "Basalt", "Bramble", "Cinder", "Dockside", "Drift", "Dusk", "Eastgate",
    "Ember", "Fjord", "Flint", "Foundry", "Gale", "Glacier", "Granite", "Harbour", "Hollow", "Ironwood", "Juniper",
    "Lantern", "Lowland", "Marble", "Meridian", "Midnight", "Monsoon", "Nickel", "Northwind", "Opal", "Outpost",
    "Polar", "Quarry", "Quartz", "Rooftop", "Saltmarsh", "Signal", "Solstice", "Static", "Subway", "Summit", "Thistle",
    "Tidal", "Timber", "Tundra", "Uptown", "Velvet", "Voltage", "Westwall", "Willow", "Zinc"};

struct SecondWord {
  // What MascotIn compares with everything after the first space of a team name.
  std::string_view word;
  int illustration = 0;  // of the logo that shows it; 0 for what no logo does
};
// No illustration number occurs twice. EmblemsFor depends on that: two names with the same colour
// and different mascots must not be bound to the same emblem. Words without a number leave the
// illustration open.
constexpr SecondWord kTeamSecondWords[] = {
    {"Wolves", 1}, {"Eagles", 2}, {"Lions", 5}, {"Dragons", 6}, {"Bulls", 7}, {"Cobras", 8}, {"Sharks", 9},
    {"Owls", 10}, {"Tigers", 11}, {"Samurai", 12}, {"Bears", 13}, {"Reapers", 15}, {"Rams", 16}, {"Spartans", 17},
    {"Krakens", 18}, {"Gorillas", 19}, {"Boars", 21}, {"Robots", 22}, {"Spiders", 24}, {"Circuit"}, {"Collective"},
    {"Comets"}, {"Company"}, {"Corsairs"}, {"Division"}, {"Drifters"}, {"Five"}, {"Lancers"}, {"Nomads"}, {"Society"},
    {"Union"}, {"Wardens"}};

// Nickname picks by index, so adding, removing or moving an entry here or in the tails changes the
// nicknames that places already have.
constexpr std::string_view kNicknameHeads[] = {
    "Ash", "Bix", "Bram", "Cob", "Daz", "Dro", "Eld", "Fen", "Fizz", "Glim", "Grav", "Hax", "Hol", "Ink", "Jolt", "Jun",
    "Kelp", "Krag", "Lum", "Mox", "Murk", "Nib", "Nox", "Orb", "Pix", "Plum", "Quil", "Raz", "Rook", "Sab", "Skel",
    "Snap", "Tarn", "Tox", "Umb", "Vesp", "Volt", "Wick", "Yarn", "Zeb", "Zin"};

constexpr std::string_view kNicknameTails[] = {
    "ado", "aro", "bit", "byte", "dash", "eon", "ero", "ette", "fox", "ify", "iko", "ion", "ish", "jaw", "kin", "ling",
    "lock", "ly", "mo", "nik", "oid", "olo", "shot", "ster", "tail", "ula", "ver", "wing", "zy"};
// clang-format on

}  // namespace

// The span points at the static table and stays valid for the whole run.
std::span<const Nation> Nations() { return kNations; }

const Nation& NationOf(std::string_view country) {
  const Nation* nation = std::ranges::find(kNations, country, &Nation::country);
  // The fallback is whatever stands first in the table, at present "en", so moving that entry
  // changes what unknown countries get.
  return nation == std::end(kNations) ? kNations[0] : *nation;
}

std::vector<std::string> TeamNames(Dice dice) {
  std::vector<std::string> names(std::begin(kTeamFirstWords), std::end(kTeamFirstWords));
  dice.Shuffle(names);
  // A copy, because the table itself is constant and can't be shuffled.
  auto secondWords = std::to_array(kTeamSecondWords);
  dice.Shuffle(secondWords);
  // There are 64 first words and 32 second words, so each second word serves twice, 32 places
  // apart. The names still differ, as no first word is used again.
  for (std::size_t i = 0; i < names.size(); ++i) names[i].append(" ").append(secondWords[i % secondWords.size()].word);
  return names;
}

std::string TeamName(Dice dice, int place) {
  // The number of pairs is a power of two, so an odd stride meets each once.
  constexpr std::size_t kFirsts = std::size(kTeamFirstWords), kPairs = kFirsts * std::size(kTeamSecondWords);
  static_assert(kPairs == 2048);
  // The draw picks where the order starts, and the modulo folds its upper end, 2048, back onto 0.
  // With a start of 0, place 0 is pair 0, "Scarlet Wolves"; place 1 is pair 1237, which is 19 * 64
  // + 21, so first word 21 and second word 19: "Dusk Circuit". Place 2048 is back at the start.
  const std::size_t pair = (dice.Between(0, kPairs) + 1237 * static_cast<std::size_t>(place)) % kPairs;
  return std::string(kTeamFirstWords[pair % kFirsts]).append(" ").append(kTeamSecondWords[pair / kFirsts].word);
}

// Compares the text before the first space, exactly and with its case; without a space that is the
// whole name. Scarlet yields 0, which is a found colour, so callers must test whether there is a
// value and not whether it is zero.
std::optional<int> ColorIn(std::string_view teamName) {
  const auto colors = std::span(kTeamFirstWords).first<kColorWords>();
  const auto color = std::ranges::find(colors, teamName.substr(0, teamName.find(' ')));
  return color == colors.end() ? std::nullopt : std::optional(static_cast<int>(color - colors.begin()));
}

std::optional<int> MascotIn(std::string_view teamName) {
  // Without a space, `find` gives npos, and adding 1 wraps it to 0, so the whole name is compared.
  // In a name of three words the last two are compared together and match nothing in the table.
  const auto word = std::ranges::find(kTeamSecondWords, teamName.substr(teamName.find(' ') + 1), &SecondWord::word);
  // A known word with illustration 0 counts as no mascot, which lets EmblemsFor choose one.
  return word == std::end(kTeamSecondWords) || !word->illustration ? std::nullopt : std::optional(word->illustration);
}

std::string Nickname(Dice dice, int place) {
  // Both lists have a prime length, so any two strides meet every pair once before the first comes back.
  constexpr int kHeads = std::size(kNicknameHeads);
  constexpr int kTails = std::size(kNicknameTails);
  static_assert(kHeads == 41 && kTails == 29);
  // The start and both strides are drawn anew on each call, so places share one order only if
  // `dice` comes in the same state. The products below are plain ints: with a stride of up to 40,
  // `place` has to stay under about fifty million.
  const int step = place + dice.Between(0, kHeads * kTails);
  // Strides begin at 1, since 0 would stick to one entry. Step 100 with strides 3 and 2 gives head
  // 300 % 41 = 13 and tail 200 % 29 = 26: "Inkver".
  std::string nickname(kNicknameHeads[step * dice.Between(1, kHeads - 1) % kHeads]);
  nickname += kNicknameTails[step * dice.Between(1, kTails - 1) % kTails];
  // After 41 * 29 = 1189 places the pairs come round again and get a number. Places 0 to 1188 have
  // none; place 1189 has the pair of place 0 with a 2 behind it.
  if (const int lap = place / (kHeads * kTails)) nickname += std::to_string(lap + 1);
  return nickname;
}

}  // namespace server

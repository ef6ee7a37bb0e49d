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
    {"ua", "europe", "en-GB", {"Bohdan", "Danylo", "Hnat", "Levko", "Myron", "Ostap", "Taras", "Yurko"},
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

constexpr std::string_view kTeamFirstWords[] = {
    "Amber", "Ashen", "Basalt", "Bramble", "Cinder", "Cobalt", "Copper", "Dockside", "Drift", "Dusk", "Eastgate",
    "Ember", "Fjord", "Flint", "Foundry", "Gale", "Garnet", "Glacier", "Granite", "Harbour", "Hollow", "Indigo",
    "Ironwood", "Ivory", "Jade", "Juniper", "Lantern", "Lowland", "Marble", "Meridian", "Midnight", "Monsoon",
    "Nickel", "Northwind", "Ochre", "Onyx", "Opal", "Outpost", "Pewter", "Polar", "Quarry", "Quartz", "Rooftop",
    "Rust", "Saffron", "Saltmarsh", "Scarlet", "Signal", "Slate", "Solstice", "Static", "Subway", "Summit", "Thistle",
    "Tidal", "Timber", "Tundra", "Umber", "Uptown", "Velvet", "Voltage", "Westwall", "Willow", "Zinc"};

constexpr std::string_view kTeamSecondWords[] = {
    "Adders", "Badgers", "Bisons", "Circuit", "Collective", "Comets", "Company", "Condors", "Corsairs", "Division",
    "Drifters", "Five", "Geckos", "Herons", "Hornets", "Jackals", "Kestrels", "Lancers", "Lynxes", "Magpies", "Mantis",
    "Martens", "Moths", "Nomads", "Orcas", "Otters", "Rooks", "Society", "Stags", "Union", "Wardens", "Wasps"};

constexpr std::string_view kNicknameHeads[] = {
    "Ash", "Bix", "Bram", "Cob", "Daz", "Dro", "Eld", "Fen", "Fizz", "Glim", "Grav", "Hax", "Hol", "Ink", "Jolt", "Jun",
    "Kelp", "Krag", "Lum", "Mox", "Murk", "Nib", "Nox", "Orb", "Pix", "Plum", "Quil", "Raz", "Rook", "Sab", "Skel",
    "Snap", "Tarn", "Tox", "Umb", "Vesp", "Volt", "Wick", "Yarn", "Zeb", "Zin"};

constexpr std::string_view kNicknameTails[] = {
    "ado", "aro", "bit", "byte", "dash", "eon", "ero", "ette", "fox", "ify", "iko", "ion", "ish", "jaw", "kin", "ling",
    "lock", "ly", "mo", "nik", "oid", "olo", "shot", "ster", "tail", "ula", "ver", "wing", "zy"};
// clang-format on

}  // namespace

std::span<const Nation> Nations() { return kNations; }

const Nation& NationOf(std::string_view country) {
  const Nation* nation = std::ranges::find(kNations, country, &Nation::country);
  return nation == std::end(kNations) ? kNations[0] : *nation;
}

std::vector<std::string> TeamNames(Dice dice) {
  std::vector<std::string> names(std::begin(kTeamFirstWords), std::end(kTeamFirstWords));
  dice.Shuffle(names);
  auto secondWords = std::to_array(kTeamSecondWords);
  dice.Shuffle(secondWords);
  for (std::size_t i = 0; i < names.size(); ++i) names[i].append(" ").append(secondWords[i % secondWords.size()]);
  return names;
}

std::string TeamName(Dice dice, int place) {
  // The number of pairs is a power of two, so an odd stride meets each once.
  constexpr std::size_t kFirsts = std::size(kTeamFirstWords), kPairs = kFirsts * std::size(kTeamSecondWords);
  static_assert(kPairs == 2048);
  const std::size_t pair = (dice.Between(0, kPairs) + 1237 * static_cast<std::size_t>(place)) % kPairs;
  return std::string(kTeamFirstWords[pair % kFirsts]).append(" ").append(kTeamSecondWords[pair / kFirsts]);
}

std::string Nickname(Dice dice, int place) {
  // Both lists have a prime length, so any two strides meet every pair once before the first comes back.
  constexpr int kHeads = std::size(kNicknameHeads);
  constexpr int kTails = std::size(kNicknameTails);
  static_assert(kHeads == 41 && kTails == 29);
  const int step = place + dice.Between(0, kHeads * kTails);
  std::string nickname(kNicknameHeads[step * dice.Between(1, kHeads - 1) % kHeads]);
  nickname += kNicknameTails[step * dice.Between(1, kTails - 1) % kTails];
  if (const int lap = place / (kHeads * kTails)) nickname += std::to_string(lap + 1);
  return nickname;
}

}  // namespace server

#include "server/world/looks/Names.h"

#include <algorithm>

namespace server {
namespace {

// clang-format off
struct Region {
  std::string_view key;
  std::string_view countries;
};
/// Europe has all others.
constexpr Region kRegions[] = {
    {"americas",
     "ag ai ar aw bb bl bm bo bq br bs bz ca cl co cr cu cw dm do ec fk gd gf gl gp gt gy hn ht jm kn ky lc mf mq "
     "ms mx ni pa pe pm pr py sr sv tc tt um us uy vc ve vg vi"},
    {"asia",
     "ae af as au bd bh bn bt cc ck cn cx fj fm gu hk id il in io iq ir jo jp kh ki kp kr kw la lb lk mh mm mn mo "
     "mp mv my nc nf np nr nu nz om pf pg ph pk pn ps pw qa sa sb sg sy th tk tl to tv tw vn vu wf ws ye"},
    {"cis", "am az by kg kz md ru tj tm ua uz"},
};

/// First those that worlds are dealt out from.
constexpr int kWorldNations = 20;
constexpr Nation kNations[] = {
    {"en", "en-GB", {"Alfie", "Callum", "Ewan", "Harvey", "Kieran", "Miles", "Rory", "Toby"},
     {"Ashcombe", "Brindlow", "Fenwold", "Hallowby", "Marchden", "Pellworth", "Thackwell", "Winslade"}},
    {"dk", "da-DK", {"Asger", "Bertram", "Eskild", "Jeppe", "Laurits", "Malthe", "Sune", "Troels"},
     {"Birkemose", "Egelund", "Fjordvang", "Granhøj", "Kildebæk", "Lyngvad", "Ravnkær", "Tjørnholm"}},
    {"se", "en-GB", {"Alvar", "Ebbe", "Folke", "Hampus", "Love", "Melker", "Sixten", "Vidar"},
     {"Almkvist", "Björkhed", "Ekforsen", "Granlid", "Hedmyr", "Lönnvik", "Rosenhäll", "Tallström"}},
    {"fi", "en-GB", {"Aatos", "Eeli", "Ilmari", "Kasperi", "Niilo", "Onni", "Topias", "Veikka"},
     {"Haapasuo", "Jääkoski", "Kuusiranta", "Lumivaara", "Metsäpuro", "Pihlajo", "Routala", "Tuuliniemi"}},
    {"de", "de-DE", {"Arne", "Falk", "Hannes", "Jannik", "Lennart", "Moritz", "Till", "Veit"},
     {"Aschenfeld", "Dornbrück", "Eichwalder", "Falkenrath", "Kieselbrink", "Lindhauer", "Mohrstedt", "Tannhoff"},
     "at ch li lu"},
    {"fr", "fr-FR", {"Aurèle", "Bastien", "Corentin", "Gaspard", "Loïc", "Maël", "Rémi", "Tanguy"},
     {"Beaurivet", "Clairmonde", "Desvallons", "Fontenoir", "Larivaud", "Montaubel", "Rochevert", "Valcourtin"},
     "gf gp mc mq re"},
    {"es", "es-ES", {"Aitor", "Bruno", "Darío", "Gael", "Izan", "Marcos", "Nico", "Unai"},
     {"Almendrales", "Castrovero", "Encinal", "Fuentelar", "Montalbero", "Olmedillo", "Riberón", "Valdeluz"}},
    {"it", "it-IT", {"Alessio", "Dario", "Elia", "Fulvio", "Jacopo", "Mattia", "Nicolò", "Tullio"},
     {"Belfiume", "Castelvero", "Fontanari", "Lanternini", "Montesole", "Pietrarossa", "Salvetto", "Valdorni"}, "sm"},
    {"nl", "nl-NL", {"Bram", "Daan", "Floris", "Jelle", "Koen", "Niek", "Sjoerd", "Teun"},
     {"Duinhoven", "Elzenkamp", "Hazelbroek", "Molenwaard", "Rietveen", "van Wilgen", "Veldhorst", "Zandvoorde"}},
    {"pl", "pl-PL", {"Borys", "Cezary", "Ignacy", "Kacper", "Leszek", "Oskar", "Radek", "Witek"},
     {"Brzozowiec", "Dębniak", "Jarzębek", "Klonowicz", "Leśniarz", "Modrzewik", "Sosnowiak", "Wierzbiel"}},
    {"ua", "en-GB", {"Bohdan", "Danylo", "Hnat", "Levko", "Myron", "Ostap", "Taras", "Yurko"},
     {"Berestiuk", "Dubrovenko", "Kalynchak", "Lisovyk", "Ozerenko", "Stepovyi", "Verbniuk", "Yavorchuk"}},
    {"ru", "ru-RU", {"Arseny", "Gleb", "Lev", "Matvey", "Rodion", "Savely", "Timofey", "Yaroslav"},
     {"Beregovin", "Kedrovin", "Lugovtsev", "Metelkin", "Olkhovin", "Rodnikov", "Tumanin", "Yasenev"}, "by"},
    {"tr", "tr-TR", {"Alp", "Baran", "Doruk", "Ege", "Kaan", "Mert", "Sarp", "Tolga"},
     {"Akpınarlı", "Bozyamaç", "Çamlıbey", "Denizer", "Gökyazı", "Kayaözlü", "Serinyel", "Yelkenli"}},
    {"us", "en-GB", {"Brody", "Colby", "Dalton", "Emmett", "Grady", "Jace", "Tanner", "Wyatt"},
     {"Birchard", "Calloran", "Dunmoor", "Hartwick", "Kesterly", "Redmayer", "Stroudt", "Whitlam"}},
    {"ca", "en-GB", {"Beckett", "Colton", "Émile", "Finlay", "Hudson", "Lachlan", "Nolan", "Reid"},
     {"Bellerive", "Carrowick", "Deslacs", "Glenholt", "Lavoisin", "MacArran", "Norquist", "Tamarick"}},
    {"br", "pt-BR", {"Breno", "Caio", "Davi", "Heitor", "Iago", "Murilo", "Otávio", "Renan"},
     {"Aroeira", "Campolim", "Figueiral", "Lagoeiro", "Montarroio", "Palmeiral", "Ribamonte", "Serrador"}},
    {"ar", "es-ES", {"Bautista", "Ciro", "Facundo", "Joaquín", "Lisandro", "Nahuel", "Ramiro", "Tobías"},
     {"Arroyal", "Barrancal", "Ceibales", "Lagunero", "Ombrosi", "Pampero", "Salinetti", "Ventura Paz"}, "py uy"},
    {"au", "en-GB", {"Angus", "Banjo", "Darcy", "Flynn", "Hamish", "Jarrah", "Lachie", "Ned"},
     {"Ashgrove", "Burrandale", "Corrick", "Dunleigh", "Kinsallow", "Merriden", "Tallowood", "Wattleby"}},
    {"jp", "en-GB", {"Asahi", "Haruki", "Itsuki", "Kaito", "Minato", "Riku", "Sota", "Yamato"},
     {"Aozawa", "Fuyukawa", "Hoshimori", "Kirisawa", "Natsuhara", "Sugiura", "Tsukimura", "Yukishiro"}},
    {"sa", "ar-SA", {"Bassam", "Faris", "Hatim", "Mazen", "Nawaf", "Rakan", "Tariq", "Ziyad"},
     {"Al-Barqi", "Al-Fajri", "Al-Ghaymi", "Al-Nakhli", "Al-Ramli", "Al-Sahabi", "Al-Wadiri", "Al-Yamami"},
     "ae bh iq jo kw lb om ps qa sy ye"},
    {"mx", "es-ES", {"Andrés", "Diego", "Emilio", "Julián", "Mateo", "Rodrigo", "Santiago", "Sebastián"},
     {"Aguamonte", "Cedralva", "Lomarreal", "Nevadales", "Palmarín", "Quebradal", "Solmonte", "Valsereno"},
     "bo cl co cr cu do ec gt hn ni pa pe pr sv ve"},
    {"pt", "pt-BR", {"Afonso", "Duarte", "Gonçalo", "Lourenço", "Martim", "Rodrigo", "Simão", "Vasco"},
     {"Arvoredal", "Castelmar", "Fontelonga", "Montalvor", "Olivedo", "Pedrasalva", "Ribalonga", "Vilarinhal"},
     "ao cv mz"},
    {"be", "nl-NL", {"Arthur", "Bavo", "Jarne", "Lander", "Lucas", "Maxime", "Robbe", "Thibault"},
     {"Beukendael", "Fonterive", "Maesveld", "Montfagne", "Roodenbos", "Valdonceau", "Van Elsbeke", "Van Lindenhof"}},
    {"no", "en-GB", {"Eirik", "Håkon", "Jørgen", "Magnus", "Odin", "Sindre", "Trygve", "Vetle"},
     {"Bjørkelid", "Elvemark", "Fjellbrekk", "Furuskar", "Granvoll", "Havtind", "Lyngheim", "Snøfonn"}},
    {"cz", "en-GB", {"Adam", "Filip", "Jakub", "Lukáš", "Marek", "Patrik", "Šimon", "Tomáš"},
     {"Borovinec", "Dubočák", "Horanský", "Javorinec", "Lesovský", "Lipanský", "Skalčák", "Vrbinec"}, "sk"},
    {"hu", "en-GB", {"Ádám", "Bence", "Dávid", "Gergő", "Kristóf", "Levente", "Máté", "Zalán"},
     {"Berkesházi", "Cserligeti", "Fenyvári", "Hegyfalvi", "Nyírházi", "Patakvári", "Rétalji", "Tölgyvári"}},
    {"ro", "en-GB", {"Andrei", "Bogdan", "Cosmin", "Darius", "Horia", "Mihnea", "Radu", "Vlad"},
     {"Arinescu", "Bradulescu", "Codrinescu", "Fagureanu", "Luncarescu", "Paltinescu", "Stejarescu", "Zimbreanu"},
     "md"},
    {"bg", "en-GB", {"Boyan", "Georgi", "Ivaylo", "Kaloyan", "Lyubomir", "Mihail", "Stoyan", "Yavor"},
     {"Borovinov", "Dabravin", "Gorunev", "Kamenarev", "Lipovarov", "Planinkov", "Rechinov", "Yasenarov"}},
    {"rs", "en-GB", {"Andrija", "Filip", "Ivan", "Luka", "Marko", "Matija", "Nikola", "Petar"},
     {"Borovarić", "Brezinić", "Hrastinić", "Jezerinić", "Kamenarić", "Lipovarić", "Planinčić", "Vrbarić"},
     "ba hr me"},
    {"gr", "en-GB", {"Alexis", "Christos", "Fotis", "Giannis", "Lefteris", "Nikos", "Stavros", "Vasilis"},
     {"Anemidis", "Dendrakis", "Elatopoulos", "Kymatidis", "Lithopoulos", "Nisiotakis", "Potamidis", "Vounakis"},
     "cy"},
    {"kz", "ru-RU", {"Azamat", "Aziz", "Farkhad", "Iskander", "Murat", "Ruslan", "Rustam", "Timur"},
     {"Akbulakov", "Altynsayev", "Arkarov", "Koktalov", "Kumushev", "Saryarkov", "Tashbulov", "Yulduzov"},
     "az kg tj tm uz"},
    {"cn", "en-GB", {"Haoran", "Jiahao", "Junjie", "Mingze", "Wenbo", "Yichen", "Zihan", "Zixuan"},
     {"Beiyun", "Donglin", "Hanjiang", "Nanfeng", "Qingsong", "Shuiyue", "Xiling", "Yunshan"}, "tw"},
    {"kr", "en-GB", {"Donghyun", "Hyunwoo", "Jiho", "Junseo", "Minjae", "Seungmin", "Taeyang", "Woojin"},
     {"Baekgang", "Cheongun", "Dongsong", "Eunpa", "Geumpa", "Haesong", "Namun", "Seolbaek"}, "kp"},
    {"in", "en-GB", {"Aarav", "Arjun", "Dev", "Ishaan", "Kabir", "Rohan", "Vihaan", "Yash"},
     {"Chandravat", "Girivant", "Himkar", "Meghvat", "Nadivar", "Parvatkar", "Suryagar", "Vanekar"}},
    {"pk", "en-GB", {"Ahsan", "Bilal", "Fahad", "Hamza", "Junaid", "Saad", "Usman", "Zain"},
     {"Baharwi", "Chinarzai", "Daryawal", "Gulbaghi", "Kohsarwi", "Noorwala", "Shabnami", "Sitarzai"}},
    {"id", "en-GB", {"Adit", "Bagas", "Dimas", "Galih", "Raka", "Rizky", "Satria", "Yoga"},
     {"Arusmaya", "Bayusegara", "Cahyarimba", "Langitjaya", "Pasirwangi", "Rimbawana", "Samudrajaya", "Telagasari"}},
    {"ph", "en-GB", {"Angelo", "Carlo", "Gino", "Jericho", "Miguel", "Paolo", "Renz", "Vince"},
     {"Arrecifal", "Dela Marea", "Del Palmar", "Islaverde", "Monteclaro", "Puntalegre", "Riodulce", "Velasierra"}},
    {"th", "en-GB", {"Anan", "Chai", "Kittipong", "Nattapong", "Phuwin", "Somchai", "Tawan", "Thanakorn"},
     {"Chaloemphu", "Faprasit", "Khaokaeo", "Mekhawan", "Phanawet", "Saithara", "Thalethong", "Wanasin"}},
    {"vn", "en-GB", {"Bao", "Dat", "Duc", "Hieu", "Khoa", "Minh", "Quang", "Tuan"},
     {"Bach Lam", "Cao Giang", "Hai Khe", "Hoa Lam", "Lam Vien", "Thach Son", "Thanh Van", "Tung Ha"}},
    {"ir", "en-GB", {"Amir", "Arash", "Farhad", "Kian", "Navid", "Omid", "Parsa", "Siavash"},
     {"Chenarian", "Daryapour", "Golnezhad", "Kuhravan", "Mahtabi", "Sahelnia", "Sarvandi", "Setarepour"}},
    {"eg", "ar-SA", {"Amr", "Hossam", "Karim", "Mostafa", "Omar", "Seif", "Sherif", "Youssef"},
     {"El-Fayrouzy", "El-Nadawy", "El-Nakhlawy", "El-Qamary", "El-Sawahly", "El-Shorouky", "El-Wahaty", "El-Yasminy"}},
    {"ma", "ar-SA", {"Amine", "Anis", "Bilal", "Hamza", "Ilyes", "Nassim", "Rayan", "Yassine"},
     {"Belqamar", "Belwaha", "Bennakhil", "Benramla", "Benyasmin", "Boujbal", "Bourihan", "Bouzitoun"}, "dz tn"},
};

/// Colours first, in the order of the ramps that the game colours logos with.
constexpr int kColorWords = 16;
constexpr std::string_view kTeamFirstWords[] = {
    "Scarlet", "Cobalt", "Amber", "Jade", "Violet", "Saffron", "Azure", "Fuchsia", "Lime", "Slate", "Teal", "Garnet",
    "Indigo", "Copper", "Onyx", "Magenta", "Basalt", "Bramble", "Cinder", "Dockside", "Drift", "Dusk", "Eastgate",
    "Ember", "Fjord", "Flint", "Foundry", "Gale", "Glacier", "Granite", "Harbour", "Hollow", "Ironwood", "Juniper",
    "Lantern", "Lowland", "Marble", "Meridian", "Midnight", "Monsoon", "Nickel", "Northwind", "Opal", "Outpost",
    "Polar", "Quarry", "Quartz", "Rooftop", "Saltmarsh", "Signal", "Solstice", "Static", "Subway", "Summit", "Thistle",
    "Tidal", "Timber", "Tundra", "Uptown", "Velvet", "Voltage", "Westwall", "Willow", "Zinc"};

struct SecondWord {
  std::string_view word;
  int illustration = 0;  // of the logo that shows it; 0 for what no logo does
};
constexpr SecondWord kTeamSecondWords[] = {
    {"Wolves", 1}, {"Eagles", 2}, {"Lions", 5}, {"Dragons", 6}, {"Bulls", 7}, {"Cobras", 8}, {"Sharks", 9},
    {"Owls", 10}, {"Tigers", 11}, {"Samurai", 12}, {"Bears", 13}, {"Reapers", 15}, {"Rams", 16}, {"Spartans", 17},
    {"Krakens", 18}, {"Gorillas", 19}, {"Boars", 21}, {"Robots", 22}, {"Spiders", 24}, {"Circuit"}, {"Collective"},
    {"Comets"}, {"Company"}, {"Corsairs"}, {"Division"}, {"Drifters"}, {"Five"}, {"Lancers"}, {"Nomads"}, {"Society"},
    {"Union"}, {"Wardens"}};

constexpr std::string_view kNicknameHeads[] = {
    "Ash", "Bix", "Bram", "Cob", "Daz", "Dro", "Eld", "Fen", "Fizz", "Glim", "Grav", "Hax", "Hol", "Ink", "Jolt", "Jun",
    "Kelp", "Krag", "Lum", "Mox", "Murk", "Nib", "Nox", "Orb", "Pix", "Plum", "Quil", "Raz", "Rook", "Sab", "Skel",
    "Snap", "Tarn", "Tox", "Umb", "Vesp", "Volt", "Wick", "Yarn", "Zeb", "Zin"};

constexpr std::string_view kNicknameTails[] = {
    "ado", "aro", "bit", "byte", "dash", "eon", "ero", "ette", "fox", "ify", "iko", "ion", "ish", "jaw", "kin", "ling",
    "lock", "ly", "mo", "nik", "oid", "olo", "shot", "ster", "tail", "ula", "ver", "wing", "zy"};
// clang-format on

}  // namespace

std::span<const Nation> Nations() { return std::span(kNations).first<kWorldNations>(); }

const Nation& NationOf(std::string_view country) {
  const auto isIts = [&](const Nation& nation) {
    return nation.country == country || nation.sharedBy.find(country) != std::string_view::npos;
  };
  const Nation* nation = std::ranges::find_if(kNations, isIts);
  return nation == std::end(kNations) ? kNations[0] : *nation;
}

std::string_view RegionOf(std::string_view country) {
  for (const auto& [key, countries] : kRegions)
    if (countries.find(country) != std::string_view::npos) return key;
  return "europe";
}

std::vector<std::string> TeamNames(Dice dice) {
  std::vector<std::string> names(std::begin(kTeamFirstWords), std::end(kTeamFirstWords));
  dice.Shuffle(names);
  auto secondWords = std::to_array(kTeamSecondWords);
  dice.Shuffle(secondWords);
  for (std::size_t i = 0; i < names.size(); ++i) names[i].append(" ").append(secondWords[i % secondWords.size()].word);
  return names;
}

std::string TeamName(Dice dice, int place) {
  // The number of pairs is a power of two, so an odd stride meets each once.
  constexpr std::size_t kFirsts = std::size(kTeamFirstWords), kPairs = kFirsts * std::size(kTeamSecondWords);
  static_assert(kPairs == 2048);
  const std::size_t pair = (dice.Between(0, kPairs) + 1237 * static_cast<std::size_t>(place)) % kPairs;
  return std::string(kTeamFirstWords[pair % kFirsts]).append(" ").append(kTeamSecondWords[pair / kFirsts].word);
}

std::optional<int> ColorIn(std::string_view teamName) {
  const auto colors = std::span(kTeamFirstWords).first<kColorWords>();
  const auto color = std::ranges::find(colors, teamName.substr(0, teamName.find(' ')));
  return color == colors.end() ? std::nullopt : std::optional(static_cast<int>(color - colors.begin()));
}

std::optional<int> MascotIn(std::string_view teamName) {
  const auto word = std::ranges::find(kTeamSecondWords, teamName.substr(teamName.find(' ') + 1), &SecondWord::word);
  return word == std::end(kTeamSecondWords) || !word->illustration ? std::nullopt : std::optional(word->illustration);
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

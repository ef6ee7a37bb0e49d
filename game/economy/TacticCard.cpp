#include "game/economy/TacticCard.h"

#include "game/net/KeyTable.h"

namespace vexa {

std::string TacticCard::GetMapName(std::string_view mapKey) {
  static constexpr KeyRow<std::string_view> kNames[] = {
      {"dust2", "Dust 2"},    {"mirage", "Mirage"}, {"nuke", "Nuke"},        {"train", "Train"},
      {"inferno", "Inferno"}, {"cache", "Cache"},   {"overpass", "Overpass"}};
  return std::string(MeaningOf(kNames, mapKey, ""));
}

TacticCard::TacticSide TacticCard::GetTacticSide(std::string_view side) {
  return side == "CT" ? TacticSide::CounterTerrorist : TacticSide::Terrorist;
}

}  // namespace vexa

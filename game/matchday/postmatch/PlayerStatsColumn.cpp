#include "game/matchday/postmatch/PlayerStatsColumn.h"

#include <algorithm>

#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

template <auto field>
double FieldOf(const PlayerStats& stats) {
  return stats.*field;
}

}  // namespace

std::span<const PlayerStatsColumn> PlayerStatsColumn::All() {
  using enum PlayerStatsEnum;
  static const PlayerStatsColumn columns[] = {
      {Kills, "Kills", "kills", FieldOf<&PlayerStats::Kills>},
      {Asssists, "Assists", "assists", FieldOf<&PlayerStats::Assists>},
      {Deaths, "Deaths", "deaths", FieldOf<&PlayerStats::Deaths>},
      {ADR, "ADR", "damage", FieldOf<&PlayerStats::ADR>},
      {HS, "HS", "headshots", FieldOf<&PlayerStats::HS>, true},
      {PlusOne, "1+", "multi_kills", FieldOf<&PlayerStats::PlusOne>},
      {OK, "OK", "opening_kills", FieldOf<&PlayerStats::OK>},
      {OneVX, "1vX", "clutches_won", FieldOf<&PlayerStats::OneVX>},
      {KAST, "KAST", "kast", FieldOf<&PlayerStats::KAST>, true},
      {Rating, "Rating", "rating", FieldOf<&PlayerStats::Rating>},
  };
  return columns;
}

const PlayerStatsColumn* PlayerStatsColumn::Of(PlayerStatsEnum id) {
  const auto found = std::ranges::find(All(), id, &PlayerStatsColumn::id);
  return found == All().end() ? nullptr : &*found;
}

std::string PlayerStatsColumn::TextOf(const PlayerStats& stats) const {
  if (id == PlayerStatsEnum::Rating) return Localization::Instance().FormatNumber(stats.Rating, 2);
  const int whole = static_cast<int>(valueOf(stats));
  return isPercentage ? LocalizeHelper::Percent(whole) : std::to_string(whole);
}

}  // namespace vexa

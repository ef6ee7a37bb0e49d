#include "game/matchday/postmatch/PostMatchTabData.h"

#include <algorithm>

#include "game/matchday/postmatch/PlayerStatsColumn.h"
#include "game/squad/Player.h"
#include "game/squad/PlayerStat.h"

namespace vexa {

namespace {

constexpr size_t kHalf = 15, kRegularRounds = 30, kOvertimeBlock = 6;

bool HasWon(size_t side, const MapRoundDAO& round) { return side == 0 ? round.team1IsWinner() : round.team2IsWinner(); }

}  // namespace

PostMatchTabData::PostMatchTabData(const MatchDAO& match, const PostMatchDAO& summary, bool isTeamOne, Color CTColor,
                                   Color TColor)
    : match(match), summary(summary), main(isTeamOne ? 0 : 1), other(1 - main), CTColor(CTColor), TColor(TColor) {}

std::span<const MapRoundDAO> PostMatchTabData::Rounds() const {
  if (match.maps.empty()) return {};
  return match.maps.front().rounds;
}

PostMatchOverviewStats PostMatchTabData::Overview() const {
  const auto scoreOf = [this](size_t side) {
    return PostMatchTeamScore{match.FinalScore()[side], match.maps.empty() ? 0 : match.maps.front().FinalScore()[side]};
  };
  return {TeamOf(main).teamID(), TeamOf(other).teamID(), GetTeamMVP(main), GetTeamMVP(other),
          scoreOf(main),         scoreOf(other),         match.IsSeries(), GetMapRounds()};
}

MVPPlayer PostMatchTabData::GetTeamMVP(size_t side) const {
  const BestPlayerDAO& best = side == 0 ? summary.team1bestPlayer : summary.team2bestPlayer;
  const Team& team = TeamOf(side);
  const auto found = std::ranges::find(team.players, best.playerID(), &Player::playerID);
  if (found == team.players.end()) return {};

  Player player = *found;
  player.SetTeam(team);
  if (!player.GetDataTransferObject().HasAppearance()) player.appearance = nullptr;
  std::vector<MVPAchievement> achievements;
  for (const PlayerAccoladeDAO& accolade : best.accolades) achievements.push_back({accolade.type(), accolade.amount()});
  return {player.firstname(), player.lastname(),       player.nickname(), player.ageYears(),
          player.country(),   std::move(achievements), player.appearance};
}

std::vector<MapRoundStats> PostMatchTabData::GetMapRounds() const {
  const std::span<const MapRoundDAO> rounds = Rounds();
  std::vector<MapRoundStats> groups;
  for (size_t first = 0, end = 0; first < rounds.size(); first = end) {
    const bool isRegular = first < kRegularRounds;
    end = std::min(rounds.size(), first + (isRegular ? kHalf : kOvertimeBlock));
    MapRoundStats& group = groups.emplace_back();
    const std::array<int, 2> score = rounds[end - 1].ScoreAfter();
    group.Status = {isRegular ? MapRoundTypes::Normal : MapRoundTypes::Overtime, score[main], score[other]};
    for (size_t index = first; index < end; ++index)
      group.Rounds.push_back({static_cast<int>(index) + 1, StatusOf(main, index), StatusOf(other, index)});
  }
  if (!groups.empty()) groups.back().Status.RoundType = MapRoundTypes::Final;
  return groups;
}

TeamRoundStatus PostMatchTabData::StatusOf(size_t side, size_t roundIndex) const {
  const MapRoundDAO& round = Rounds()[roundIndex];
  const auto& killed = summary.playersKilled();
  const bool attacked = side == 0 ? round.team1IsTerrorist() : round.team2IsTerrorist();
  return {roundIndex < killed.size() && side < killed[roundIndex].size() ? killed[roundIndex][side] : 0,
          HasWon(side, round) ? round.roundInfo.winType() : RoundTypes::None, attacked ? TColor : CTColor};
}

PostMatchTeamStats PostMatchTabData::TeamStats(size_t side, Color color) const {
  PostMatchTeamStats table{{color}};
  for (const MatchMapDAO& map : match.maps) table.RoundsWon += map.FinalScore()[side];
  table.Score = match.FinalScore()[side];
  if (side >= match.playerStats.size()) return table;
  const Team& team = TeamOf(side);
  for (size_t index = 0; index < std::min(team.players.size(), match.playerStats[side].size()); ++index) {
    const Player& player = team.players[index];
    const PlayerStat& stat = match.playerStats[side][index];
    table.TeamStats.push_back({player.playerID(), team.teamID(), player.nickname(), stat.kills(), stat.assists(),
                               stat.deaths(), stat.damage(), stat.headshots(), stat.multiKills(), stat.openingKills(),
                               stat.clutchesWon(), stat.kast(), stat.rating()});
  }
  return table;
}

std::vector<TeamStatComparer> PostMatchTabData::GetTeamStatComparers() const {
  const PostMatchTeamStats own = MainTeamStats(), opposing = OpposingTeamStats();
  std::vector<TeamStatComparer> rows = {
      {"Rounds", static_cast<float>(own.RoundsWon), static_cast<float>(opposing.RoundsWon)}};
  for (const PlayerStatsColumn& column : PlayerStatsColumn::All()) {
    // Percentages are averaged, all else is summed.
    const auto total = [&](const std::vector<PlayerStats>& players) {
      double sum = 0;
      for (const PlayerStats& player : players) sum += column.valueOf(player);
      return static_cast<float>(column.isPercentage && !players.empty() ? sum / players.size() : sum);
    };
    rows.push_back({column.key, total(own.TeamStats), total(opposing.TeamStats), column.isPercentage});
  }
  return rows;
}

}  // namespace vexa

#include "game/gameroom/TeamTrainingDAO.h"

namespace vexa {

std::vector<GameRoomPlayerDAO> TeamTrainingDAO::getResultPlayers() const {
  std::vector<GameRoomPlayerDAO> players;
  for (const TrainingAndStreamingData& result : results) players.push_back(result.playerData);
  return players;
}

std::vector<TrainingAndStreamingData> TeamTrainingDAO::WrapResults(const TeamTrainingDTO& record) {
  std::vector<TrainingAndStreamingData> wrapped;
  for (const auto& result : record.results)
    if (result && result->player) wrapped.emplace_back(result);
  return wrapped;
}

std::vector<TrainingAndStreamingData> TeamTrainingDAO::ResultsOf(bool onTeam) const {
  std::vector<TrainingAndStreamingData> chosen = results;
  std::erase_if(chosen, [&](const TrainingAndStreamingData& result) { return result.playerData.onTeam() != onTeam; });
  return chosen;
}

}  // namespace vexa

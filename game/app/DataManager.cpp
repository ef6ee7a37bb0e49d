#include "game/app/DataManager.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "game/app/Config.h"

namespace vexa {

DataManager& DataManager::Instance() { return PerApp<DataManager>(); }

DataManager::DataManager() {
  if (Config::DEBUG()) Log::Info("There is no DataManager Instance. Creating one!");
}

void DataManager::SetCash(std::int64_t amount) { cash = amount; }

void DataManager::SetYouthTokens(std::int64_t amount) { youthTokens = amount; }

void DataManager::SetLadderTokens(std::int64_t amount) { ladderTokens = amount; }

void DataManager::SetTrainingTokens(std::int64_t amount) { trainingTokens = amount; }

void DataManager::SetLanguage(std::string code) {
  language = std::move(code);
  if (Config::DEBUG()) Log::Info("Language set: " + language);
}

}  // namespace vexa

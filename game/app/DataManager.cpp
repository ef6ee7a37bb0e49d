#include "game/app/DataManager.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/skins/SkinFilterSettings.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/youth/YouthData.h"

namespace vexa {
namespace {

void RefreshCounter(TopBarV3::Currency currency) {
  const Ref<PageManager> pages = PageManager::Instance();
  if (pages && pages->topBar) pages->topBar->UpdateCredits(currency);
}

}  // namespace

DataManager& DataManager::Instance() { return PerApp<DataManager>(); }

DataManager::DataManager() {
  if (Config::DEBUG()) Log::Info("There is no DataManager Instance. Creating one!");
}

void DataManager::SetCash(std::int64_t amount) {
  cash = amount;
  RefreshCounter(TopBarV3::Currency::Cash);
}

void DataManager::SetYouthTokens(std::int64_t amount) {
  youthTokens = amount;
  RefreshCounter(TopBarV3::Currency::YouthToken);
}

void DataManager::SetLadderTokens(std::int64_t amount) {
  ladderTokens = amount;
  RefreshCounter(TopBarV3::Currency::LadderToken);
}

void DataManager::SetTrainingTokens(std::int64_t amount) {
  trainingTokens = amount;
  RefreshCounter(TopBarV3::Currency::TrainingToken);
}

std::int64_t DataManager::TEAMID() const { return team ? team->teamID() : 0; }
std::string DataManager::TEAMNAME() const { return team ? team->teamName() : ""; }
std::string DataManager::TEAMCOUNTRY() const { return team ? team->country() : ""; }

void DataManager::SetTeamCountry(std::string code) {
  if (team) team->GetDataTransferObject().country = std::move(code);
}

YouthData& DataManager::GetYouthData() {
  if (!youthData) youthData = std::make_shared<YouthData>();
  return *youthData;
}

SkinFilterSettings& DataManager::InventorySkinFilterSettings() {
  if (!inventorySkinFilterSettings)
    inventorySkinFilterSettings =
        std::make_shared<SkinFilterSettings>(SkinFilterSettings::GetSkinInventoryDefaultSortSettings());
  return *inventorySkinFilterSettings;
}

void DataManager::SetLanguage(std::string code) {
  language = std::move(code);
  if (Config::DEBUG()) Log::Info("Language set: " + language);
}

}  // namespace vexa

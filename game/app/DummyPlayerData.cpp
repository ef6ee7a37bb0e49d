#include "game/app/DummyPlayerData.h"

#include "engine/core/Log.h"

namespace vexa {

DESCRIBE_COMPONENT(DummyPlayerData, Component, id, name, managerName, country, language, created, facebookId,
                   googlePlay, ostrelLanguage)

void DummyPlayerData::Wake() {
  playerData = {{"ID", std::to_string(id)},
                {"Name", name},
                {"ManagerName", managerName},
                {"Country", country},
                {"Language", language},
                {"Created", std::to_string(created)},
                {"FacebookID", facebookId},
                {"GooglePlay", googlePlay ? "True" : "False"},
                {"OstrelLanguage", ostrelLanguage}};
  for (const auto& [key, value] : playerData) Log::Info(value);
}

}  // namespace vexa

#include "game/app/analytics/DeltaDNAEventHelper.h"

#include <nlohmann/json.hpp>

#include "engine/platform/Preferences.h"
#include "game/app/Config.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/steps/TutorialStep.h"

namespace vexa {

void DeltaDNAEventHelper::SendEventPublic(const std::string& eventname, const std::string& userid, const Json& param) {
  Json body = {{"name", eventname}, {"params", param}};
  if (!userid.empty()) body["user_id"] = userid;
  if (Config::DEBUG()) body["use_dev_key"] = "1";
  APICallManager::Instance()->PostSilent(Share(body), "public/send-delta-event");
}

void DeltaDNAEventHelper::SendTutorialEvent(const std::string& userid, const TutorialStep& tutorialStep, int version) {
  Json parameters = {{"tutorialPart", std::to_string(tutorialStep.Part)},
                     {"tutorialStep", std::to_string(tutorialStep.Step)},
                     {"tutorialSubstep", std::to_string(tutorialStep.Substep)},
                     {"tutorialVersion", std::to_string(version)}};
  const std::string introKey = PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "introShown");
  if (Preferences::Has(introKey))
    parameters["typeThing"] = Preferences::Int(introKey) != 0 ? "introShownTrue" : "introShownFalse";
  SendEventPublic("tutorialStep", userid, parameters);
}

}  // namespace vexa

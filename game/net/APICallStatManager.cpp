/*
 * Times API attempts with one shared clock: StartTimer zeroes it, Update adds the frame time while
 * it runs, and InsertAPIStatObject stops it and appends a record that holds the reading.
 */
#include "game/net/APICallStatManager.h"

#include "game/app/ManagerHost.h"
#include "game/net/APIRequest.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(APICallStatManager, Component)

Ref<APICallStatManager> APICallStatManager::Instance() {
  return IsInstantiated() ? Singleton::Instance() : ManagerHost()->Add<APICallStatManager>();
}

void APICallStatManager::StartTimer() {
  timeExpired = 0;
  start = true;
}

void APICallStatManager::Update() {
  if (start) timeExpired += Clock::DeltaTime();
}

void APICallStatManager::InsertAPIStatObject(const APIRequest& request) {
  // The reading stays until the next StartTimer, so a second insert before that records the same
  // time.
  start = false;
  stats.push_back({.apiFunction = request.apiFunction,
                   .callbackTime = static_cast<float>(timeExpired),
                   .responseCode = request.code,
                   .retryCount = request.count,
                   .callSucceded = request.AttemptSucceeded(),
                   .timestamp = DateAndTimeHelper::CurrentDateTimeInSeconds()});
}

}  // namespace vexa

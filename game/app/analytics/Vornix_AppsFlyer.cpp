#include "game/app/analytics/Vornix_AppsFlyer.h"

#include "engine/platform/Attribution.h"
#include "game/app/analytics/AppsFlyerTrackerCallbacks.h"

namespace vexa {

void Vornix_AppsFlyer::Init(const std::string& devkey, const std::string&, const std::string& androidPackage) {
  const Ref<Object> trackerCallbacks = Object::Create("AppsFlyerTrackerCallbacks");
  trackerCallbacks->Add<AppsFlyerTrackerCallbacks>();
  Attribution::Start(devkey);
  Attribution::SetAppId(androidPackage);
  Attribution::RequestConversionData(trackerCallbacks->Name(), "didReceiveConversionData",
                                     "didReceiveConversionDataWithError");
}

void Vornix_AppsFlyer::TrackRichEvent(const std::string& type, const std::map<std::string, std::string>& evnt) {
  try {
    Attribution::Track({type, evnt});
  } catch (const std::exception&) {
    // The game doesn't depend on being counted.
  }
}

}  // namespace vexa

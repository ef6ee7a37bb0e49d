/*
 * Logs whatever the attribution service reports; a store link is also opened. No state is kept, so
 * the calls may come in any order and more than once.
 */
#include "game/app/analytics/AppsFlyerTrackerCallbacks.h"

#include "engine/core/Log.h"
#include "engine/platform/AppEvents.h"

namespace vexa {

// The service reaches the methods by name, so a renamed one has to keep its old name towards the
// service.
DESCRIBE_COMPONENT(AppsFlyerTrackerCallbacks, Component, didReceiveConversionData, didReceiveConversionDataWithError,
                   onAppOpenAttribution, onAppOpenAttributionFailure, onInviteLinkGenerated, onOpenStoreLinkGenerated)

void AppsFlyerTrackerCallbacks::Start() { Log::Info("AppsFlyerTrackerCallbacks on Start"); }

void AppsFlyerTrackerCallbacks::didReceiveConversionData(const std::string& data) {
  Log::Info("AppsFlyerTrackerCallbacks:: got conversion data = " + data);
}

// Logged as information, just like a success; nothing is retried.
void AppsFlyerTrackerCallbacks::didReceiveConversionDataWithError(const std::string& error) {
  Log::Info("AppsFlyerTrackerCallbacks:: got conversion data error = " + error);
}

void AppsFlyerTrackerCallbacks::onAppOpenAttribution(const std::string& data) {
  Log::Info("AppsFlyerTrackerCallbacks:: got onAppOpenAttribution  = " + data);
}

void AppsFlyerTrackerCallbacks::onAppOpenAttributionFailure(const std::string& error) {
  Log::Info("AppsFlyerTrackerCallbacks:: got onAppOpenAttributionFailure error = " + error);
}

void AppsFlyerTrackerCallbacks::onInviteLinkGenerated(const std::string& link) {
  Log::Info("AppsFlyerTrackerCallbacks:: generated userInviteLink " + link);
}

void AppsFlyerTrackerCallbacks::onOpenStoreLinkGenerated(const std::string& link) {
  // Logged before it is opened, so a link that isn't opened is on record too. This line lacks the
  // class name that the others begin with, which matters when searching the log.
  Log::Info("onOpenStoreLinkGenerated:: generated store link " + link);
  AppEvents::OpenLink(link);
}

}  // namespace vexa

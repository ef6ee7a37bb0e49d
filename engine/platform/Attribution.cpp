/*
 * Notes what it is told in per-app state and answers requests for conversion data itself. A
 * request stores the object's name and posts a job to the app's mailbox; the job picks the data or
 * the error method and has CallBack() find it by name on that object in the scene.
 */
#include "engine/platform/Attribution.h"

#include "engine/core/App.h"
#include "engine/core/Scene.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr const char* kFailure = "the attribution service is unavailable";

struct AttributionState {
  Attribution::Record told;
  std::string objectName;
  bool failing = false;
};

AttributionState& State() { return PerApp<AttributionState>(); }

}  // namespace

void Attribution::Start(std::string developerKey) {
  if (State().failing) throw std::runtime_error(kFailure);
  State().told.developerKey = std::move(developerKey);
}

void Attribution::SetAppId(std::string appId) { State().told.appId = std::move(appId); }

void Attribution::RequestConversionData(std::string objectName, std::string dataMethod, std::string errorMethod) {
  State().objectName = std::move(objectName);
  // The object's name and the failing switch are read when the job runs, not when it is posted, so
  // their latest values count.
  App::Current().GetMailbox()->Post([dataMethod, errorMethod] {
    if (State().failing) return CallBack(errorMethod, kFailure);
    CallBack(dataMethod, R"({"status":"organic"})");
  });
}

void Attribution::Track(TrackedEvent event) {
  if (State().failing) throw std::runtime_error(kFailure);
  State().told.events.push_back(std::move(event));
}

const Attribution::Record& Attribution::Told() { return State().told; }

void Attribution::CallBack(const std::string& method, const std::string& argument) {
  if (const Ref<Object> object = Scene::Find(State().objectName))
    for (Component* component : object->ComponentPointers()) {
      // The first component with a fitting method gets the call and ends the search. One whose
      // method of that name takes something other than a text is passed over.
      const Method* found = component->GetType().FindMethod(method);
      if (found && found->parameter == &TypeOf<std::string>()) return found->call(*component, &argument);
    }
  throw std::runtime_error(Format("no object \"{0}\" has a method {1} that takes a text", State().objectName, method));
}

void Attribution::SetFailing(bool failing) { State().failing = failing; }

}  // namespace engine

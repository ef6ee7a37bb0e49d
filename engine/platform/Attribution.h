#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine {

/// The service that tells which advertisement led to an install. This stand-in only keeps what it is told.
class Attribution {
 public:
  struct TrackedEvent {
    std::string name;
    std::map<std::string, std::string> parameters;

    bool operator==(const TrackedEvent&) const = default;
  };
  struct Record {
    std::string developerKey;
    std::string appId;
    std::vector<TrackedEvent> events;
  };

  static void Start(std::string developerKey);
  static void SetAppId(std::string appId);
  /// The answer comes in a later frame, to a described method with one text parameter on the object of this name.
  static void RequestConversionData(std::string objectName, std::string dataMethod, std::string errorMethod);
  static void Track(TrackedEvent event);

  // The service's side, for tests.
  static const Record& Told();
  /// Calls a method of the object that the request named; throws when there is none.
  static void CallBack(const std::string& method, const std::string& argument);
  /// While true, Start() and Track() throw and a request is answered with an error.
  static void SetFailing(bool failing);
};

}  // namespace engine

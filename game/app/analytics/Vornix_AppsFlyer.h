#pragma once

#include <map>
#include <string>

namespace vexa {

/// The game's side of the attribution service. Only `Vornix_Analytics` calls it.
class Vornix_AppsFlyer {
 public:
  /// Once a run. Throws when the service can't start.
  static void Init(const std::string& devkey, const std::string& iosAppId, const std::string& androidPackage);
  /// An event that can't be sent is dropped.
  static void TrackRichEvent(const std::string& type, const std::map<std::string, std::string>& evnt = {});
};

}  // namespace vexa

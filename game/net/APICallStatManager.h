#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/app/Singleton.h"

namespace vexa {

struct APIRequest;

/// One finished attempt of the API client.
struct APICallStats {
  std::string apiFunction;
  /// Seconds since the latest send, which with several requests under way may be another's.
  float callbackTime = 0;
  int responseCode = 0;
  int retryCount = 0;
  bool callSucceded = false;
  std::int64_t timestamp = 0;
};

/// Keeps how long each attempt of this run took and how it ended, for the developers' dialog.
class APICallStatManager : public Singleton<APICallStatManager> {
  COMPONENT(APICallStatManager)
 public:
  /// Made at first use.
  static Ref<APICallStatManager> Instance();

  void StartTimer();
  void InsertAPIStatObject(const APIRequest& request);
  /// Oldest first.
  const std::vector<APICallStats>& Stats() const { return stats; }

 private:
  void Update() override;

  std::vector<APICallStats> stats;
  double timeExpired = 0;
  bool start = false;
};

}  // namespace vexa

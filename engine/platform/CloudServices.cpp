/*
 * Plays a phone's cloud services from per-app state, where SetStatus() sets up a fault that
 * CheckAndFix() mends by counting attempts.
 */
#include "engine/platform/CloudServices.h"

#include "engine/core/App.h"

namespace engine {
namespace {

struct CloudState {
  CloudStatus status = CloudStatus::Available;
  int fixesNeeded = CloudServices::kNever;
  bool analyticsCollected = false;
};

CloudState& State() { return PerApp<CloudState>(); }

}  // namespace

CloudStatus CloudServices::Check() { return State().status; }

void CloudServices::CheckAndFix(Callback<> then) {
  App::Current().GetMailbox()->Post([then = std::move(then)] {
    // With 2 fixes needed, the first attempt leaves 1 and the second makes the status Available.
    // At 0 or kNever nothing is counted and the status stays.
    if (State().fixesNeeded > 0 && --State().fixesNeeded == 0) State().status = CloudStatus::Available;
    then();
  });
}

void CloudServices::SetAnalyticsCollected(bool collected) { State().analyticsCollected = collected; }

bool CloudServices::IsAnalyticsCollected() { return State().analyticsCollected; }

void CloudServices::SetStatus(CloudStatus status, int fixesNeeded) {
  State().status = status;
  State().fixesNeeded = fixesNeeded;
}

}  // namespace engine

#include "game/ui/toolkit/Renewal.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(Renewal, Component)

void Renewal::NoteLoad() {
  loadedAt = Clock::RealTime();
  renewal.Stop();
}

void Renewal::Renew(Callback<> load) {
  if (!renewal.IsRunning()) renewal = StartTask(LoadWhenRested(std::move(load)));
}

Task Renewal::LoadWhenRested(Callback<> load) {
  co_await Until([this] { return Clock::RealTime() >= loadedAt + kRestSeconds; });
  load();
}

}  // namespace vexa

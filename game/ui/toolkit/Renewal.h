#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Loads a page anew once what it shows has run out. It rests between two loads, since a server that is behind must not
/// be asked in every frame. `GetOrAdd` it on the page, or on a slide.
class Renewal : public Component {
  COMPONENT(Renewal)

 public:
  static constexpr double kRestSeconds = 5;

  /// Whoever loads tells it: the rest counts from here, and a renewal that is due has become needless.
  void NoteLoad();
  /// Runs `load` as soon as it has rested.
  void Renew(Callback<> load);

 private:
  Task LoadWhenRested(Callback<> load);

  double loadedAt = -kRestSeconds;
  TaskHandle renewal;
};

}  // namespace vexa

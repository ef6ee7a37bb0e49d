/*
 * Decides when decoration may rest, from the game time of the last input and the scenery beneath a
 * dialog. Both are kept in one Attention per app, which the input phase and RestBelow update and
 * MayRest reads.
 */
#include "engine/motion/Ornaments.h"

#include "engine/core/App.h"
#include "engine/platform/Input.h"

namespace engine {
namespace {

constexpr double kSecondsUntilRest = 10;

struct Attention : Entity {
  Attention() {
    App::Current().At(Phase::Input).Add(this, [this] {
      if (!Input::Events().empty()) lastAt = Clock::GameTime();
    });
  }

  // Starts at the present, so the full wait also applies before the first input.
  double lastAt = Clock::GameTime();
  Ref<Object> beneathDialog;
};

}  // namespace

bool Ornaments::MayRest(const Object& object) {
  const Attention& attention = PerApp<Attention>();
  return Clock::GameTime() - attention.lastAt >= kSecondsUntilRest ||
         (attention.beneathDialog && object.IsWithin(*attention.beneathDialog));
}

void Ornaments::RestBelow(Ref<Object> scenery) {
  Attention& attention = PerApp<Attention>();
  // Whatever lies outside the scenery begins its wait anew.
  attention.lastAt = Clock::GameTime();
  attention.beneathDialog = std::move(scenery);
}

}  // namespace engine

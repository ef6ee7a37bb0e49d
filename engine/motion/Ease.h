#pragma once

#include "engine/core/Enum.h"

namespace engine {

// clang-format off
ENUM(Ease, Linear,
     InQuad, OutQuad, InOutQuad,  InCubic, OutCubic, InOutCubic,  InQuart, OutQuart, InOutQuart,
     InQuint, OutQuint, InOutQuint,  InSine, OutSine, InOutSine,  InExpo, OutExpo, InOutExpo,
     InCirc, OutCirc, InOutCirc,  InBack, OutBack, InOutBack,  InElastic, OutElastic, InOutElastic,
     InBounce, OutBounce, InOutBounce,
     Spring,  // overshoots and settles
     Shake,   // to the target, as far to the other side, and back to the start
     Punch);  // hits the target and swings out around the start
// clang-format on

/// How much of the way is done after this share of the time. Back, elastic and spring leave 0 to 1; shake and punch
/// end at 0.
float Eased(Ease ease, float share);

}  // namespace engine

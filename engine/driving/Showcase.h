#pragma once

#include "engine/core/Object.h"

namespace engine {

class Camera;

/// A camera and its canvas over the whole screen: all it takes to see a template alone.
struct Showcase {
  static Showcase Create(Color ground);

  /// A copy of the template at this path on the canvas. Throws when it is missing or broken.
  Ref<Object> Show(std::string_view path) const;

  Ref<Camera> camera;
  Ref<Object> canvas;
};

}  // namespace engine

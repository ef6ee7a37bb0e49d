#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The number that the settings show, from assets/BuildNumber/BuildNumber.xml.
class BuildNumber : public Component {
  COMPONENT(BuildNumber)

 public:
  /// Null in a build without that file.
  static const BuildNumber* Resource();
  /// 0 in a build without it.
  static int Value();

  int buildNumber = 1;
};

}  // namespace vexa

#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// For developers: a made-up user from a template, listed and logged when it wakes.
class DummyPlayerData : public Component {
  COMPONENT(DummyPlayerData)

 public:
  std::vector<std::pair<std::string, std::string>> playerData;

 private:
  void Wake() override;

  std::int64_t id = 0, created = 0;
  std::string name, managerName, country, language, facebookId, ostrelLanguage;
  bool googlePlay = false;
};

}  // namespace vexa

#include "game/tournaments/ceremony/DueCeremonies.h"

#include <algorithm>

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/platform/Preferences.h"
#include "game/app/preferences/PlayerPrefHelper.h"

namespace vexa {
namespace {

std::string Key() { return PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "DueCeremonies"); }

void Save(const std::vector<DueCeremonies::Ceremony>& ceremonies) {
  Preferences::SetText(Key(), ToJsonText(ceremonies));
}

}  // namespace

std::vector<DueCeremonies::Ceremony> DueCeremonies::All() {
  std::vector<Ceremony> ceremonies;
  const std::string saved = Preferences::Text(Key());
  if (!saved.empty()) Guard("reading the ceremonies", [&] { ceremonies = FromJsonText<std::vector<Ceremony>>(saved); });
  return ceremonies;
}

void DueCeremonies::Add(const Ceremony& ceremony) {
  std::vector<Ceremony> ceremonies = All();
  if (std::ranges::count(ceremonies, ceremony.prize, &Ceremony::prize) > 0) return;
  ceremonies.push_back(ceremony);
  Save(ceremonies);
}

void DueCeremonies::Remove(std::int64_t prize) {
  std::vector<Ceremony> ceremonies = All();
  if (std::erase_if(ceremonies, [&](const Ceremony& due) { return due.prize == prize; }) > 0) Save(ceremonies);
}

}  // namespace vexa

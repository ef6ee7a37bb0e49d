#include "game/home/inbox/frames/StaffConfig.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/app/DataManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr std::string_view kPortraits[] = {"president", "sports-director", "finance",       "assistant",
                                           "physio",    "arena-manager",   "academy-coach", "secretary"};

int Shown(StaffConfig::Member member, bool availabilityFallback) {
  const bool isStoodInFor = availabilityFallback && !StaffConfig::CheckStaffAvailability(member);
  return isStoodInFor ? static_cast<int>(StaffConfig::StaffType::CLUB_PRESIDENT) : member.number;
}

Ref<Sprite> Portrait(int number, std::string_view form) {
  if (number < 1 || number > std::ssize(kPortraits)) return Sprite::Load("Staff/clear");
  return Sprite::Load(Format("Staff/{0}{1}", kPortraits[number - 1], form));
}

}  // namespace

Ref<Sprite> StaffConfig::GetStaffSpriteLarge(Member member, bool availabilityFallback) {
  return Portrait(Shown(member, availabilityFallback), "");
}

Ref<Sprite> StaffConfig::GetStaffSpriteSmall(Member member, bool availabilityFallback) {
  return Portrait(Shown(member, availabilityFallback), "-round");
}

std::string StaffConfig::GetStaffTitle(Member member, bool availabilityFallback) {
  return LocalizeHelper::StaffTitle(Shown(member, availabilityFallback));
}

bool StaffConfig::CheckStaffAvailability(Member member) {
  return std::ranges::count(DataManager::Instance().AvailableStaff(), member.number) > 0;
}

}  // namespace vexa

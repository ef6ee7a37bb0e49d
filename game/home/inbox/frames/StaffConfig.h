#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

/// The portraits and titles of those who write to the inbox. With `availabilityFallback`, the president stands in for
/// one whom the session doesn't list as available.
class StaffConfig {
 public:
  /// The numbers are the server's.
  MEMBER_ENUM(StaffType, NONE, CLUB_PRESIDENT, ROBOT_CONSTRUCTOR, FINANCIAL_DIRECTOR, ASSISTANT_MANAGER,
              CRYO_SPECIALIST, STADIUM_MANAGER, DNA_SPECIALIST, SECRETARY);

  /// A type, or any number from the wire.
  struct Member {
    Member(StaffType type) : number(static_cast<int>(type)) {}
    Member(int staffIndex) : number(staffIndex) {}
    int number;
  };

  // An empty picture, and no title, for a number that is nobody's.
  static Ref<Sprite> GetStaffSpriteLarge(Member member, bool availabilityFallback);
  static Ref<Sprite> GetStaffSpriteSmall(Member member, bool availabilityFallback);
  static std::string GetStaffTitle(Member member, bool availabilityFallback);
  static bool CheckStaffAvailability(Member member);
};

}  // namespace vexa

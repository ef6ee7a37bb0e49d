#pragma once

#include <string>

#include "game/Engine.h"

namespace vexa {

class PlayerBase;

/// How the squad's screens write their figures.
struct SquadTexts {
  /// Rounded down: 74.9 is "74".
  static std::string Whole(float value);
  /// With as many decimals as it has, and the language's point.
  static std::string Number(float value);
  /// In millions once it has eight digits.
  static std::string Money(double amount, bool abbreviated = false);
  /// "+2.3". Less than 0.1 is "+0", or nothing.
  static std::string GetSkillOrRoleUpString(float value, bool emptyOnZero);
  /// "Mira Holm, 23", for a label that reads tags: where there is too little room, it cuts the name and keeps the age.
  static std::string FullNameAndAge(const PlayerBase& player);
  static std::string FullNameAndAge(const std::string& fullName, int age);
};

}  // namespace vexa

#include "game/squad/SquadTexts.h"

#include <cmath>

#include "engine/core/Text.h"
#include "engine/draw/text/RichText.h"
#include "game/squad/PlayerBase.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

std::string SquadTexts::Whole(float value) { return FormatFixed(std::floor(value), 0); }

std::string SquadTexts::Number(float value) { return Localization::Instance().FormatGeneral(value); }

std::string SquadTexts::Money(double amount, bool abbreviated) {
  const bool eightDigits = FormatFixed(std::floor(amount), 0).size() > 7;
  return UtilityFunctions::CashToString(amount, abbreviated, eightDigits);
}

std::string SquadTexts::GetSkillOrRoleUpString(float value, bool emptyOnZero) {
  if (value < 0.1f) return emptyOnZero ? "" : "+0";
  const Localization::Language& language = Localization::Instance().CurrentLanguage();
  return "+" + FormatFixed(value, 1, language.groupSeparator, language.decimalPoint);
}

std::string SquadTexts::FullNameAndAge(const PlayerBase& player) {
  return FullNameAndAge(player.firstname() + " " + player.lastname(), player.ageYears());
}

std::string SquadTexts::FullNameAndAge(const std::string& fullName, int age) {
  return Format("{0}<keep>, {1}</keep>", EscapeTags(fullName), age);
}

}  // namespace vexa

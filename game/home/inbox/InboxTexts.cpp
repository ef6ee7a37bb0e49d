#include "game/home/inbox/InboxTexts.h"

#include "engine/draw/text/RichText.h"
#include "game/economy/achievements/AchievementsConfig.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {
namespace {

constexpr int kCreditsSprite = 1, kCashSprite = 4;
constexpr std::int64_t kLeastOfEightDigits = 10'000'000;

constexpr std::pair<std::string_view, std::string_view> kPageTerms[] = {
    {"Page_Club_Finances", "Clubs/Finances/Finances"},
    {"Page_Transfer", "Players/Transfer/Transfer"},
    {"Page_Fan_League", "Tournaments/TourneyNames/Fan League"},
    {"TOURNAMENTS_LEAGUE", "Tournaments/TourneyNames/League"},
    {"MATCHES_TACTICS", "Players/Tactics/Tactics"},
    {"CLUB", "Clubs/Club"},
    {"FANZONE_FANSECTION", "Clubs/FanSection/Fan Section"},
    {"MATCHES_NEXTMATCH", "Matches/NextMatch/NextMatch"},
    {"CLUB_ACHIEVEMENTS", "Clubs/Achievements"},
    {"TOURNAMENTS_CHAMPIONS_LEAGUE", "Tournaments/TourneyNames/Champions League"},
    {"TOURNAMENTS_CUP", "Tournaments/TourneyNames/Cup"},
    {"PLAYERS_SQUAD", "Players/Squad"},
};

std::string Icon(int sprite) { return Format("<sprite={0}>", sprite); }

std::string Quoted(const std::string& name, const std::string& value) {
  return Format(LocalizeHelper::Get("Misc/Quoted"), EscapeTags(name.empty() ? "(MISSING: " + value + ")" : name));
}

/// Digits, with a minus at most.
std::optional<std::int64_t> AmountOf(std::string_view text) {
  const std::string_view digits = text.substr(text.starts_with('-') ? 1 : 0);
  if (digits.find_first_not_of("0123456789") != digits.npos) return {};
  return ParseInteger(text);
}

std::string WithMoney(std::string_view text) {
  std::string result = InboxTexts::ReplaceAmount(text, "credits", kCreditsSprite);
  result = InboxTexts::ReplaceAmount(result, "cash", kCashSprite);
  return ReplaceAll(ReplaceAll(result, "[cash]", Icon(kCashSprite)), "[credits]", Icon(kCreditsSprite));
}

std::string ValueText(std::string_view key, const std::string& value) {
  if (key == "[tournament]") return Quoted(LocalizeHelper::Get(value), value);
  if (key == "[achievement]") return Quoted(AchievementsConfig::GetAchievementInfo(value).title, value);
  // Anybody may name a team "[cash=9999]".
  const bool isName = key == "[team]" || key == "[club]" || key == "[player]";
  return isName ? EscapeTags(value) : WithMoney(EscapeTags(value));
}

}  // namespace

std::string InboxTexts::Fill(std::string text, const std::optional<LocalizeHelper::TextReplace>& values) {
  return values ? values->Replace(text, ValueText, WithMoney) : ReplaceAll(text, "[credits]", Icon(kCreditsSprite));
}

std::string InboxTexts::ReplaceAmount(std::string_view text, std::string_view type, int sprite) {
  const std::string opening = Format("[{0}=", type);
  std::string replaced;
  for (size_t start = text.find(opening); start != text.npos; start = text.find(opening)) {
    replaced += text.substr(0, start);
    text.remove_prefix(start + opening.size());
    const size_t end = text.find(']');
    const std::optional<std::int64_t> amount = end == text.npos ? std::nullopt : AmountOf(text.substr(0, end));
    if (!amount) {
      replaced += opening;
      continue;
    }
    const bool hasEightDigits = *amount >= kLeastOfEightDigits || *amount <= -kLeastOfEightDigits;
    replaced += Format("<nobr>{0} {1}</nobr>", Icon(sprite),
                       UtilityFunctions::CashToString(static_cast<double>(*amount), true, hasEightDigits));
    text.remove_prefix(end + 1);
  }
  return replaced += text;
}

PageState InboxTexts::PageOf(std::string_view page) {
  return UtilityFunctions::EnumUtils::ParseNotNull(page, PageState::EMPTY);
}

std::string InboxTexts::PageNameTranslate(std::string_view page, std::string_view slide) {
  if (page == "CLUB" && slide == "Staff") return LocalizeHelper::Get("Staff/Staff");
  for (const auto& [name, term] : kPageTerms)
    if (name == page) return LocalizeHelper::Get(term);
  const PageState state = PageOf(page);
  return state == PageState::EMPTY ? std::string(page) : LocalizeHelper::Get("Game/Pagename/" + NameOf(state), page);
}

}  // namespace vexa

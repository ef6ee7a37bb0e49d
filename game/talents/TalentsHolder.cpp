#include "game/talents/TalentsHolder.h"

#include <tuple>

#include "engine/core/Text.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(TalentsHolder, Component, checkmarkNotSet, checkmarkSet, checkmarkAnimateImage, dots,
                   talentStringTxt, nextLevelMark)

namespace {

constexpr int kMembers = 3, kTalents = 5;

/// Most talents say the same at every level; a text is named for the level at which it first shows.
int VariantOf(int staffIndex, int talent, int level) {
  const int specialFourth = level == 4 ? 4 : 1;
  if (staffIndex == 0) return talent == 1 || talent == 4 ? 1 : specialFourth;
  if (staffIndex == 1 && talent == 1) return level <= 2 ? 1 : 3;
  if (staffIndex == 1) return talent == 5 ? specialFourth : 1;
  if (talent == 1) return level <= 2 ? 1 : level == 4 || level == 5 ? 4 : 3;
  return talent == 2 && level != 1 ? 2 : 1;
}

std::string TextOf(const TalentTree::Talent& talent, int staffIndex, int index) {
  const std::string text =
      LocalizeHelper::Get(TalentsHolder::GetTalentTextTranslated(staffIndex, talent.talent, index + 1));
  return index < std::ssize(talent.replace) ? talent.replace[index].Replace(text) : text;
}

/// A text's first line is the figure that the eye looks for, and what follows says of what.
std::pair<std::string, std::string> FigureAndMeaning(const std::string& text) {
  constexpr std::string_view kBreak = "<br>";
  const std::size_t end = text.find(kBreak);
  if (end == std::string::npos) return {text, ""};
  return {text.substr(0, end), text.substr(end + kBreak.size())};
}

}  // namespace

std::string TalentsHolder::GetTalentTextTranslated(int staffIndex, int talentIndex, int level) {
  std::string term = "TalentTree/Talent Effect ";
  if (staffIndex < 0 || staffIndex >= kMembers) return term;
  term += Format("{0}_{1}_", staffIndex + 1, talentIndex);
  if (talentIndex < 1 || talentIndex > kTalents) return term;
  return term + std::to_string(VariantOf(staffIndex, talentIndex, level));
}

void TalentsHolder::Init(int index, const TalentTree::Talent& talent, int staffIndex, bool anyPointsAvailable) {
  this->index = index;
  GetObject().SetActive(true);
  std::tie(figure, meaning) = FigureAndMeaning(TextOf(talent, staffIndex, index));
  repeatsMeaning = index > 0 && FigureAndMeaning(TextOf(talent, staffIndex, index - 1)).second == meaning;
  ShowState(talent.level, anyPointsAvailable);
  dots->GetObject().SetActive(index + 1 != talent.maxLevel);
}

void TalentsHolder::Hide() { GetObject().SetActive(false); }

void TalentsHolder::LevelUp() {
  animatingCheckmark = true;
  Object& tick = checkmarkAnimateImage->GetObject();
  tick.SetActive(true);
  tick.SetSize(Vec2(100));
  tweenIDs.push_back(Tween::Resize(checkmarkAnimateImage, Vec2(42.091f), 0.15f).Then({this, &TalentsHolder::EndTick}));
}

void TalentsHolder::EndTick() {
  animatingCheckmark = false;
  checkmarkAnimateImage->GetObject().SetActive(false);
  if (pendingState) ShowState(pendingState->first, pendingState->second);
}

void TalentsHolder::ReInitCheckmarks(int level, bool anyPointsAvailable) {
  if (!animatingCheckmark) return ShowState(level, anyPointsAvailable);
  pendingState = {level, anyPointsAvailable};
}

void TalentsHolder::NoMoreSkillPointsResetTalentColors() {
  nextLevelMark->SetActive(false);
  if (!isOwned) Tint("FullWhite");
}

void TalentsHolder::ShowState(int level, bool anyPointsAvailable) {
  pendingState.reset();
  isOwned = index < level;
  checkmarkNotSet->GetObject().SetActive(!isOwned);
  checkmarkSet->GetObject().SetActive(isOwned);
  ShowText(repeatsMeaning && index != level);
  const bool isNext = index == level && anyPointsAvailable;
  nextLevelMark->SetActive(isNext);
  Tint(isOwned ? "FullWhite25" : isNext ? "TalentHolderNextLevel" : "FullWhite");
}

void TalentsHolder::ShowText(bool dimsMeaning) {
  if (meaning.empty()) return talentStringTxt->SetText(figure);
  talentStringTxt->SetText(Format("<b><size=150%>{0}</size></b><br><color={1}>{2}</color>", figure,
                                  dimsMeaning ? "text-repeated" : "text-muted", meaning));
}

void TalentsHolder::Tint(std::string_view colorKey) {
  const Color color = ColorUtility::Instance().GetColor(colorKey);
  talentStringTxt->SetColor(color);
  dots->SetColor(color);
  checkmarkNotSet->SetColor(color);
}

void TalentsHolder::Disable() {
  Tween::Cancel(tweenIDs);
  EndTick();
}

}  // namespace vexa

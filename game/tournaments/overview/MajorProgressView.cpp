#include "game/tournaments/overview/MajorProgressView.h"

#include "engine/core/Text.h"
#include "game/net/KeyTable.h"
#include "game/tournaments/overview/TournamentOverviewReply.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorProgressView, Component, barFill, forkFill, forkTopFill, notches, stageButtons, stageNames,
                   stageCounts, regionNames, regionCounts)

namespace {

constexpr int kRegionalPlayoffs = 3, kSwissStage = 4, kChampions = 5;
constexpr const char* kNames[] = {"open_qual", "closed_qual", "minor_groups", "minor_playoff", "legends", "champions"};

}  // namespace

void MajorProgressView::Show(const TournamentOverviewReply& overview) {
  SetupLabels(overview);
  SetupRegionLabels(overview.teamRegion);
  SetupButtons(overview);
  SetupProgressBar(overview.majorStageAsInt);
}

void MajorProgressView::LockButtons() {
  for (const auto& button : stageButtons) button->SetInteractable(false);
}

void MajorProgressView::SetupLabels(const TournamentOverviewReply& overview) {
  for (int stage = 0; stage <= kChampions; ++stage) {
    stageNames.at(stage)->SetText(LocalizeHelper::GetTournamentStageFullName(kNames[stage]));
    stageCounts.at(stage)->SetText(stage == 0 ? LocalizeHelper::Get("Teams/All Teams")
                                              : LocalizeHelper::TeamCount(overview.stages[stage].teamAmount));
  }
}

void MajorProgressView::SetupRegionLabels(std::string_view teamRegion) {
  using enum Regions;
  constexpr KeyRow<Regions> kRegions[] = {{"ame", Americas}, {"asi", Asia}, {"cis", CIS}};
  const Regions own = MeaningOf(kRegions, teamRegion, Europe);
  stageNames.at(kRegionalPlayoffs)
      ->SetText(Format(LocalizeHelper::Get("Tournaments/Playoffs Of Region"), LocalizeHelper::RegionName(own)));
  for (std::size_t row = 0; const Regions region : {Europe, Americas, Asia, CIS}) {
    if (region == own) continue;
    regionNames.at(row)->SetText(LocalizeHelper::RegionNameInFull(region));
    regionCounts.at(row++)->SetText(LocalizeHelper::TeamCount(4));
  }
}

void MajorProgressView::SetupButtons(const TournamentOverviewReply& overview) {
  // Any unknown stage has the first one's index.
  const bool stageIsKnown = overview.majorStageAsInt > 0 || overview.majorStage == "open_qual";
  for (int stage = 0; stage <= kChampions; ++stage) {
    const Callback<> open = [options = overview.StageOptions(kNames[stage])] {
      PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_REDIRECT, options);
    };
    MainButton& button = *stageButtons.at(stage);
    button.Setup("Tournaments/Completed", MainButtonColorPreset::WHITE_STANDARD, MainButtonSpritePreset::FORM, open);
    if (!stageIsKnown || stage < overview.majorStageAsInt) continue;
    const bool isCurrent = stage == overview.majorStageAsInt;
    if (isCurrent)
      button.Setup("Tournaments/Ongoing", MainButtonColorPreset::ORANGE_IMPORTANT, MainButtonSpritePreset::STANDARD,
                   open);
    // A stage is the current one as soon as it is drawn, and may begin only hours later.
    const std::int64_t start = overview.stages[stage].time;
    if (!isCurrent || start > DateAndTimeHelper::CurrentDateTimeInSeconds())
      button.UpdateLabel(
          DateAndTimeHelper::TimeConverter(start, DateAndTimeHelper::TimeConvertOptionsEnum::DateMonthYearNumbers));
  }
}

void MajorProgressView::SetupProgressBar(int majorStage) {
  constexpr float kFullWidth = 496, kWidths[kChampions] = {17, 105, 190, 280, 408};
  if (majorStage < kChampions) barFill->SetAnchors({0, 0}, {kWidths[majorStage] / kFullWidth, 1});
  forkFill->SetActive(majorStage >= kSwissStage);
  forkTopFill->SetActive(majorStage == kChampions);

  const ColorUtility& colors = ColorUtility::Instance();
  for (int stage = 0; stage < majorStage; ++stage) {
    notches.at(stage)->SetColor(colors.GetColor("White40"));
    stageNames.at(stage)->SetColor(colors.GetColor("CompleteStage"));
  }
  stageNames.at(majorStage)->SetColor(colors.GetColor("CurrentStage"));
  stageCounts.at(majorStage)->SetColor(colors.GetColor("CurrentStage"));
}

}  // namespace vexa

#include "game/tournaments/older/MajorStatusPanel.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/tournaments/TournamentPayload.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorStatusPanel, Component, inProgressParent, eliminatedParent, inEntryParent, hourglass, play,
                   cogs, versusObject, largeMajorIcon, background, teamFlag, backgroundSprites, teamLogo, headerLabel,
                   stageNameLabel, actionLabel, matchDateLabel, majorStartsInCountdown, clickEventButton, inEntryBtn,
                   miniMajorStatusElement)

using enum MajorStatuses;

void MajorStatusPanel::Init(std::vector<Fixture> majorMatches, MajorStatusData major,
                            std::optional<AuxStatusData> aux) {
  matches = std::move(majorMatches);
  majorStatusData = std::move(major);
  auxStatusData = std::move(aux);
  status = GetStatus();

  const bool isOut = status == NotQualified || status == Eliminated;
  inEntryParent->SetActive(auxStatusData.has_value());
  eliminatedParent->SetActive(!auxStatusData && isOut);
  inProgressParent->SetActive(!auxStatusData && !isOut);
  if (auxStatusData) return SetupInEntry();
  if (isOut) return SetupEliminated();

  const Fixture* match = GetMatch();
  SetupLook();
  SetupVersus(match);
  stageNameLabel->SetText(StageLine(match));
  SetupMatchDateLabel(match);
  clickEventButton->Init({this, &MajorStatusPanel::StartMatch}, &background->GetObject());
}

void MajorStatusPanel::Hide() {
  eliminatedParent->SetActive(false);
  inProgressParent->SetActive(false);
}

MajorStatuses MajorStatusPanel::GetStatus() const {
  if (!matches.empty() && matches.back().status == Fixture::Status::Live) return Live;
  if (const Fixture* played = LatestOf(Fixture::Status::Played);
      played && !PlayerPrefsManager::MatchIsWatched(played->id))
    return Ready;
  if (!matches.empty() && matches.front().status == Fixture::Status::None) return AwaitingMatch;

  const CurrentRoundStatus round = majorStatusData.currentRoundStatus();
  const bool isIn = round == CurrentRoundStatus::Active || round == CurrentRoundStatus::Qualified;
  if (isIn && majorStatusData.round <= majorStatusData.current_round) return Seeded;
  if (round == CurrentRoundStatus::NotQualified) return NotQualified;
  if (round == CurrentRoundStatus::Eliminated) return Eliminated;
  const auto finale = std::ranges::find(matches, 1, &Fixture::round);
  return round == CurrentRoundStatus::Active && finale != matches.end() && IsOwn(finale->winningTeamID) ? GrandChamp
                                                                                                        : Unknown;
}

const Fixture* MajorStatusPanel::GetMatch() const {
  if (status == Ready) return LatestOf(Fixture::Status::Played);
  if (status == Live) return LatestOf(Fixture::Status::Live);
  return matches.empty() ? nullptr : &*std::ranges::min_element(matches, {}, &Fixture::round);
}

const Fixture* MajorStatusPanel::LatestOf(Fixture::Status wanted) const {
  const Fixture* latest = nullptr;
  for (const Fixture& match : matches)
    if (match.status == wanted && (!latest || match.timeStart > latest->timeStart)) latest = &match;
  return latest;
}

bool MajorStatusPanel::HasMatch() const { return status == Ready || status == Live || status == AwaitingMatch; }

void MajorStatusPanel::SetupInEntry() {
  const int round = auxStatusData->round;
  const bool isLateRound = round >= 1 && round <= 3;
  inEntryBtn->SetActive(isLateRound);
  if (!isLateRound) return;
  const char* text = round == 3                 ? "Tournaments/RoundNames/SemiFinal"
                     : auxStatusData->is_bronze ? "Tournaments/RoundNames/Bronze"
                                                : "Tournaments/RoundNames/Final";
  inEntryBtn->Setup(text, MainButtonColorPreset::ORANGE_IMPORTANT,
                    {this, &MajorStatusPanel::LoadSecondaryTournamentsRedirectPage});
}

void MajorStatusPanel::SetupEliminated() {
  largeMajorIcon->SetActive(status == NotQualified);
  miniMajorStatusElement->SetActive(status == Eliminated);
  miniMajorStatusElement->Init(TournamentOverviewData::SetStageAsInt(majorStatusData.current_stage));
  FixtureDisplay::StartCountdown(*majorStartsInCountdown, majorStatusData.next_major_start_in);
}

void MajorStatusPanel::SetupLook() {
  const bool isToWatch = status == Ready || status == Live;
  background->SetSprite(backgroundSprites.at(status == Unknown ? 0 : 1));
  background->SetColor(ColorUtility::Instance().GetColor(status == Unknown ? "FullWhite"
                                                         : isToWatch       ? "ButtonOrange"
                                                                           : "ButtonBlue"));
  headerLabel->SetText(LocalizeHelper::Get(status == Unknown ? "Game/Error/Sorry"
                                           : isToWatch       ? "Game/Latest Major Match"
                                                             : "Game/Next Major Match"));
  play->SetActive(status == Ready);
  cogs->SetActive(status == Live);
  hourglass->SetActive(!isToWatch && status != Unknown);
}

void MajorStatusPanel::SetupVersus(const Fixture* match) {
  versusObject->SetActive(HasMatch());
  if (HasMatch()) FixtureDisplay::ShowOpponent(*match, *teamLogo, *teamFlag);
  actionLabel->SetText(HasMatch() || status == Unknown ? "" : LocalizeHelper::Get("Matches/NextMatch/WaitingForDraw"));
}

std::string MajorStatusPanel::StageLine(const Fixture* match) const {
  if (status == Ready || status == Live) return LocalizeHelper::Get("Tournaments/Tournament Match");
  if (status == AwaitingMatch) return match->fixtureName;
  if (status == Seeded) return LocalizeHelper::GetTournamentStageFullName(majorStatusData.current_stage);
  if (status != GrandChamp) return "";
  return Format("{0} ({1})", LocalizeHelper::Get("Tournaments/Next Major"),
                ToLower(LocalizeHelper::Get("Tournaments/Major Champion")));
}

void MajorStatusPanel::SetupMatchDateLabel(const Fixture* match) {
  matchDateLabel->SetText(status == Ready  ? LocalizeHelper::Get("Misc/Ready")
                          : status == Live ? LocalizeHelper::Get("Misc/Live")
                                           : "");
  int seconds = 0;
  if (status == AwaitingMatch) seconds = match->startsIn;
  if (status == Seeded) seconds = majorStatusData.next_match_in;
  if (status == GrandChamp) seconds = majorStatusData.next_major_start_in;
  // One that has ended already would reload the page again and again.
  if (seconds > 0) FixtureDisplay::StartCountdown(*matchDateLabel, seconds, {this, &MajorStatusPanel::Timeout});
}

void MajorStatusPanel::Timeout(float) { Renewal::ReloadPageWhenFree(); }

void MajorStatusPanel::StartMatch() {
  if (HasMatch()) return FixtureDisplay::OpenViewer(GetMatch()->id);
  PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_OVERVIEW);
}

void MajorStatusPanel::LoadSecondaryTournamentsRedirectPage() {
  FixtureDisplay::OpenSecondaryTournament(auxStatusData->tournament_id, auxStatusData->entrance);
}

}  // namespace vexa

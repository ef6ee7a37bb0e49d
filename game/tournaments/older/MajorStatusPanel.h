#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/AuxStatusDAO.h"
#include "game/tournaments/MajorStatusDAO.h"
#include "game/tournaments/MiniMajorStatusElement.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/SimpleButton.h"

namespace vexa {

ENUM(MajorStatuses, Unknown, Ready, Live, AwaitingMatch, Seeded, NextStageQualified, NotQualified, Eliminated,
     GrandChamp);

/// Sums up the team's major on one card: its latest or next match, the time to the next major, or the way into its
/// secondary tournament.
class MajorStatusPanel : public Component {
  COMPONENT(MajorStatusPanel)

 public:
  void Init(std::vector<Fixture> majorMatches, MajorStatusData major, std::optional<AuxStatusData> aux);
  void Hide();

  MajorStatuses status = MajorStatuses::Unknown;

 private:
  MajorStatuses GetStatus() const;
  /// Null without any.
  const Fixture* GetMatch() const;
  const Fixture* LatestOf(Fixture::Status wanted) const;
  bool HasMatch() const;

  void SetupInEntry();
  void SetupEliminated();
  void SetupLook();
  void SetupVersus(const Fixture* match);
  std::string StageLine(const Fixture* match) const;
  void SetupMatchDateLabel(const Fixture* match);

  void Timeout(float time);
  void StartMatch();
  void LoadSecondaryTournamentsRedirectPage();

  std::vector<Fixture> matches;
  MajorStatusData majorStatusData;
  std::optional<AuxStatusData> auxStatusData;

  Needed<Object> inProgressParent, eliminatedParent, inEntryParent, hourglass, play, cogs, versusObject, largeMajorIcon;
  Needed<Image> background, teamFlag;
  std::vector<Needed<Sprite>> backgroundSprites;
  Needed<RawImage> teamLogo;
  Needed<Label> headerLabel, stageNameLabel, actionLabel, matchDateLabel, majorStartsInCountdown;
  Needed<SimpleButton> clickEventButton;
  Needed<MainButton> inEntryBtn;
  Needed<MiniMajorStatusElement> miniMajorStatusElement;
};

}  // namespace vexa

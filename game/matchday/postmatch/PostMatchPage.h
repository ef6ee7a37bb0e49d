#pragma once

#include <optional>
#include <vector>

#include "engine/core/Json.h"
#include "game/matchday/MatchDAO.h"
#include "game/matchday/PlayerStats.h"
#include "game/matchday/PostMatchDAO.h"
#include "game/matchday/PostMatchDataEntity.h"
#include "game/squad/Team.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageOptions.h"

namespace engine {
class Label;
class LayoutGroup;
}  // namespace engine

namespace vexa {

class LogoShootRequester;
class MainButton;

class PostMatchContent;
class RewardPanel;
class SubContent;

ENUM(PostMatchContentTypes, Overview, PlayerStats, TeamStats, RoundInformation);

/// A played match: its statistics in three tabs, the reward of the player's team, and the way on. It asks the server
/// for nothing: the record comes in the option "data", and without one the page goes home.
class PostMatchPage : public GamePage {
  COMPONENT(PostMatchPage)

 public:
  void Init();
  /// Fills the content that was made for this tab.
  void LoadContent(int index, Object& contentPage);
  /// Writes the claim into the page's options, so that it holds when the player comes back.
  void UpdateRewardData(const SharedJson& rewards);

 private:
  void Enable() override;
  void Update() override;

  bool ReadRecord();
  bool IsTeamOne() const;
  const Team& GetMainTeam() const;
  const Team& GetOtherTeam() const;
  void SetUpRewardSection();
  void ShowCompetition();
  void SetUpProceedButton();
  void Proceed();
  void ForwardLogos(PostMatchContent& content) const;

  bool isClaimed = false;
  PageOptions options;
  PostMatchDataEntity PageDataEntity;
  std::optional<MatchDAO> MatchDataAccessObject;
  std::optional<PostMatchDAO> PostMatchDataAccessObject;
  bool IsWaitingForMainLogo = false, IsWaitingForOpposingLogo = false;

  /// By tab.
  std::vector<PostMatchContentTypes> ContentTypes;
  Color CTColor, TColor;
  Needed<SubContent> subContent;
  Needed<LogoShootRequester> MainTeamLogoDummy, OpposingTeamLogoDummy;
  Needed<MainButton> ProceedBtn;
  Needed<Object> ProceedBtnShadow;
  Needed<RewardPanel> RewardSection;
  Needed<LayoutGroup> ContentLayoutGroup;
  Needed<Object> majorLogo, vuverOzivarLogo, DOZLogo, ZAVEZLogo, vureduruvLogo, ladderHolder;
  Needed<Label> MatchIDText, ladderLabel, dateTxt;
};

}  // namespace vexa

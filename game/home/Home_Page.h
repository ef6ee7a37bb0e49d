#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/home/HomeDAO.h"
#include "game/net/APICallManager.h"
#include "game/tournaments/ceremony/DueCeremonies.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Animator;
class Button;
class Image;
class Label;
}  // namespace engine

namespace vexa {

class Crate;
class MainButton;
class MatchesPanelV2;
class NewsFeedPaginationController;

/// Where the player lands: news, the key crate, the three tokens and the matches. Its claims are in
/// Home_PageClaims.cpp.
class Home_Page : public GamePage {
  COMPONENT(Home_Page)

 public:
  void Init();
  void GetMainData();
  void TranslateLabels();
  void SetupKeyCrate(int rarity, const std::string& type);
  void UpdateGoToSlideButtons();
  /// What the arrows do: 1 is the next card, -1 the one before.
  void MoveNewsFeed(int cards);
  void KeyCrateAreaClick();
  /// What a tap on the developers' strip does.
  void ScheduleDebugReminder();

  void ClaimKeyCrate();
  void ClaimMission(int missionType);
  void ReloadMissions();
  void ClaimTournamentPrize(std::int64_t rewardID, bool rewardIsVornix, const std::string& tournamentName);
  void GetTrainReward();

 private:
  /// Travels with its request, since several may be under way.
  struct PrizeClaim {
    std::int64_t rewardID;
    bool rewardIsVornix;
    std::string tournamentName;
  };

  void Wake() override;
  void Enable() override { Init(); }

  void SetupButtons();
  void OnMainData(const Json& reply);
  void ShowWaiting(MainButton& button, const TokenStatsDAO& stock, std::int64_t seconds, Callback<> action);
  void SetupTrainButton(int tokens);
  void SetupYouthButton(int tokens);
  void SetupLadderButton(int tokens);
  void WaitForSpin();
  void SetupKeyCratePanel();
  void SetupTournamentStatus();
  void SetupNewsFeed();
  void LightMainButton();

  void OnKeyCrateClaimed(const Json& reply);
  void OnMissionClaimed(const Json& reply);
  void ShowMissionReward(const Json& data);
  void ShowTokensHeld();
  void OnMissionsReloaded(const Json& reply);
  void OnPrizeClaimed(const PrizeClaim& claim, const Json& reply);
  void AwaitCeremony();
  Task ShowVornixPageDelayed(DueCeremonies::Ceremony due);
  void OnApiError(APICallManager::ErrorType, const std::shared_ptr<APIRequest>& request);
  void GiveUpClaim();
  void OnTrainRewardClaimed(const Json& reply);
  void ShowTrainWait(int seconds, std::optional<float> fullWait);
  void ShowTrainReady();

  Needed<Animator> sheet;
  Needed<MainButton> trainBtn, trainChestBtn, youthRollBtn, ladderBtn;
  Needed<Label> trainHeaderLabel, youthRollHeaderLabel, boostHeaderLabel;
  Needed<Label> trainAgainTxt;
  Needed<Image> TrainProgress;
  float maxTrainVal = 86'400;

  Needed<Button> lootboxBtn;
  Needed<MainButton> tradeOffersBtn;
  Needed<Image> LootBoxProgress;
  Needed<Label> lootBoxAvailableTxt;
  Needed<Crate> keyCrate;
  /// Shines behind a crate that can be claimed.
  Needed<Object> keyCrateLight;

  Needed<MainButton> tournamentRedirectBtn, ladderRedirectBtn;
  Needed<MatchesPanelV2> MatchesPanel;
  /// Where claimed tokens appear.
  Needed<Object> tokenParent;

  Needed<NewsFeedPaginationController> newsFeedController;
  Needed<Object> nextSlideBtn, nextSlideBottomBtn, previousSlideBtn, previousSlideBottomBtn;
  Needed<Object> nextSlideBtnActive, nextSlideBtnInactive, previousSlideBtnActive, previousSlideBtnInactive;

  Needed<Object> debugParent;
  Needed<Label> teamIDTxt;

  /// None until the first reply.
  std::optional<HomeDAO> dataAccessObject;
  std::vector<TournamentPrizeDAO> tournamentPrizes;
  bool canClaimKeyCrate = false;
  bool waitsForSpin = false;
  int lastSlideIndex = 0;
  TaskHandle ceremony;
};

}  // namespace vexa

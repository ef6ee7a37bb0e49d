#pragma once

#include <map>
#include <optional>
#include <vector>

#include "engine/platform/WebRequest.h"
#include "game/ui/framework/GamePage.h"
#include "game/youth/YouthControls.h"
#include "game/youth/YouthPageV2Data.h"

namespace vexa {

class FFHighlightBox;
class SlotMachineController;
class UpgradeGrader;
class YouthHolds;
class YouthPlayerStatsPanel;
class YouthRanking;

/// The youth academy. The player spins, holds and accepts a youth's skills, and then hires or sells him. The server
/// decides all of it: the page sends each choice and shows the reply.
class YouthV2_Page : public GamePage {
  COMPONENT(YouthV2_Page)

 public:
  // For developers: this reply takes the place of every spin's.
  bool runDemo = false;
  std::string demoJSON;

 private:
  /// What is under way. Every control waits for it.
  enum class Deed { None, Loading, Spinning, Accepting, Hiring };

  void Wake() override;
  void Enable() override;

  // Loading and showing.
  void Init();
  void YouthGet();
  void OnSuccessGetYouth(const Json& reply);
  void SetPageEmpty();
  void ShowYouth(const Json& player);
  void ApplyYouthData(const Json& player);
  void SetTextData();
  void ShowCharacter();
  void InitMachine(const SlotSpin& spin, int columns);
  void GetPlayers();
  void OnSuccessGetPlayers(const Json& reply);
  YouthControls::Situation CurrentSituation() const;
  void SetDeed(Deed newDeed);

  // Spinning.
  void Spin();
  void ReSpin();
  void RequestSpin(const WebFields& fields, const char* path);
  void OnSuccessSpin(const Json& reply);
  void OnFailSpin(const std::string& error);
  void SlotMachineSpinDoneCallback();
  void OnHoldClicked(int column);
  void AcceptRoll();
  void OnSuccessAcceptSpin(const Json& reply);
  void OnFailAcceptSpin(const std::string& error);

  // Skipping a wait for cash.
  bool AffordsOrGoesShopping(int price) const;
  void BuyNewSpinTimerReset();
  void BuyNewYouthTimerReset();

  // Letting the youth go.
  void HireYouth();
  void OnSuccessHireYouth(const Json& reply);
  void OnToManyPlayers();
  void HireAgent(int playerID);
  void OnSuccessHireAgent(const Json& reply);
  void OnFail(const std::string& error);
  void ReloadAfterYouthHired();
  void SellYouth();
  void DelYouth();
  void OnSuccessDeleteYouth(const Json& reply);
  void ReloadAfterError(std::string_view handler, const std::string& error);

  // The coach's hints.
  void OfferSpinHints();
  void OfferAcceptHint();

  Needed<YouthControls> controls;
  Needed<YouthHolds> holds;
  Needed<YouthRanking> ranking;
  Needed<SlotMachineController> slotMachineController;
  Needed<YouthPlayerStatsPanel> youthPlayerStatsPanel;
  Needed<UpgradeGrader> upgradeGrader;
  Needed<Label> youthName, youthAge;
  Needed<Object> playerInfoTextParent, playerInfoVisualsParent, vacancy;
  Needed<Object> characterParent, spawnPoint;
  Needed<FFHighlightBox> HighlightBox;

  /// None until the first reply, and when the last one told nothing that could be shown.
  std::optional<YouthPageV2Data> youthPageData;
  Deed deed = Deed::Loading;
  bool spinIsNewSpin = true;
  bool boughtSpinTimeReset = false;
  /// A wait that began with an accepted spin is skipped without a look at the cash.
  bool checksCashForSpin = true;
  std::vector<Player> currentHiredPlayers;
  std::map<int, std::int64_t> currentHiredPlayersSellAmounts;
};

}  // namespace vexa

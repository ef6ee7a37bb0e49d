#pragma once

#include <string>
#include <vector>

#include "engine/assets/Template.h"
#include "engine/ui/InputField.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// Buttons for developers, behind the main menu's admin entry: any page, rewards, errors and dialogs on demand.
class Test_Page : public GamePage {
  COMPONENT(Test_Page)

 public:
  /// Rewards as the server would send them. A text that is empty or no JSON shows nothing.
  std::string singleChestTestJSON, skinRarityChestJSON, cardRarityChestJSON;

 private:
  void Enable() override;
  void Init();
  void WirePages();
  void WireRewards();
  void WireDialogs();
  void WireServerAndDevice();
  void OnTeamIdChanged(const std::string& text);
  void OnPlayerIdChanged(const std::string& text);

  void ChestDemo() { ShowRewardText(singleChestTestJSON); }
  void SkinRarityChestDemo() { ShowRewardText(skinRarityChestJSON); }
  void CardRarityChestDemo() { ShowRewardText(cardRarityChestJSON); }
  void ChestArrayDemo();
  void TokenDemo();
  void TokenArrayDemo();
  void ShowRewardText(std::string_view text);
  void ShowReward(const Json& reward);

  void ErrorTest();
  void InfiniteLoadErrorTest();
  void OnSuccessChestDemo(const Json& reply);
  void StartTutorial();
  void ShowStaffModal();

  /// Each is named after the page state that it opens, in any case.
  std::vector<Needed<MainButton>> PageButtonList;
  Needed<MainButton> GoToTeamBtn, FindPlayerBtn, tutorialTestBtn, errorTestBtn;
  Needed<InputField> InputTeamIdField, InputPlayerIdField, tutorialStepNumberField, errorCodeField;
  Needed<MainButton> demoChestBtn, demoArrayChestBtn, demoTokenBtn, demoArrayTokenBtn, skinRarityChestBtn,
      cardRarityChestBtn;
  Needed<MainButton> infiniteLoadErrorTestBtn, confettiTestBtn, pushNotificationTestBtn, apiCallStatsTestBtn,
      popStaffModalTestBtn, popRateUsModalTestBtn, resetRateUsDelayBtn, popErrorLogTestBtn;
  Needed<Object> tokenParent;
  Needed<Template> staffModal;
};

}  // namespace vexa

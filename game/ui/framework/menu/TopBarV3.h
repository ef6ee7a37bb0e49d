#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class Canvas;
class Image;
class Label;
class Template;
}  // namespace engine

namespace vexa {

class ButtonClickBehaviour;

/// The strip above every page: the page's name, four counters, and the back, home, menu, store and help buttons with
/// their alert marks. It is reached through `PageManager::topBar`.
class TopBarV3 : public Component {
  COMPONENT(TopBarV3)

 public:
  /// Credits have no counter, and are ignored everywhere.
  MEMBER_ENUM(Currency, Cash, Credits, LadderToken, YouthToken, TrainingToken, All);

  static constexpr float CURRENCY_ANIMATION_SPEED = 0.5f;
  static constexpr float CURRENCY_ANIMATION_DELAY = 0.25f;

  /// Ends any slide that still runs.
  void ToggleVisibility(bool toggle, bool animate);
  /// When the middle part comes back, the whole bar slides in anew.
  void ToggleMiddle(bool toggle);
  /// Changes at the end of a slide.
  bool IsVisible() const { return isVisible; }
  bool IsMiddle() const { return isMiddle; }
  /// Whether it shows and no dialog lies over it. The main menu leaves it free.
  bool IsInSight() const;

  /// Rewrites a counter from the session, unless a reward is pending or a redirect page is open.
  void UpdateCredits(Currency currency);
  /// Counts up to the session's value, which already holds the reward.
  void GotCurrencyReward(Currency currencyType, int amount);
  /// Also ends the wait for a pending reward.
  void CountUpCredits(std::int64_t currentValue, std::int64_t valueToCountTo, Currency currency);
  /// Where an icon of this currency is to fly; none when it has no counter.
  Ref<Object> CounterObject(Currency currency);

  bool PendingCurrencyReward() const { return pendingCurrencyReward; }
  /// Set before a reward is claimed, it freezes the counters until the count-up. When no reward comes, clearing it lets
  /// them catch up; so does the end of `claimer`, whose callbacks would never run.
  void SetPendingCurrencyReward(bool pending, const Entity* claimer = nullptr);

  void AlertsUpdated();
  /// Opens the current page's help, if it has one, also in place of the main menu.
  void ShowHelp(bool poppedOnButtonClick);
  void ToggleHelp(bool show, bool highlight);
  void ShowConfetti();

  /// Cleared when a count-up ends.
  bool CreditsUpdatingInProgress = false;

  /// On while the bar shows. A page may put content of its own under it.
  Needed<Canvas> canvas;
  Needed<Label> cashAmountTxt, youthTokenAmountTxt, trainingTokenAmountTxt, ladderTokenAmountTxt;
  Needed<ButtonClickBehaviour> buttonBack, buttonMainMenu, homeBtn, storeBtn, helpBtn;

 private:
  struct Counter {
    Currency currency;
    Ref<Label> label;
    /// What it shows at rest, or will when its count-up ends.
    std::int64_t amount = 0;
    TweenId countUp = 0;
  };

  void Wake() override;
  void Update() override;

  /// Of those that would do nothing now.
  void DimIdleButtons();
  void ShowPageName();
  void SetVisible(bool visible);
  Tween Slide(float fromY, float toY);
  Counter* CounterOf(Currency currency);

  Needed<Object> rect;
  Needed<Image> middleImg;
  Needed<Label> pageNameTxt;
  Needed<Object> shopAlertMarker, backAlertMarker, burgerAlertMarker, helpAlertMarker, homeAlertMarker;
  Needed<Object> confettiHolder;
  Needed<Template> confettiTemplate;
  Needed<Image> backArrowIcon, burgerIcon;
  /// The menu's icon with an alert, and at rest.
  Color whiteColor, goldColor;

  bool isVisible = false, isMiddle = false;
  std::vector<TweenId> slides;
  std::array<Counter, 4> counters;
  bool pendingCurrencyReward = false;
  Ref<const Entity> rewardClaimer;
};

}  // namespace vexa

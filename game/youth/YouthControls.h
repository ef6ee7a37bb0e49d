#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

class Countdown;
class MainButton;
struct YouthPageV2Data;

/// The academy's buttons and countdowns. What shows and acts follows from the server's last word and from nothing that
/// came before, so a page that has been played on is like a freshly opened one.
class YouthControls : public Component {
  COMPONENT(YouthControls)

 public:
  struct Actions {
    Callback<> spin, reSpin, accept, hire, sell, junk, skipSpinWait, skipYouthWait, waitEnded;
  };
  struct Situation {
    /// A deed is under way: nothing acts until it is over.
    bool isBusy = false;
    bool areAllHeld = false;
    bool maySell = true;
  };

  /// Nothing at all, as before the first reply.
  void Hide();
  void Show(const YouthPageV2Data& academy, Situation situation);
  /// The same, but what goes and what comes fade. Neither takes a tap meanwhile: Sell comes where Accept was.
  void FadeTo(const YouthPageV2Data& academy, Situation situation);
  /// Counts down whatever a fresh reply tells to wait for.
  void StartWait(const YouthPageV2Data& academy);
  void StopWait();

  Actions actions;

 private:
  void Wake() override;
  void Disable() override { Tween::Cancel(tweenIDs); }

  std::array<Ref<CanvasGroup>, 4> FadingGroups() const;
  void EndFades();
  void ShowYouthWait(const YouthPageV2Data& academy, Situation situation);
  void ShowHireAndSell(const YouthPageV2Data& academy, Situation situation);
  void ShowSpinAndAccept(const YouthPageV2Data& academy, Situation situation);
  void ShowSpinWait(const YouthPageV2Data& academy, Situation situation);
  void ShowReset(std::string_view term, int price, std::int64_t tokens, const Callback<>& action, Situation situation);

  Needed<CanvasGroup> spinAndAcceptSpinBtnsParent, hireAndDiscardBtnsParent, nextSpinInParent;
  Needed<Object> nextYouthInParent;
  Needed<MainButton> spinBtn, acceptSpinBtn, junkBtn, discardBtn, hireBtn, resetTimerBtn;
  Needed<Label> spinPriceAmountTxt, resetPriceAmountTxt, resetTokenAmountTxt, youthSellAmountTxt,
      nextSpinAvailableInLabel, junkWaitTxt;
  Needed<Countdown> nextSpinInAmountTxt, nextYouthInAmountTxt;
  /// How far the next spin's countdown moves up when it would cover the chips that count.
  float liftOverChips = 0;

  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa

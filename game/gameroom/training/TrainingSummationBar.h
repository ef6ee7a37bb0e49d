#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/gameroom/TrainingAndStreamingData.h"

namespace engine {
class CanvasGroup;
}

namespace vexa {

class PopIconHandler;

/// Slides in after a training and sums up what the squad gained. It is filled live, share by share as trails arrive,
/// or counts up by itself from the results.
class TrainingSummationBar : public Component {
  COMPONENT(TrainingSummationBar)

 public:
  /// A running total. The listeners that the template binds write it.
  struct DisplayedParameter {
    /// Adds the amount.
    void SetValue(float amount, bool raiseChanged);
    void ResetValue();

    Needed<Label> text;
    Event<float> OnValueChanged;
    Event<> OnValueReset;
    float currentValue = 0;
  };

  // Live.
  void Init(Callback<> barClosedCallback, Callback<> deactivateFullScreen);
  void EmptyBarShowSequence(Callback<> OnBarInView);
  void AddToTotalViews(float amount) { totalViewsTxt.SetValue(amount, true); }
  void AddToTotalSubs(float amount) { totalSubsTxt.SetValue(amount, true); }
  void AddToTotalSkillUps(float amount) { totalSkillUpsTxt.SetValue(amount, true); }
  void AddToTotalCash(float amount) { totalCashTxt.SetValue(amount, true); }
  void SpawnCardIconAt(int cardRarity, int cardHolderIndex);

  // Where trails fly to, in the world.
  Vec3 totalCashTextPosition() const;
  Vec3 totalSkillUpPosition() const;
  Vec3 subsAndViewsTextPosition() const;
  /// Hands out the next slot; after the last it starts over.
  Vec3 GetTacticsCardNextPosition(int& currentCardIndex);

  // From data.
  void Init(std::vector<TrainingAndStreamingData> results, Callback<> barClosedCallback,
            Callback<> deactivateFullScreen);
  /// Cards beyond the last slot aren't shown.
  void DoShowSequence();

  /// Once that has faded in, it calls `deactivateFullScreen`.
  void ShowCloseButton();
  /// Slides out and calls `barClosedCallback`, unless it was never in view or is on its way out.
  void OnCloseClickEvent();

  /// Stays true from the first show on.
  bool inView = false;

 private:
  void Disable() override { Tween::Cancel(tweenIDs); }

  void Prepare(Callback<> barClosedCallback, Callback<> deactivateFullScreen);
  void ExtractData();
  void BeginShow(Callback<> onArrival);
  void FadeIn(const Ref<CanvasGroup>& group, float delay, float seconds);
  void PopCard(int rarity, int slot, float delay);
  void PopLater(Ref<Object> icon, float delay);
  void ShowCash(float total);
  void ShowSkillUps(float total);
  void ShowViews(float total);
  void ShowSubs(float total);

  Needed<Object> barTransform, closeButton, cashIconPosition;
  Needed<CanvasGroup> closeButtonGroup, totalCashGroup, totalSkillUpsGroup, totalViewsAndSubsGroup;
  std::vector<Needed<Object>> tacticCardTokenPositions;
  Needed<Label> totalSkillUpsLabel;
  DisplayedParameter totalViewsTxt, totalSubsTxt, totalSkillUpsTxt, totalCashTxt;
  Needed<PopIconHandler> iconPopHandler;

  std::vector<TrainingAndStreamingData> trainingAndStreamingDatas;
  std::vector<TacticCard> tacticCardData;
  std::int64_t totalCash = 0;
  float totalSkillUps = 0;
  int currentOccupiedCardIndex = 0;
  Callback<> barClosedCallback, deactivateFullScreen;
  TweenId slideOut = 0;
  std::vector<TweenId> tweenIDs;
};
DESCRIBE(TrainingSummationBar::DisplayedParameter, text, OnValueChanged, OnValueReset)

}  // namespace vexa

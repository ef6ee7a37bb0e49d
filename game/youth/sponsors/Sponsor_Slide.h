#pragma once

#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/ui/framework/Slide.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/youth/sponsors/SponsorsDTO.h"

namespace vexa {

/// The paper contract: a sponsor's offer in three lengths, or the running contract with its time left.
class Sponsor_Slide : public Slide {
  COMPONENT(Sponsor_Slide)

 public:
  void OnShow() override { LoadData(); }
  std::string GetSlideName() const override;

  void ButtonThreeDays() { ChooseLength(0); }
  void ButtonSevenDays() { ChooseLength(1); }
  void ButtonFourteenDays() { ChooseLength(2); }

  // For a template that chooses the length with a slider.
  void SliderContractLenght();
  void UpdateLabels();
  void UpdateLabelsThirdOption();

 private:
  void Enable() override;
  void Update() override;
  void Disable() override;

  void Begin();
  void TakeOverResultBox();
  void DropResultBox();
  void LoadData();
  void LoadAfterPause();
  void OnDataSuccess(const Json& reply);
  /// The answer to its signature was lost, or never came to this device.
  void ForgetASignedHandshake(const SponsorsDTO& sponsors);
  void ShowRunningContract(std::int64_t secondsLeft, const SponsorDealDTO& income);
  void ShowOffer();

  std::vector<Ref<Toggle>> LengthToggles() const { return {button3days, button7days, button14days}; }
  bool HasOffer(int tier) const;
  void SetControlsFree(bool free);
  void ChooseLength(int tier);
  void ChangeValueOfContract(int tierChosen, bool negotiationAnimMode);
  /// The chosen offer at this share of its amounts.
  void ShowOfferAt(float percent);
  void ShowAmounts(std::int64_t total, std::int64_t daily);
  /// The credits that the team has, below the advice and below what a contract brings.
  void ShowBalance();
  void ShowPerformance(int percent);

  void SlidePaperIn();
  void OnPaperArrived();
  void FlyResultToPaper();
  void Burst();
  void CountUp();

  void SignContract();
  void WriteSignature();
  void SetSignatureWidth(float width);
  void Stamp();
  void AskForHandshake();
  void SignDeal();
  void OnSignSuccess(const Json& reply);
  void StartCountdown(std::int64_t seconds);
  void ShowTimeLeft(double seconds);
  void LoadAnew();

  /// By the sponsor's id.
  std::vector<Needed<Sprite>> sponsorLogos;
  Needed<Image> sponsorLogo, signatureImage;
  Needed<CanvasGroup> paperContract, contractDetails, stamp;
  Needed<Object> expirationPanel, signature, dealPimpSunsplotion, creditsNote;
  Needed<Toggle> button3days, button7days, button14days;
  Needed<MainButton> signButton;
  Needed<Label> performanceLabel, totalLabel, dailyLabel, agreementTitle, signatureCaption, timeLeftLabel, adviceText,
      paidDailyText;
  Optional<Slider> lengthSlider;
  Optional<Label> bonusLabel, lengthLabel, longLengthLabel;

  int sponsorId = -1;
  std::vector<SponsorDealDTO> offers;
  int tierForDeal = 0;
  int contractLength = 0;  // days
  /// What the negotiation adds, in per cent.
  int negotiationGameBoostAmount = 0;
  /// The count-up after a negotiation is due or runs.
  bool negotiationNumberHasNotBeenAnimatedYet = false;
  /// The negotiation's result box, and its text.
  Ref<Object> negotiationHolder;
  Ref<Label> negotiationLabel;

  /// In the clock's real time, which goes on in the background. Only while a contract runs.
  std::optional<double> expiresAt;
  /// In game time: when the paper has been signed before the player's eyes.
  double stampedAt = 0;
  /// All that moves the paper and what is on it.
  std::vector<TweenId> tweens;
};

}  // namespace vexa

#include "game/youth/sponsors/Sponsor_Slide.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/platform/Preferences.h"
#include "game/app/DataManager.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/youth/sponsors/NegotiationKeys.h"
#include "game/youth/sponsors/negotiation/MiniGameTextBoxSystem.h"

namespace vexa {

DESCRIBE_COMPONENT(Sponsor_Slide, Slide, sponsorLogos, sponsorLogo, signatureImage, paperContract, contractDetails,
                   stamp, expirationPanel, signature, dealPimpSunsplotion, creditsNote, button3days, button7days,
                   button14days, signButton, performanceLabel, totalLabel, dailyLabel, agreementTitle, signatureCaption,
                   timeLeftLabel, adviceText, paidDailyText, lengthSlider, bonusLabel, lengthLabel, longLengthLabel,
                   ButtonThreeDays, ButtonSevenDays, ButtonFourteenDays, SliderContractLenght, UpdateLabels,
                   UpdateLabelsThirdOption)

namespace {

using Keys = NegotiationKeys;

constexpr int kLengthsInDays[] = {3, 7, 14};
constexpr std::int64_t kDay = 86'400;
constexpr Vec2 kSignedPlace{-260, 0};
constexpr Vec2 kSignatureSize{237.4f, 86};
constexpr float kSigningSeconds = 3.3f;
constexpr const char* kSignature = "sponsor's signature";

std::string Credits(std::int64_t amount) {
  return UtilityFunctions::CashToString(static_cast<double>(amount), amount >= 1'000'000);
}

/// A deal is struck, but not yet signed.
bool HandsWereShaken() { return Preferences::Int(Keys::kPlayed) == 1; }

void ForgetHandshake() {
  for (const char* key : {Keys::kPlayed, Keys::kSkipped, Keys::kScore}) Preferences::SetInt(key, 0);
}

bool IsTooDear(const Json& signReply) { return TextOf(Member(signReply, "error")) == "not_enough_credits"; }

/// In single precision, as the server reckons what it pays.
std::int64_t PercentOf(std::int64_t amount, float percent) {
  constexpr float kMost = 9e18f;
  return static_cast<std::int64_t>(std::clamp(static_cast<float>(amount) * (percent / 100), -kMost, kMost));
}

std::string Days(int count) { return Format("{0} {1}", count, LocalizeHelper::GetPlural("Misc/Time/days", count)); }

/// "2:00:00" or "0:59".
std::string ClockText(std::int64_t seconds) {
  const std::int64_t hours = seconds / 3600, minutes = seconds % 3600 / 60;
  const std::string front = hours > 0 ? Format("{0}:{1}", hours, FormatPadded(minutes, 2)) : std::to_string(minutes);
  return front + ":" + FormatPadded(seconds % 60, 2);
}

}  // namespace

std::string Sponsor_Slide::GetSlideName() const { return LocalizeHelper::Get("Clubs/Finances/Sponsors"); }

void Sponsor_Slide::Enable() {
  Slide::Enable();
  GetObject().GetOrAdd<Renewal>()->RenewAfterPause({this, &Sponsor_Slide::LoadAfterPause});
  signButton->Setup("Clubs/Finances/Sign contract", {this, &Sponsor_Slide::SignContract});
  signButton->clickBehaviour->isForGood = true;
  const bool resultIsNew = Preferences::Int(Keys::kAnimated) == 0 && HandsWereShaken();
  if (resultIsNew) Preferences::SetInt(Keys::kAnimated, 1);
  TakeOverResultBox();
  negotiationNumberHasNotBeenAnimatedYet = resultIsNew && negotiationHolder;
  Begin();
}

void Sponsor_Slide::Disable() { DropResultBox(); }

void Sponsor_Slide::TakeOverResultBox() {
  // The history keeps the option long after the box has gone.
  const auto* box = PageManager::Instance()->GetPageOptions().GetObject<Ref<Object>>(Keys::kResultBoxOption);
  const Ref<MiniGameTextBoxSystem> textBox = box && *box ? (*box)->Get<MiniGameTextBoxSystem>() : nullptr;
  if (!textBox) return;
  negotiationHolder = *box;
  negotiationLabel = textBox->textBoxText;
  textBox->Destroy();
  if (const Ref<Animator> animator = negotiationHolder->Get<Animator>()) animator->Destroy();
  negotiationHolder->SetLocalScale(1);
}

void Sponsor_Slide::DropResultBox() {
  if (negotiationLabel) negotiationLabel->GetObject().Destroy();
  if (negotiationHolder) negotiationHolder->Destroy();
}

void Sponsor_Slide::Begin() {
  Tween::Cancel(tweens);
  expiresAt.reset();
  offers.clear();
  SetControlsFree(false);
  negotiationGameBoostAmount = std::max(100, Preferences::Int(Keys::kScore)) - 100;
  ShowPerformance(100 + (negotiationNumberHasNotBeenAnimatedYet ? 0 : negotiationGameBoostAmount));
  paperContract->SetAlpha(0);
  agreementTitle->SetText("<#908a78>" + LocalizeHelper::Get("Clubs/Finances/Sponsor agreement"));
  signatureCaption->SetText("<#908a78>" + LocalizeHelper::Get("Misc/Signature") + ":");
}

void Sponsor_Slide::LoadData() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  // What is being signed would else be offered again.
  APICallManager::Instance()->PostAfter(kSignature, {}, ApiCalls::GET_SPONSOR, {this, &Sponsor_Slide::OnDataSuccess});
}

/// An offer stays as the player left it, also while it is being signed.
void Sponsor_Slide::LoadAfterPause() { expirationPanel->IsActive() ? LoadAnew() : LoadData(); }

void Sponsor_Slide::OnDataSuccess(const Json& reply) {
  if (!IsNull(Member(reply, "error"))) {
    DropResultBox();
    return HideLoadingOverlay();
  }
  const auto sponsors = Read<SponsorsDTO>(RequiredMember(RequiredMember(reply, "data"), "sponsors"));
  // An offer stays as the player left it, but not under another sponsor's name.
  if (sponsors.sponsor_id != sponsorId) Begin();
  sponsorId = sponsors.sponsor_id;
  ForgetASignedHandshake(sponsors);
  const bool hasLogo = sponsorId >= 0 && sponsorId < std::ssize(sponsorLogos);
  sponsorLogo->SetActive(hasLogo);
  if (hasLogo) sponsorLogo->SetSprite(sponsorLogos[sponsorId]);

  ShowBalance();
  if (sponsors.sponsor_expiry) {
    ShowRunningContract(*sponsors.sponsor_expiry, sponsors.sponsor_income);
  } else if (offers.empty()) {
    offers = sponsors.deal_info;
    ShowOffer();
  }
  HideLoadingOverlay();
}

void Sponsor_Slide::ForgetASignedHandshake(const SponsorsDTO& sponsors) {
  const bool isForThisOffer = !sponsors.sponsor_expiry && Preferences::Int(Keys::kSponsor, sponsorId) == sponsorId;
  if (isForThisOffer) return;
  ForgetHandshake();
  negotiationNumberHasNotBeenAnimatedYet = false;
  Begin();
}

void Sponsor_Slide::ShowRunningContract(std::int64_t secondsLeft, const SponsorDealDTO& income) {
  DropResultBox();
  // It may just be being signed.
  Tween::Cancel(tweens);
  paperContract->SetAlpha(1);
  paperContract->GetObject().SetLocalEuler({0, 0, -3});
  paperContract->GetObject().SetAnchoredPosition(kSignedPlace);
  contractDetails->SetActive(false);
  // The contract doesn't tell what was negotiated for it.
  performanceLabel->SetActive(false);
  expirationPanel->SetActive(true);
  expirationPanel->SetLocalEuler({0, 0, 3});
  SetSignatureWidth(kSignatureSize.x);
  stamp->SetAlpha(1);
  stamp->GetObject().SetLocalScale(1);
  StartCountdown(secondsLeft);
  ShowAmounts(income.total_credits, income.credits_per_day);
}

void Sponsor_Slide::ShowOffer() {
  SlidePaperIn();
  const std::vector<Ref<Toggle>> toggles = LengthToggles();
  for (int tier = 0; tier < std::ssize(toggles); ++tier) {
    if (!HasOffer(tier) || !offers[tier].bonus_percent) continue;
    const Ref<Label> label = toggles[tier]->GetObject().Child(1)->Get<Label>();
    label->SetText(Days(kLengthsInDays[tier]) + "<pos=65%>" + LocalizeHelper::PercentGain(*offers[tier].bonus_percent));
  }
  const int negotiated = HandsWereShaken() ? Preferences::Int(Keys::kLength) : 0;
  const int chosen = PageManager::Instance()->GetPageOptions().GetInt("length", negotiated);
  int tier = HasOffer(chosen) ? chosen : 0;
  while (tier < std::ssize(toggles) && !HasOffer(tier)) ++tier;
  if (HasOffer(tier)) toggles[tier]->SetOn(true);
  ChangeValueOfContract(tier, negotiationNumberHasNotBeenAnimatedYet);
  SetControlsFree(!negotiationNumberHasNotBeenAnimatedYet);
}

bool Sponsor_Slide::HasOffer(int tier) const {
  return tier >= 0 && tier < std::min(std::ssize(offers), std::ssize(kLengthsInDays)) && offers[tier].days > 0;
}

void Sponsor_Slide::SetControlsFree(bool free) {
  for (int tier = 0; const Ref<Toggle>& toggle : LengthToggles()) toggle->SetInteractable(HasOffer(tier++) && free);
  signButton->SetInteractable(free && HasOffer(tierForDeal));
}

void Sponsor_Slide::ChooseLength(int tier) {
  if (!negotiationNumberHasNotBeenAnimatedYet) ChangeValueOfContract(tier, false);
}

void Sponsor_Slide::SliderContractLenght() {
  if (lengthSlider) ChangeValueOfContract(static_cast<int>(lengthSlider->Value()), false);
}

void Sponsor_Slide::UpdateLabels() {
  if (bonusLabel) bonusLabel->SetActive(true);
  if (lengthLabel) lengthLabel->SetActive(true);
  if (longLengthLabel) longLengthLabel->SetActive(false);
}

void Sponsor_Slide::UpdateLabelsThirdOption() {
  if (bonusLabel) bonusLabel->SetActive(false);
  if (lengthLabel) lengthLabel->SetActive(false);
  if (!longLengthLabel) return;
  longLengthLabel->SetText(Days(contractLength));
  longLengthLabel->SetActive(true);
}

void Sponsor_Slide::ChangeValueOfContract(int tierChosen, bool negotiationAnimMode) {
  if (!HasOffer(tierChosen)) return;
  tierForDeal = tierChosen;
  PageManager::Instance()->GetPageOptions().Add("length", tierChosen);
  contractLength = offers[tierForDeal].days;
  ShowOfferAt(static_cast<float>(100 + (negotiationAnimMode ? 0 : negotiationGameBoostAmount)));
}

void Sponsor_Slide::ShowOfferAt(float percent) {
  if (!HasOffer(tierForDeal)) return;
  const SponsorDealDTO& offer = offers[tierForDeal];
  ShowAmounts(PercentOf(offer.total_credits, percent), PercentOf(offer.credits_per_day, percent));
}

void Sponsor_Slide::ShowAmounts(std::int64_t total, std::int64_t daily) {
  totalLabel->SetText("<sprite=1><#423f36> " + Credits(total));
  dailyLabel->SetText("<#423f36> " + Credits(daily) + " <sprite=1> / " + LocalizeHelper::Get("Misc/Time/day"));
}

void Sponsor_Slide::ShowBalance() {
  const std::string balance =
      ReplaceAll(LocalizeHelper::Get("Clubs/Finances/Balance"), "[amount]", Credits(DataManager::Instance().CREDITS()));
  const char* advice = HandsWereShaken() ? "Clubs/Finances/Sign Now" : "Clubs/Finances/Advice";
  adviceText->SetText(LocalizeHelper::Get(advice) + "\n" + balance);
  paidDailyText->SetText(LocalizeHelper::Get("Clubs/Finances/Paid daily") + "\n" + balance);
}

void Sponsor_Slide::ShowPerformance(int percent) { performanceLabel->SetText(LocalizeHelper::Percent(percent)); }

void Sponsor_Slide::SlidePaperIn() {
  expirationPanel->SetActive(false);
  performanceLabel->SetActive(true);
  paperContract->GetObject().SetLocalEuler({0, 0, 0});
  paperContract->GetObject().SetAnchoredPosition({50, -500});
  paperContract->SetAlpha(0);
  contractDetails->SetAlpha(1);
  contractDetails->SetActive(true);
  stamp->SetAlpha(0);
  SetSignatureWidth(0);
  Tween::Alpha(paperContract, 1, 0.2f).After(0.05f);
  tweens.push_back(Tween::MoveAnchored(paperContract, {0, 0}, 1)
                       .After(0.05f)
                       .With(Ease::OutExpo)
                       .Then({this, &Sponsor_Slide::OnPaperArrived}));
}

void Sponsor_Slide::OnPaperArrived() {
  if (!negotiationNumberHasNotBeenAnimatedYet || !negotiationHolder) return DropResultBox();
  negotiationHolder->SetParent(&paperContract->GetObject(), Keep::World);
  tweens.push_back(Tween::Call(this, 1, {this, &Sponsor_Slide::FlyResultToPaper}));
}

void Sponsor_Slide::FlyResultToPaper() {
  // Only the figure flies: the second line.
  const std::string& result = negotiationLabel->Text();
  negotiationLabel->SetText(result.substr(result.find('\n') + 1));
  negotiationLabel->GetObject().SetParent(&paperContract->GetObject(), Keep::World);

  Tween::Alpha(negotiationHolder->GetOrAdd<CanvasGroup>(), 0, 0.15f).With(Ease::OutCubic);
  Tween::Scale(negotiationLabel, Vec3(0.5f), 0.3f).After(0.3f).With(Ease::OutQuad);
  Tween::Move(negotiationLabel, performanceLabel->GetObject().Position(), 0.55f)
      .With(Ease::OutQuad)
      .Then({this, &Sponsor_Slide::CountUp});
  tweens.push_back(Tween::Call(this, 0.5f, {this, &Sponsor_Slide::Burst}));
}

void Sponsor_Slide::Burst() {
  const auto finish = [this] {
    negotiationNumberHasNotBeenAnimatedYet = false;
    SetControlsFree(true);
  };
  dealPimpSunsplotion->SetLocalScale(0);
  dealPimpSunsplotion->SetActive(true);
  Tween::Rotate(dealPimpSunsplotion, Axis::Z, 720, 2);
  Tween::Scale(dealPimpSunsplotion, Vec3(1.5f), 0.75f).With(Ease::InOutQuad);
  Tween::Scale(dealPimpSunsplotion, Vec3(0), 0.75f).After(0.75f).With(Ease::InOutQuad).Then({this, finish});
}

void Sponsor_Slide::CountUp() {
  DropResultBox();
  const auto show = [this](float percent) {
    ShowOfferAt(percent);
    ShowPerformance(static_cast<int>(percent));
  };
  tweens.push_back(Tween::Value(this, 100.f, static_cast<float>(100 + negotiationGameBoostAmount), 1, {this, show}));
}

void Sponsor_Slide::SignContract() {
  Preferences::SetInt(Keys::kLength, tierForDeal);
  // Nothing may look signed before there is a deal.
  if (!HandsWereShaken()) return AskForHandshake();
  SetControlsFree(false);
  creditsNote->SetActive(false);
  Tween::Cancel(tweens);
  SetSignatureWidth(0);
  StartCountdown(contractLength * kDay);
  tweens = {
      Tween::Alpha(contractDetails, 0, 1).Then({this, [this] { contractDetails->SetActive(false); }}),
      Tween::Rotate(paperContract, Axis::Z, 0, 0.4f),
      Tween::MoveAnchored(paperContract, kSignedPlace, 1)
          .With(Ease::OutExpo)
          .Then({this, &Sponsor_Slide::WriteSignature}),
  };
  stampedAt = Clock::GameTime() + kSigningSeconds;
  SignDeal();
}

void Sponsor_Slide::WriteSignature() {
  tweens.push_back(Tween::Value(this, 0.f, kSignatureSize.x, 2, {this, &Sponsor_Slide::SetSignatureWidth})
                       .Then({this, &Sponsor_Slide::Stamp}));
}

void Sponsor_Slide::SetSignatureWidth(float width) {
  signature->SetSize({width, kSignatureSize.y});
  signatureImage->SetActive(width >= 0.1f);
}

void Sponsor_Slide::Stamp() {
  stamp->GetObject().SetLocalScale(5);
  tweens.push_back(Tween::Alpha(stamp, 1, 0.2f).After(0.05f));
  tweens.push_back(Tween::Scale(stamp, Vec3(1), 0.3f).With(Ease::OutBack));
}

void Sponsor_Slide::AskForHandshake() {
  Preferences::SetInt(Keys::kSponsor, sponsorId);
  PageManager::Instance()->ShowPage(PageState::SPONSOR_MINIGAME);
}

void Sponsor_Slide::SignDeal() {
  // Signed is signed, also for a player who has left.
  const auto onReply = [slide = Ref<Sponsor_Slide>(this)](const Json& reply) {
    if (IsNull(Member(reply, "error")) || IsTooDear(reply)) ForgetHandshake();
    if (slide) slide->OnSignSuccess(reply);
  };
  APICallManager::Instance()->PostDeed(kSignature,
                                       {{"sponsor_id", std::to_string(sponsorId)},
                                        {"sponsor_type", std::to_string(tierForDeal)},
                                        {"minigame_result", std::to_string(negotiationGameBoostAmount)},
                                        {"skip", std::to_string(Preferences::Int(Keys::kSkipped))}},
                                       "club/sign-sponsor", onReply);
}

void Sponsor_Slide::OnSignSuccess(const Json& reply) {
  if (!IsNull(Member(reply, "error"))) {
    creditsNote->SetActive(IsTooDear(reply));
    return LoadAnew();
  }
  ShowBalance();
  const double untilStamped = std::max(0.0, stampedAt - Clock::GameTime());
  tweens.push_back(
      Tween::Call(this, static_cast<float>(untilStamped), {this, [this] { expirationPanel->SetActive(true); }}));
}

void Sponsor_Slide::StartCountdown(std::int64_t seconds) {
  expiresAt = Clock::RealTime() + static_cast<double>(seconds);
  ShowTimeLeft(static_cast<double>(seconds));
}

void Sponsor_Slide::Update() {
  if (!expiresAt) return;
  const double left = *expiresAt - Clock::RealTime();
  ShowTimeLeft(left);
  if (left > 0) return;
  expiresAt.reset();
  GetObject().GetOrAdd<Renewal>()->Renew({this, &Sponsor_Slide::LoadAnew});
}

void Sponsor_Slide::ShowTimeLeft(double left) {
  const auto seconds = static_cast<std::int64_t>(std::clamp(left, 0.0, 1e15));
  if (left > 2 * kDay)
    timeLeftLabel->SetText(ReplaceAll(LocalizeHelper::Get("Clubs/Finances/Expires in [days] days"), "[days]",
                                      std::to_string(seconds / kDay + 1)));
  else
    timeLeftLabel->SetText(LocalizeHelper::Get("Game/Shop/Expires in") + " " + ClockText(seconds));
}

void Sponsor_Slide::LoadAnew() {
  ShowLoadingOverlay();
  Begin();
  LoadData();
}

}  // namespace vexa

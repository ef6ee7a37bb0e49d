#include "game/economy/crates/Reward2_Modal.h"

#include <algorithm>
#include <ranges>

#include "engine/assets/Styles.h"
#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RowLayout.h"
#include "game/economy/RarityScale.h"
#include "game/economy/crates/Crate.h"
#include "game/economy/crates/RewardCloseUp.h"
#include "game/economy/crates/RewardReveal.h"
#include "game/ui/effects/motion/AnimatorEventListener.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/loading/LoadingSpinner.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Reward2_Modal, Modal, crateAnimator, crateAnimationObject, crateCam, currentCrateModel, skinElement,
                   tacticCardElement, tokenElement, rewardListHolder, closeUp, rarityTxt, titleTxt, countTxt, openHint,
                   continueHint, tapButton, lights, ProgressClickEvent)

namespace {

using enum Reward2_Modal::RewardModalState;
using Element = RewardModalListElementV2;

constexpr float kSecondsBetweenReveals = 0.15f;
constexpr float kSecondsBetweenFalls = 0.1f;
/// Most pictures come sooner than this.
constexpr float kSecondsBeforeSpinner = 0.35f;
/// A short row is shown larger, up to this.
constexpr float kLargestRowScale = 1.45f;
/// From this rarity on, a reward is shown close up.
constexpr int kRare = 3;
constexpr float kFlashAlpha = 0.7f;
constexpr double kSecondsToSee = 0.5;

bool HasModel(const RewardModalSubData& group) { return group.crateName.starts_with("crate_"); }

bool All(const std::vector<Ref<Element>>& elements, auto isSo) {
  return std::ranges::all_of(elements, [&](const Ref<Element>& element) { return std::invoke(isSo, *element); });
}

}  // namespace

void Reward2_Modal::Init(RewardModalData data, Callback<> onClose) {
  PageManager::Instance()->loadingSpinner->HoldFor(this);
  ModalManager::Instance()->OnBeforeHide().Add(this, &Reward2_Modal::EndWait);

  rewardModalData = std::move(data);
  callback = std::move(onClose);
  SetupCrate(CurrentCrate());
}

void Reward2_Modal::Update() {
  // A page that is still loading keeps the load screen, and the crate would fall unseen.
  const bool isCovered = PageManager::Instance()->loadingSpinner->IsWanted();
  if (state == LoadingRewards && !isCovered && All(rewardModalListElements, &Element::IsLoaded))
    ShowCrate();
  else if (state == WaitingToOpenCrate && openChestWhenLanded)
    CrateExplode();
  else if (state == RevealingRewards && All(rewardModalListElements, &Element::showAnimationFinished))
    EndReveal();
  else if (state == RewardsFalling && All(rewardModalListElements, &Element::fallAnimationFinished))
    ShowNextCrate();
}

void Reward2_Modal::ProgressClickEvent() {
  if (state == ChestFalling)
    openChestWhenLanded = true;
  else if (state == WaitingToOpenCrate)
    CrateExplode();
  else if (state == WaitingToProgressAfterReveal)
    currentCrateIndex + 1 == rewardModalData.rewardModalSubDatas.size() ? Finish() : FallRewards();
}

void Reward2_Modal::GoBack() {
  if (state == WaitingToProgressAfterReveal && Clock::GameTime() - revealedAt < kSecondsToSee) return;
  ProgressClickEvent();
}

void Reward2_Modal::SetupCrate(const RewardModalSubData& group) {
  // Crates are opened by the dozen on one page, and each brings its own weapons.
  MemoryBudget::Current().BeginScene();
  closeUp->Reset();
  rewardListHolder->SetSpacing(60 - 10 * static_cast<float>(group.rewards.size()));
  InitializeRewards(group);
  DressStage(group);
  crateAnimationObject->SetActive(true);
  crateCam->SetActive(false);
  currentCrateModel->Show(HasModel(group) ? group.crateName : "");
  Enter(LoadingRewards);
  wait = StartTask(ShowLongWait());
}

void Reward2_Modal::InitializeRewards(const RewardModalSubData& group) {
  Object& row = rewardListHolder->GetObject();
  for (const RewardDAO& reward : group.rewards) {
    const Ref<Template> elementTemplate = ElementTemplateFor(reward);
    if (!elementTemplate) continue;
    const Ref<Element> element = elementTemplate->Instantiate<Element>(&row);
    element->index = std::ssize(rewardModalListElements);
    element->Init(reward);
    rewardModalListElements.push_back(element);
  }
  FitRewards();
}

void Reward2_Modal::FitRewards() {
  if (rewardModalListElements.empty()) return;
  Object& row = rewardListHolder->GetObject();
  row.SetLocalScale(std::min(kLargestRowScale, row.Width() / std::max(rewardListHolder->PreferredWidth(), 1.f)));
}

Ref<Template> Reward2_Modal::ElementTemplateFor(const RewardDAO& reward) const {
  using enum RewardUtility::RewardType;
  switch (reward.type()) {
    case Skin: return reward.skin ? skinElement : nullptr;
    case TacticCard: return reward.tacticCard ? tacticCardElement : nullptr;
    case Crate:
    case Chest: return nullptr;
    default: return tokenElement;
  }
}

void Reward2_Modal::DressStage(const RewardModalSubData& group) {
  const bool hasRarity = HasModel(group) && group.rarity > 0;
  const Color color = hasRarity ? RarityScale::ColorOf(group.rarity) : Styles::Color("accent-light");
  for (const Ref<Image>& light : lights) light->SetColor(color.WithAlpha(light->GetColor().a));

  rarityTxt->SetText(hasRarity ? LocalizeHelper::GetRarityName(RarityScale::Nearest(group.rarity) - 1) : "");
  rarityTxt->SetColor(color);
  const std::string plainTitle = LocalizeHelper::Get(HasModel(group) ? "Reward/Crate/general" : "Reward/Rewards");
  titleTxt->SetText(HasModel(group) ? LocalizeHelper::Get("Reward/Crate/" + group.type, plainTitle) : plainTitle);
  const std::size_t crateAmount = rewardModalData.rewardModalSubDatas.size();
  countTxt->SetText(crateAmount > 1 ? Format("{0}/{1}", currentCrateIndex + 1, crateAmount) : "");
}

/// Before the first crate there is the load screen.
Task Reward2_Modal::ShowLongWait() {
  co_await Seconds(kSecondsBeforeSpinner);
  co_await Until([] { return !PageManager::Instance()->loadingSpinner->IsLoadScreenShown(); });
  LoadingSpinner::Instance()->Show();
}

void Reward2_Modal::ShowCrate() {
  EndWait();
  if (currentCrateIndex == 0) ModalManager::Instance()->Show();
  AnimateCrate("Fall", {this, &Reward2_Modal::CrateFallAnimEnd});
  crateCam->SetActive(true);
  Enter(ChestFalling);
}

void Reward2_Modal::CrateFallAnimEnd() {
  AnimateCrate("Idle", {});
  Enter(WaitingToOpenCrate);
}

void Reward2_Modal::CrateExplode() {
  openChestWhenLanded = false;
  AnimateCrate("Explode", {this, &Reward2_Modal::CrateExplodeAnimEnd});
  Enter(CrateExploding);
}

void Reward2_Modal::CrateExplodeAnimEnd() {
  Enter(SpawningRewards);
  crateAnimationObject->SetActive(false);
  RevealRewards();
}

void Reward2_Modal::RevealRewards() {
  Enter(RevealingRewards);
  for (const Ref<Element>& element : rewardModalListElements) element->Show(kSecondsBetweenReveals * element->index);
  CloseInOnTheRarest();
}

void Reward2_Modal::CloseInOnTheRarest() {
  const auto rarityOf = [](const Ref<Element>& element) {
    const auto item = element.As<RewardReveal>();
    return item ? item->Rarity() : 0;
  };
  if (rewardModalListElements.empty()) return;
  const Ref<Element> first = *std::ranges::max_element(rewardModalListElements, {}, rarityOf);
  const Ref<Element> last = *std::ranges::max_element(rewardModalListElements | std::views::reverse, {}, rarityOf);
  const int rarity = rarityOf(last);
  if (rarity < kRare) return;
  closeUp->CloseIn(&first->GetObject(), &last->GetObject(), kSecondsBetweenReveals * last->index,
                   last.As<RewardReveal>()->SecondsToBurst(), RarityScale::ColorOf(rarity).WithAlpha(kFlashAlpha));
}

void Reward2_Modal::EndReveal() {
  Enter(WaitingToProgressAfterReveal);
  revealedAt = Clock::GameTime();
  Pointer::NoteNewFace(*tapButton);
  closeUp->PullBack();
}

void Reward2_Modal::FallRewards() {
  Enter(RewardsFalling);
  for (const Ref<Element>& element : rewardModalListElements) element->Fall(kSecondsBetweenFalls * element->index);
}

void Reward2_Modal::ShowNextCrate() {
  rewardListHolder->GetObject().DestroyChildren();
  rewardModalListElements.clear();
  ++currentCrateIndex;
  SetupCrate(CurrentCrate());
}

void Reward2_Modal::Finish() {
  Enter(Closing);
  callback();
  Close();
}

void Reward2_Modal::Enter(RewardModalState next) {
  state = next;
  openHint->SetActive(state == WaitingToOpenCrate && !openChestWhenLanded);
  continueHint->SetActive(state == WaitingToProgressAfterReveal);
}

void Reward2_Modal::AnimateCrate(const std::string& trigger, Callback<> onEnd) {
  crateAnimator->Get<AnimatorEventListener>()->Init(std::move(onEnd));
  crateAnimator->SetTrigger(trigger);
}

void Reward2_Modal::EndWait() {
  wait.Stop();
  LoadingSpinner::Instance()->Hide();
  PageManager::Instance()->loadingSpinner->LetGo(this);
}

}  // namespace vexa

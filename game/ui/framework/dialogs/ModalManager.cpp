#include "game/ui/framework/dialogs/ModalManager.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/motion/Ornaments.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

DESCRIBE_COMPONENT(ModalManager, Component, modalHolder, modalCanvas, holderCanvasGroup, backgroundGroup,
                   rewardHolderPrefab)

namespace {

constexpr float kTopBarHeight = 72;
constexpr float kHolderFadeOutTime = 0.1f;
/// How many dialogs in a row may each open another as they close, before a new dialog stops asking them.
constexpr int kLongestChain = 16;

/// A listener that fails must not leave the dim layer over the page.
template <class... Arguments>
void Tell(const Event<Arguments...>& event, Arguments... arguments) {
  Guard("A dialog's listener", [&] { event.Raise(arguments...); });
}

}  // namespace

void ModalManager::WakeAsInstance() {
  modalConfig = ModalConfig::FromTemplates();
  ClearAndReset();
}

void ModalManager::LateUpdate() {
  if (!currentModal.WasSet() || currentModal) return;
  // The dialog has destroyed itself.
  audience->toldBeforeHide ? FinishHiding(audience) : ClearAndReset();
}

void ModalManager::OpenWhenFree(Callback<> open) {
  waiting.push_back(std::move(open));
  OpenNext();
}

void ModalManager::OpenNext() {
  while (!currentModal && !waiting.empty()) {
    const Callback<> open = std::move(waiting.front());
    waiting.pop_front();
    open();
  }
}

void ModalManager::CloseAll() {
  for (int closed = 0; currentModal && closed < kLongestChain; ++closed) HideInstantly();
  ClearAndReset();
}

void ModalManager::CloseAllButCrates() {
  if (!showingRewardModal) CloseAll();
}

Ref<Modal> ModalManager::SetModal(ModalType modalType) {
  CloseAll();
  // The menu leaves the top bar free, for its help button.
  backgroundGroup->GetObject().SetAnchoredPosition({0, modalType == ModalType::MAIN_MENU ? -kTopBarHeight : 0});

  const ModalDefinition* definition = modalConfig.GetModalDefinition(modalType);
  if (!definition) {
    Log::Error("Modal definition doesnt exist. Current State>>" + NameOf(modalType));
    return {};
  }
  const Ref<Template> dialog = modalConfig.LoadModalPrefab(*definition);
  if (!dialog) return {};

  const Ref<Modal> modal = dialog->Instantiate<Modal>(modalHolder);
  // It may have made way for another while it was enabled.
  if (!modal) return {};
  modal->modalType = modalType;
  return currentModal = modal;
}

void ModalManager::SetModalAndShow(ModalType modalType) {
  SetModal(modalType);
  Show();
}

void ModalManager::Show() {
  if (isAnimating || !currentModal) return;
  isAnimating = modalIsVisible = true;
  // A dialog that is shown again, with a filter in it, keeps its dim: the page would flash through.
  const auto fade = [this, dim = backgroundGroup->Alpha()](float alpha) {
    SetAlpha(alpha);
    if (alpha < dim) backgroundGroup->SetAlpha(dim);
  };
  fade(0);
  modalCanvas->SetEnabled(true);
  if (PageManager::IsInstantiated()) Ornaments::RestBelow(&PageManager::Instance()->mainCanvas->GetObject());

  const std::shared_ptr<Audience> told = audience;
  const auto finish = [this, told] {
    isAnimating = false;
    Tell(told->onShow);
  };
  // The load screen fades out over it, and the page would show through both.
  const bool isCovered = PageManager::IsInstantiated() && PageManager::Instance()->loadingSpinner->CoversThePage();
  fades = {Tween::Value(this, 0.f, 1.f, isCovered ? 0 : FADE_TIME, fade).Then(finish)};
  Tell(told->onBeforeShow);
}

void ModalManager::Hide() {
  if (isAnimating || !currentModal || audience->toldBeforeHide) return;
  isAnimating = true;
  // What is on its way out takes no second tap.
  holderCanvasGroup->SetBlocksInput(false);

  const std::shared_ptr<Audience> told = audience;
  const auto fadeBackground = [this, told](float alpha) {
    backgroundGroup->SetAlpha(alpha);
    Tell(told->onHideFade, alpha);
  };
  const auto finish = [this, told] { FinishHiding(told); };
  fades = {Tween::Alpha(holderCanvasGroup, 0, kHolderFadeOutTime).With(Ease::OutQuad),
           Tween::Value(this, 1.f, 0.f, FADE_TIME, fadeBackground).With(Ease::OutQuad).Then(finish)};
  told->toldBeforeHide = true;
  Tell(told->onBeforeHide);
}

void ModalManager::HideInstantly() {
  if (!currentModal) return;
  Tween::Cancel(fades);
  const std::shared_ptr<Audience> told = audience;
  if (!std::exchange(told->toldBeforeHide, true)) Tell(told->onBeforeHide);
  if (!std::exchange(told->toldFadeEnd, true)) Tell(told->onHideFade, 0.f);
  FinishHiding(told);
}

void ModalManager::FinishHiding(std::shared_ptr<Audience> told) {
  told->toldFadeEnd = true;
  if (!std::exchange(told->toldHide, true)) Tell(told->onHide);
  // A listener may have opened the next dialog already.
  if (told == audience) ClearAndReset();
}

void ModalManager::ClearAndReset() {
  Tween::Cancel(fades);
  currentModal = nullptr;
  isAnimating = modalIsVisible = false;
  audience = std::make_shared<Audience>();
  SetAlpha(0);
  holderCanvasGroup->SetBlocksInput(true);
  modalCanvas->SetEnabled(false);
  Ornaments::RestBelow(nullptr);
  modalHolder->DestroyChildren();
}

void ModalManager::SetAlpha(float alpha) {
  holderCanvasGroup->SetAlpha(alpha);
  backgroundGroup->SetAlpha(alpha);
}

}  // namespace vexa

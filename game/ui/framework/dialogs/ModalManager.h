#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/app/Singleton.h"
#include "game/ui/framework/dialogs/Modal.h"
#include "game/ui/framework/dialogs/ModalConfig.h"

namespace engine {
class Canvas;
class CanvasGroup;
}  // namespace engine

namespace vexa {

struct RewardModalData;
struct RewardModalSubData;

/// Shows one dialog at a time above the page: `SetModal`, fill it and add listeners, then `Show`. What a player opens
/// takes the place of the current one; what opens by itself goes through `OpenWhenFree`.
class ModalManager : public Singleton<ModalManager> {
  COMPONENT(ModalManager)

 public:
  static constexpr float FADE_TIME = 0.2f;

  /// Closes the current dialog at once and creates this one, not yet visible. None when the type has no dialog.
  Ref<Modal> SetModal(ModalType modalType);
  /// The same as its own class; none also while the placeholder stands in for it.
  template <class T>
  Ref<T> SetModal(ModalType modalType) {
    return SetModal(modalType).As<T>();
  }
  void SetModalAndShow(ModalType modalType);
  /// Fades the current dialog in. Ignored while a fade runs.
  void Show();
  /// Fades the current dialog out and destroys it. Ignored while a fade runs.
  void Hide();
  /// Closes the current dialog now, and ends any fade.
  void HideInstantly();
  /// The same, also for the dialogs that its listeners open in turn.
  void CloseAll();
  /// The same for whoever clears the screen. A crate stays: what it holds is booked, and wouldn't be shown again.
  void CloseAllButCrates();
  /// Runs `open`, which sets the next dialog, as soon as there is none: at once, or after those that wait already.
  void OpenWhenFree(Callback<> open);

  ModalConfig& GetModalConfig() { return modalConfig; }

  using TierTokensCallback = Callback<void(const RewardModalSubData& tokens)>;
  /// Shows the "reward" of a reply, a group or a list of them. A single group that is no crate flies to the top bar
  /// from `parentForToken`, and `onHide` runs at once; all else opens the crate dialog, and it runs when that closes.
  /// A tier's claim first hands the caller one reward of each group that is no crate, and shows the crates 3 s later.
  /// When all is shown, the top bar's counters are freed. For null and for an empty list nothing happens at all.
  void ShowRewardModal(const Json& reward, Ref<Object> parentForToken, Callback<> onHide = {},
                       TierTokensCallback showClaimTierTokensAnimations = {}, bool claimableTier = false);
  /// The same for groups that were made on the device.
  void ShowRewardsDirectly(const RewardModalData& data, Ref<Object> parentForToken = {});
  bool IsShowingRewardModal() const { return showingRewardModal; }

  /// None also when the dialog has destroyed itself; the layer then resets within the frame, and tells no listener.
  Ref<Modal> CurrentModal() const { return currentModal; }
  bool ModalIsVisible() const { return modalIsVisible && currentModal; }

  // Listeners are added after `SetModal` and go with their dialog. They may open the next one.
  Event<>& OnBeforeShow() { return audience->onBeforeShow; }
  Event<>& OnShow() { return audience->onShow; }
  Event<>& OnBeforeHide() { return audience->onBeforeHide; }
  /// With the fade's value, from 1 down to 0.
  Event<float>& OnHideFade() { return audience->onHideFade; }
  Event<>& OnHide() { return audience->onHide; }

 private:
  /// The listeners of one dialog. Whoever tells them holds on to it, since any of them may replace the dialog.
  struct Audience {
    Event<> onBeforeShow, onShow, onBeforeHide, onHide;
    Event<float> onHideFade;
    bool toldBeforeHide = false, toldFadeEnd = false, toldHide = false;
  };

  void WakeAsInstance() override;
  /// Not as soon as the last one has faded out: what that stores as it goes may decide about the next.
  void Update() override { OpenNext(); }
  void LateUpdate() override;

  void OpenNext();
  void FinishHiding(std::shared_ptr<Audience> told);
  void ClearAndReset();
  void SetAlpha(float alpha);

  // Each claim carries its own parent and callbacks, since a second may come while the first is being shown.
  void ShowRewards(const RewardModalData& data, Ref<Object> parentForToken, Callback<> onHide);
  void ShowTierRewards(RewardModalData data, Callback<> onHide, const TierTokensCallback& showTokens);
  void ShowCrates(const RewardModalData& crates, Callback<> onHide);
  void OpenCrates(const RewardModalData& crates, Callback<> onHide);
  void RewardModalClosedCallback();
  Task SpawnTokens(RewardModalSubData group, Ref<Object> tokenParent);

  Needed<Object> modalHolder;
  Needed<Canvas> modalCanvas;
  Needed<CanvasGroup> holderCanvasGroup, backgroundGroup;
  Needed<Template> rewardHolderPrefab;

  ModalConfig modalConfig;
  Ref<Modal> currentModal;
  std::deque<Callback<>> waiting;
  std::shared_ptr<Audience> audience = std::make_shared<Audience>();
  bool modalIsVisible = false;
  bool isAnimating = false;
  bool showingRewardModal = false;
  std::vector<TweenId> fades;
};

}  // namespace vexa

#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/app/Singleton.h"
#include "game/ui/framework/Modal.h"
#include "game/ui/framework/ModalConfig.h"

namespace engine {
class Canvas;
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// Shows one dialog at a time above the page: `SetModal`, fill it and add listeners, then `Show`.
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

  /// Shows the "reward" of a reply, a group or a list of them, in the crate dialog, and calls back when that closes.
  /// For null and for an empty list nothing happens.
  void ShowRewardModal(const Json& reward, Ref<Object> parentForToken, Callback<> onHide = {});
  /// Where the icons of the latest reward are to fly.
  Ref<Object> tokenParent;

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
  void LateUpdate() override;

  void FinishHiding(std::shared_ptr<Audience> told);
  void ClearAndReset();
  void SetAlpha(float alpha);

  Needed<Object> modalHolder;
  Needed<Canvas> modalCanvas;
  Needed<CanvasGroup> holderCanvasGroup, backgroundGroup;

  ModalConfig modalConfig;
  Ref<Modal> currentModal;
  std::shared_ptr<Audience> audience = std::make_shared<Audience>();
  bool modalIsVisible = false;
  bool isAnimating = false;
  std::vector<TweenId> fades;
};

}  // namespace vexa

#pragma once

#include "game/economy/RewardModalData.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Animator;
class Image;
class Label;
class RowLayout;
class Template;
}  // namespace engine

namespace vexa {

class Crate;
class RewardCloseUp;
class RewardModalListElementV2;

/// The crate dialog. Crate by crate: it falls in, bursts at a tap, and its rewards are revealed in a row.
class Reward2_Modal : public Modal {
  COMPONENT(Reward2_Modal)

 public:
  MEMBER_ENUM(RewardModalState, None, LoadingRewards, ChestFalling, WaitingToOpenCrate, CrateExploding, SpawningRewards,
              RevealingRewards, WaitingToProgressAfterReveal, RewardsFalling, Closing);

  /// After `SetModal`, with at least one crate. The dialog shows itself once the first one's pictures are there; until
  /// then the load screen stands. `onClose` runs at the last tap, before the dialog fades.
  void Init(RewardModalData data, Callback<> onClose);
  /// The player's tap.
  void ProgressClickEvent();
  /// The back key. It does what a tap does, but who presses on sees what the crate held before it closes.
  void GoBack();

  RewardModalState State() const { return state; }
  const RewardModalSubData& CurrentCrate() const { return rewardModalData.rewardModalSubDatas.at(currentCrateIndex); }

 private:
  void Update() override;
  void SizeChanged() override { FitRewards(); }

  void SetupCrate(const RewardModalSubData& group);
  void InitializeRewards(const RewardModalSubData& group);
  void FitRewards();
  Ref<Template> ElementTemplateFor(const RewardDAO& reward) const;
  void DressStage(const RewardModalSubData& group);
  Task ShowLongWait();
  void ShowCrate();
  void CrateFallAnimEnd();
  void CrateExplode();
  void CrateExplodeAnimEnd();
  void RevealRewards();
  void CloseInOnTheRarest();
  void EndReveal();
  void FallRewards();
  void ShowNextCrate();
  void Finish();

  void Enter(RewardModalState next);
  void AnimateCrate(const std::string& trigger, Callback<> onEnd);
  void EndWait();

  Needed<Animator> crateAnimator;
  Needed<Object> crateAnimationObject, crateCam;
  Needed<Crate> currentCrateModel;
  Needed<Template> skinElement, tacticCardElement, tokenElement;
  Needed<RowLayout> rewardListHolder;
  Needed<RewardCloseUp> closeUp;
  Needed<Label> rarityTxt, titleTxt, countTxt;
  Needed<Object> openHint, continueHint, tapButton;
  /// These take the crate's colour, and keep their alpha.
  std::vector<Needed<Image>> lights;

  RewardModalData rewardModalData;
  std::size_t currentCrateIndex = 0;
  std::vector<Ref<RewardModalListElementV2>> rewardModalListElements;
  RewardModalState state = RewardModalState::None;
  bool openChestWhenLanded = false;
  double revealedAt = 0;
  TaskHandle wait;
  Callback<> callback;
};

}  // namespace vexa

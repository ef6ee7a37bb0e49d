#pragma once

#include "engine/core/Component.h"
#include "engine/motion/AnimationClip.h"
#include "game/economy/Loot.h"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

class ChestStage;

/// The second prototype of the chest: a token spins out of it and bursts into a card. The chest closes after each.
class RewardModalDemoV2 : public Component {
  COMPONENT(RewardModalDemoV2)

 public:
  void OpenChestClickEvent();
  void CloseClickEvent() { GetObject().Destroy(); }
  /// Adds `rewardAmount` skins of the rarities 0 to 2.
  void GenerateLoot();

 protected:
  virtual bool FadesIn() const { return false; }
  /// What a tap begins.
  virtual Task Reveal();

  int CurrentRarity() const { return static_cast<int>(lootList.at(currentRewardIndex).lootRarity); }
  /// Gives the token and the name the look of the current reward.
  void DressToken();
  /// Shows the token, and after 1 s its sparks for `sparkSeconds`; then it bursts.
  Task SpinToken(Ref<AnimationClip> clip, double sparkSeconds);
  void ShowToken(const Ref<AnimationClip>& clip);
  static double SparkSecondsOf(const AnimationClip& clip) { return clip.Length() / 2 - 0.05; }
  Task MovePopUpOut();
  /// Counts the reward, and tells whether it was the last.
  bool Advance();
  Task ShowRewardList(double delay);

  Needed<ChestStage> stage;
  Needed<Object> popUpObject, popUpStatTextsParent, tokenObject, tokenExplosionObject;
  bool chestIsOpen = false;

 private:
  void Start() override;

  void ResetPopUp();

  Needed<Object> tokenRotationSparksObject, popUpTextOOFPosition;
  Needed<Label> skinNameTxt;
  Needed<AnimationClip> tokenSpawnAnim;
  /// Common, rare and epic.
  std::vector<Needed<Sprite>> skinTokens;

  std::vector<Loot> lootList;
  int rewardAmount = 3;
  int currentRewardIndex = 0;
  Vec3 popUpTextStartPosition;
  TaskHandle reveal;
};

}  // namespace vexa

#pragma once

#include "game/economy/Loot.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Animator;
class Template;
}  // namespace engine

namespace vexa {

class ChestStage;
class RewardPopup;
class SkinTransition;

/// The older chest dialog, which nothing in the game opens: one reward a tap, and at the end all of them in a row.
class RewardModal : public Modal {
  COMPONENT(RewardModal)

 public:
  /// As the rarity: the chest is that of the rarest skin in it.
  static constexpr int kChooseChest = 999;

  void Init(std::vector<Loot> loot, Callback<> onClose, int rarity);
  void OpenChestClickEvent();
  void CloseClickEvent();

  /// From 0, "Common", which also stands for what is out of range.
  static std::string GetRarityName(int rarity);
  /// From 1; black for what is out of range.
  static Color GetRarityColor(int rarity) { return SkinUtility::GetRarityColor(rarity); }
  /// Adds `rewardAmount` skins without a record, for trying things out.
  void GenerateLoot();

 private:
  Task OpenChestEvent();
  Task RevealSkin(Skin skin, int rarity);
  Task RevealPopUp(Loot loot);
  Task ClearStage();
  void EndReveal();
  Task ShowRewardList();
  void FillRow();

  Needed<ChestStage> stage;
  Needed<RewardPopup> popUpScript;
  Needed<SkinTransition> skinModel;
  Needed<Animator> skinRewardPopAnimatior;
  Needed<Object> openChestButton, closeButton;
  Needed<Template> slotTemplate;

  std::vector<Loot> lootList;
  Callback<> callback;
  int rewardAmount = 3;
  int currentRewardIndex = 0;
  bool chestIsOpen = false, canSkipReveal = false, showsSkin = false;
  TaskHandle reveal;
};

}  // namespace vexa

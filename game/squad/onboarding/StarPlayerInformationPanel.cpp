/*
 * Presents one candidate and offers the button that hires him. Initialize ranks his roles and
 * derives icon, caption and texts from the top one; Reveal then fires the trigger named in the
 * template. Fading and interactivity are separate controls, which the owner chains, and the
 * tweens' ids are collected so that Disable can cancel them.
 */
#include "game/squad/onboarding/StarPlayerInformationPanel.h"

#include "game/squad/Player.h"
#include "game/squad/roles/IconsConfig.h"
#include "game/squad/roles/RoleRanking.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(StarPlayerInformationPanel, Component, _canvasGroup, _animator, roleImage, roleImageShadow, nameText,
                   roleText, bonusText, descriptionText, mainButton, triggerName, OnPanelRevealAnimationEnd, Reveal,
                   OnRevealEnd, HideHireButtonAndCollapse)

using enum RoleSkillTypes;

namespace {

/// Terms; a leader and a streamer have none.
struct Pitch {
  std::string_view description, firstBonus, secondBonus;
};

Pitch PitchOf(RoleSkillTypes role) {
  switch (role) {
    case Rifle:
      return {"Tutorial/star_player_rifler_description", "Tutorial/star_player_rifler_bonus_1",
              "Tutorial/star_player_rifler_bonus_2"};
    case Sniper:
      return {"Tutorial/star_player_sniper_description", "Tutorial/star_player_sniper_bonus_1",
              "Tutorial/star_player_sniper_bonus_2"};
    case Support:
      return {"Tutorial/star_player_support_description", "Tutorial/star_player_support_bonus_1",
              "Tutorial/star_player_support_bonus_2"};
    // Gives empty views, so the lookups in Initialize are made with an empty term for these roles.
    default: return {};
  }
}

}  // namespace

void StarPlayerInformationPanel::Initialize(const Player& playerData, Callback<> onButtonPressedCallback) {
  // One ranking decides everything shown here, so icon, caption and pitch start from the same
  // role.
  const RoleSkillTypes role = RankRoles(playerData.GetRoleSkillSum(), {Rifle, Sniper, Support, Leader, Stream})[0].Type;
  const Pitch pitch = PitchOf(role);
  nameText->SetPlainText(playerData.nickname());
  roleImage->SetSprite(IconsConfig::GetRoleSprite(role));
  roleImageShadow->SetSprite(IconsConfig::GetRoleSprite(role));
  mainButton->Setup("Game/Hire", std::move(onButtonPressedCallback));
  mainButton->clickBehaviour->isForGood = true;
  // The caption knows three roles: a leader or streamer is captioned as support, while his icon
  // stays that of his own role.
  roleText->SetText(LocalizeHelper::Get(CaptionTermOf(role == Rifle || role == Sniper ? role : Support)));
  descriptionText->SetText(LocalizeHelper::Get(pitch.description));
  // Both bonuses share one label, a line each.
  bonusText->SetText(LocalizeHelper::Get(pitch.firstBonus) + "\n" + LocalizeHelper::Get(pitch.secondBonus));
}

void StarPlayerInformationPanel::Reveal() { _animator->SetTrigger(triggerName); }

StarPlayerInformationPanel& StarPlayerInformationPanel::SetFadeValue(float alpha, float duration) {
  tweenIDs.push_back(Tween::Alpha(Ref<CanvasGroup>(_canvasGroup), alpha, duration));
  // Returned so that calls can be chained, as in SetFadeValue(0, 0.66f).SetInteractable(false).
  return *this;
}

StarPlayerInformationPanel& StarPlayerInformationPanel::SetInteractable(bool toggle) {
  // Acts on the whole panel's group, whereas the two methods below switch the button alone.
  _canvasGroup->SetInteractable(toggle);
  return *this;
}

void StarPlayerInformationPanel::DisableMainButton() { mainButton->SetInteractable(false); }

void StarPlayerInformationPanel::EnableMainButton() { mainButton->SetInteractable(true); }

void StarPlayerInformationPanel::HideHireButtonAndCollapse() {
  DisableMainButton();
  mainButton->SetActive(false);
  // A local position counts from the parent, so the description lands on the button's spot only if
  // both have the same parent or parents that coincide.
  const Vec3 place = mainButton->GetObject().LocalPosition();
  tweenIDs.push_back(Tween::MoveLocal(descriptionText.Get(), place, 0.2f).With(Ease::OutCubic));
}

}  // namespace vexa

/*
 * Shows and hides the parts of one feed line. A part between the names is seen only while the
 * middle section is active too, so ShowInMiddle switches on both. Names and the middle text
 * exclude each other through SetSidesShown, while icons can stand between names.
 */
#include "game/viewer/feed/FeedLine.h"

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedLine, Component, skill1, skill2, leftSection, midSection, rightSection, player1NameTxt,
                   player2NameTxt, middleSect, killIcon, headshotIcon, plantIcon, defuseIcon)

void FeedLine::SetSidesShown(bool shown) {
  leftSection->SetActive(shown);
  rightSection->SetActive(shown);
}

void FeedLine::ShowLeftName(std::string text) {
  // Both sides come on even for a single name; the other label keeps the text it had.
  SetSidesShown(true);
  player1NameTxt->SetText(std::move(text));
}

void FeedLine::ShowRightName(std::string text) {
  SetSidesShown(true);
  player2NameTxt->SetText(std::move(text));
}

void FeedLine::ShowInMiddle(Component& part) {
  part.SetActive(true);
  midSection->SetActive(true);
}

void FeedLine::ShowMiddle(std::string text) {
  SetSidesShown(false);
  middleSect->SetText(std::move(text));
  ShowInMiddle(*middleSect);
}

void FeedLine::ShowIcon(const Ref<Sprite>& sprite, bool isHeadshot) {
  // Leaves the middle as it was, and keeps the size below from being read through a null sprite.
  if (!sprite) return;
  killIcon->SetSprite(sprite);
  Object& frame = killIcon->GetObject();
  // The height stays and the width follows the sprite's proportions: a frame 20 high with a 64 by
  // 32 sprite becomes 40 wide.
  frame.SetWidth(frame.Height() * sprite->Size().x / sprite->Size().y);
  headshotIcon->SetActive(isHeadshot);
  ShowInMiddle(*killIcon);
}

void FeedLine::ShowKillIcon(const Ref<Sprite>& sprite, bool isHeadshot) {
  if (!sprite) Log::Info("Kill Weapon Icon missing using Default Scope Icon... Check Atlas");
  ShowIcon(sprite, isHeadshot);
}

void FeedLine::ShowBombIcon(bool isPlant) { ShowInMiddle(isPlant ? *plantIcon : *defuseIcon); }

void FeedLine::Reset() {
  SetSidesShown(false);
  midSection->SetActive(false);
  // Switched off one by one, so that the next ShowInMiddle doesn't bring back an icon from earlier
  // use along with its section.
  for (const Ref<Object>& part : midSection->Children()) part->SetActive(false);
  player1NameTxt->SetText("");
  player2NameTxt->SetText("");
  skill1->Reset();
  skill2->Reset();
}

}  // namespace vexa

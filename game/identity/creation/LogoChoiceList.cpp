#include "game/identity/creation/LogoChoiceList.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoChoiceList, Component, choiceTemplate, content, selected)

namespace {

constexpr int kPicturesToScreenHeight = 6;

Ref<Image> PictureOf(const MainButton& button) { return button.GetObject().FindBelow("picture")->Get<Image>(); }

/// A logo's layer is several times as large as a button, which would need all its pixels and their mipmaps.
Ref<Sprite> Thumbnail(const Ref<Sprite>& picture) {
  if (!picture) return nullptr;
  const Ref<Texture> reduced = picture->GetTexture()->Reduced(Screen::Height() / kPicturesToScreenHeight);
  return Make<Sprite>(reduced, reduced->Width() / picture->Size().x);
}

}  // namespace

void LogoChoiceList::Add(const Ref<Sprite>& picture, Ref<Material> ramped) {
  const int position = Count();
  const Ref<MainButton> button = buttons.emplace_back(choiceTemplate->Instantiate<MainButton>(content));
  button->Setup("", {this, [this, position] { onClick.Raise(position); }});
  button->selectionGlow->SetActive(position == selected);
  PictureOf(*button)->SetSprite(Thumbnail(picture));
  PictureOf(*button)->SetMaterial(std::move(ramped));
}

void LogoChoiceList::SetAllPictures(const Ref<Sprite>& picture) {
  const Ref<Sprite> thumbnail = Thumbnail(picture);
  for (const Ref<MainButton>& button : buttons) PictureOf(*button)->SetSprite(thumbnail);
}

bool LogoChoiceList::Select(int position) {
  position = std::clamp(position, 0, Count() - 1);
  if (position == selected) return false;
  buttons.at(selected)->selectionGlow->SetActive(false);
  selected = position;
  buttons.at(selected)->selectionGlow->SetActive(true);
  return true;
}

}  // namespace vexa

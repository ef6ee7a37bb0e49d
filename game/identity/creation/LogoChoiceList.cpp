#include "game/identity/creation/LogoChoiceList.h"

#include <algorithm>

#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoChoiceList, Component, choiceTemplate, content, selected)

namespace {

Ref<Image> PictureOf(const MainButton& button) { return button.GetObject().FindBelow("picture")->Get<Image>(); }

}  // namespace

void LogoChoiceList::Add(Ref<Sprite> picture, Ref<Material> ramped) {
  const int position = Count();
  const Ref<MainButton> button = buttons.emplace_back(choiceTemplate->Instantiate<MainButton>(content));
  button->Setup("", {this, [this, position] { onClick.Raise(position); }});
  button->selectionGlow->SetActive(position == selected);
  PictureOf(*button)->SetSprite(std::move(picture));
  PictureOf(*button)->SetMaterial(std::move(ramped));
}

void LogoChoiceList::SetAllPictures(const Ref<Sprite>& picture) {
  for (const Ref<MainButton>& button : buttons) PictureOf(*button)->SetSprite(picture);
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

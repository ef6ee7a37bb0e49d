#include "game/squad/transfer/FreeAgentHolder.h"

#include "game/app/DataManager.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/squad/transfer/TransferFreeAgents_Page.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeAgentHolder, Component, playerNicknameTxt, playerFullNameAndAgeTxt, playerRolesElement,
                   statFieldAmountTxts, signPlayerBtn, soldOutLabel, shortOfCashFace)

Color FreeAgentHolder::GetColorByValue(float value) {
  return ColorUtility::Instance().GetColor(value < 50 ? "FullWhite" : value < 75 ? "PresetGreen" : "ButtonGreen");
}

void FreeAgentHolder::SetData(const Player& offer, int place, const Ref<TransferFreeAgents_Page>& parent) {
  playerNicknameTxt->SetPlainText(offer.nickname());
  playerFullNameAndAgeTxt->SetText(SquadTexts::FullNameAndAge(offer));
  playerRolesElement->SetData(offer.GetRoleSkillSum());
  for (int skillIndex = 0; const Ref<Label>& label : statFieldAmountTxts) {
    const float value = offer.skills.GetSkillFromIndex(++skillIndex);
    label->SetText(SquadTexts::Whole(value));
    label->SetColor(GetColorByValue(value));
  }

  signPlayerBtn->SetActive(!offer.isBought());
  soldOutLabel->SetActive(offer.isBought());
  if (!offer.isBought()) SetUpPriceButton(offer, place, parent);
}

void FreeAgentHolder::SetUpPriceButton(const Player& offer, int place, const Ref<TransferFreeAgents_Page>& parent) {
  using enum MainButtonColorPreset;
  constexpr auto kForm = MainButtonSpritePreset::FORM;
  const std::string price = SquadTexts::Money(static_cast<double>(offer.freeAgent_Price()));
  const bool isGuided = parent->IsGuided();

  signPlayerBtn->SetInteractable(true);
  if (isGuided && !TransferFreeAgents_Page::IsTutorialPlayer(offer)) {
    signPlayerBtn->Setup(price, GREY_DISABLED, kForm, {parent.Get(), &TransferFreeAgents_Page::HighlightArrow});
    signPlayerBtn->SetInteractable(false);
  } else if (!isGuided && DataManager::Instance().CASH() < offer.freeAgent_Price()) {
    signPlayerBtn->Setup(price, BLUE_ALTERNATIVE, kForm, [] { PageManager::Instance()->ShowPage(PageState::SHOP); });
    signPlayerBtn->buttonLabel->SetColor(ColorUtility::Instance().GetColor("ButtonRed"));
    signPlayerBtn->buttonGraphics->SetSprite(shortOfCashFace);
  } else {
    signPlayerBtn->Setup(price, false, BLUE_ALTERNATIVE, kForm,
                         {parent.Get(), [parent, place] { parent->SignFreeAgent(place); }});
  }
}

}  // namespace vexa

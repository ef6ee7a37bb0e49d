/*
 * Dresses a tactic card and turns it over. SetData keeps the record, shows the face of the card's
 * side, and picks the frame, back and map pictures from the atlas by names built from rarity, side
 * and map. DisplayTacticCard and HideTacticCard share one task handle, whose Turn moves the y
 * angle frame by frame.
 */
#include "game/economy/older/TacticCardElement.h"

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "game/economy/RarityScale.h"
#include "game/economy/cards/TacticCardFace.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardElement, Component, isVisible, tCardParent, ctCardParent, backgroundImage, tBorderImg,
                   ctBorderImg, edgeModel, frontModel, rotationPoint, sprites, DisplayTacticCard, HideTacticCard)

constexpr float kTurnSeconds = 0.5f;

void TacticCardElement::SetData(const TacticCard& card) {
  tacticCardData = card;
  const bool terrorist = card.side() == TacticCard::TacticSide::Terrorist;
  tCardParent->SetActive(terrorist);
  ctCardParent->SetActive(!terrorist);
  SetRarity(terrorist, card.rarity());

  TacticCardFace& face = terrorist ? *tCardParent : *ctCardParent;
  face.backgroundImg->SetSprite(GetMapBG(terrorist, card.mapID()));
  // Without a picture for this side and map the image is switched off; a later card that has one
  // switches it on again.
  face.backgroundImg->SetEnabled(bool(face.backgroundImg->GetSprite()));
  face.Show(card);
}

void TacticCardElement::SetRarity(bool terrorist, int rarity) {
  (terrorist ? tBorderImg : ctBorderImg)->SetSprite(GetRarityBorder(rarity));
  // The atlas needs a back for each rarity that RarityScale::Nearest can give, because its texture
  // is read right below.
  const Ref<Sprite> back = GetRarityBack(rarity);
  backgroundImage->SetSprite(back);
  edgeModel->OwnMaterial()->SetTexture("_Diffuse", back->GetTexture());
  frontModel->OwnMaterial()->SetTexture("_Diffuse", back->GetTexture());
}

Ref<Sprite> TacticCardElement::GetRarityBorder(int rarity) const {
  return sprites->GetSprite(Format("tactic_card_frame_{0}", RarityScale::Nearest(rarity)));
}

Ref<Sprite> TacticCardElement::GetRarityBack(int rarity) const {
  return sprites->GetSprite(Format("tactic_card_back_{0}", RarityScale::Nearest(rarity)));
}

Ref<Sprite> TacticCardElement::GetMapBG(bool terrorist, std::string_view mapKey) const {
  // A terrorist card with the map key "dust" asks for "tactic_card_bg_t_dust".
  return sprites->GetSprite(Format("tactic_card_bg_{0}_{1}", terrorist ? "t" : "ct", mapKey));
}

void TacticCardElement::DisplayTacticCard() {
  isVisible = true;
  // Stops a turn that is still under way, or two tasks would write the same angle in each frame.
  turn.Stop();
  // Ends at 360, the same pose as the 0 that HideTacticCard starts from, so both turns go the same
  // way round.
  turn = StartTask(Turn(180, 360));
}

void TacticCardElement::HideTacticCard() {
  isVisible = false;
  turn.Stop();
  turn = StartTask(Turn(0, 180));
}

Task TacticCardElement::Turn(float from, float to) {
  const Vec3 angles = rotationPoint->LocalEuler();
  for (float seconds = 0; seconds < kTurnSeconds;) {
    // Time is added before the angle is set, so the last pass doesn't fall short of `to`: with
    // frames of 0.2 s the ratios are 0.4, 0.8 and 1.2.
    seconds += Clock::DeltaTime();
    rotationPoint->SetLocalEuler({angles.x, Lerp(from, to, seconds / kTurnSeconds), angles.z});
    co_await NextFrame();
  }
}

}  // namespace vexa

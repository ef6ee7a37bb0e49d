/*
 * On start, makes a retriever from its template and, unless `fromJSON` is set, puts the player's
 * shirt texture on one material of the wearer.
 */
#include "game/identity/tools/TShirtTestRetrieve.h"

#include "game/identity/shirt/TShirtRetrieverController.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtTestRetrieve, Component, retrieverTemplate, wearer, slot, fromJSON)

void TShirtTestRetrieve::Start() {
  const auto retriever = retrieverTemplate->Instantiate<TShirtRetrieverController>(&GetObject());
  if (!fromJSON) Received(retriever->GetPlayerTShirt());
}

void TShirtTestRetrieve::Received(const Ref<Texture>& texture) {
  // Without a wearer the texture is dropped.
  if (wearer) wearer->OwnMaterial(slot)->SetTexture("_Diffuse", texture);
}

}  // namespace vexa

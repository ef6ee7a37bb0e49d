#include "game/economy/crates/Crate.h"

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "engine/draw/Model.h"

namespace vexa {

DESCRIBE_COMPONENT(Crate, Component, size, index, rests, model, crateObject, crateAnimator, Play, Open, Close)

void Crate::Wake() {
  if (!crateObject && !model.empty()) Show(std::string(model));
}

void Crate::Show(std::string_view crateName) {
  model = crateName;
  if (crateObject) crateObject->Destroy();
  const std::string path = Format("models/crates/{0}", crateName);
  const Ref<Model> file = Assets::Locate(path + ".glb") ? Model::Load(path) : nullptr;
  if (!file) return;

  crateObject = file->Instantiate(&GetObject());
  crateObject->SetName(model);
  crateObject->SetLayerWithChildren(GetObject().Layer());
  crateAnimator = crateObject->Add<Animator>();
  crateAnimator->SetRests(rests);
  crateAnimator->SetMachine(StateMachine::Load("Reward/Crate/Motion"));
}

void Crate::Play(const std::string& state) {
  if (crateAnimator) crateAnimator->Play(state);
}

float Crate::SecondsOf(std::string_view state) const {
  const Ref<AnimationClip> clip = crateAnimator ? crateAnimator->FindClip(state) : nullptr;
  return clip ? clip->Length() : 0;
}

void Crate::Open() {
  if (crateAnimator) crateAnimator->SetTrigger("Open");
}

void Crate::Close() {
  if (crateAnimator) crateAnimator->SetTrigger("Close");
}

}  // namespace vexa

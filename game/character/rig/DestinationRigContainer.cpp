/*
 * Resolves the head, the body and the attach points once on waking, and answers from them what the
 * character wears. Wake looks up only the references that the template left empty, and a part that
 * isn't found is logged and stays empty. The questions about hair, hat and beard look below the
 * attach points at every call, so they follow accessories that are hung there later.
 */
#include "game/character/rig/DestinationRigContainer.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/character/lists/AccessoryAttributes.h"

namespace vexa {

DESCRIBE_COMPONENT(DestinationRigContainer, Component, _head, _body, _hairOrHatParent, _eyeWearParent, _beardParent)

namespace {

// Only the first accessory found below the point is asked, so others beside it don't count. An
// empty point gives false.
bool FirstAccessoryIs(const Object& attachPoint, bool (AccessoryAttributes::*kind)() const) {
  const Ref<AccessoryAttributes> first = attachPoint.GetBelow<AccessoryAttributes>();
  return first && (*first.*kind)();
}

}  // namespace

bool DestinationRigContainer::HasHair() const {
  return FirstAccessoryIs(*_hairOrHatParent, &AccessoryAttributes::IsHair);
}

bool DestinationRigContainer::HasHat() const {
  return FirstAccessoryIs(*_hairOrHatParent, &AccessoryAttributes::IsHat);
}

bool DestinationRigContainer::HasBeard() const { return FirstAccessoryIs(*_beardParent, &AccessoryAttributes::IsHair); }

Ref<Object> DestinationRigContainer::DetachRig() {
  const Ref<Object> character = GetObject().Child(0);
  // His place in the world is kept, so he doesn't jump when he leaves the template.
  character->SetParent({}, Keep::World);
  return character;
}

void DestinationRigContainer::Wake() {
  if (!_head) _head = FindMesh("head_lp_base", MatcapProvider::RendererTarget::First);
  if (!_body) _body = FindMesh("body_base", MatcapProvider::RendererTarget::All);
  if (!_hairOrHatParent) _hairOrHatParent = FindPart(kHeadTop);
  if (!_eyeWearParent) _eyeWearParent = FindPart("c_nose_bridge_crease_attach");
  if (!_beardParent) _beardParent = FindPart("c_chin_balge_attach");
}

Ref<Object> DestinationRigContainer::FindPart(std::string_view name) const {
  const Ref<Object> part = GetObject().FindBelow(name);
  if (!part) Log::Error(Format("Could not find {0} on {1}", name, GetObject().Name()));
  return part;
}

Ref<MeshProvider> DestinationRigContainer::FindMesh(std::string_view name, MatcapProvider::RendererTarget lit) const {
  const Ref<Object> part = FindPart(name);
  if (!part) return nullptr;
  // The target is set only on a provider that is added here. One that the template brought keeps
  // its own.
  if (!part->Get<MatcapProvider>()) part->Add<MatcapProvider>()->SetTargetType(lit);
  return part->GetOrAdd<MeshProvider>();
}

}  // namespace vexa

/*
 * Plays clips onto objects through slots, one for each distinct target, which clips that move the
 * same property share. SlotsOf ties a clip's tracks to slots when the clip is first used. Show
 * evaluates the clip into the slots, mixes in the start of the fade while the share is below 1,
 * and writes the results. A slot also remembers the value from before a clip took it, so that Show
 * can lead it back. For a cross-fade BeginFade comes first, then FadeFrom if the old clip plays
 * on, then Show with a growing share.
 */
#include "engine/motion/Pose.h"

#include <algorithm>
#include <cstring>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

Vec4 ToNumbers(Quat rotation) { return {rotation.x, rotation.y, rotation.z, rotation.w}; }
// The quaternion's constructor takes w first, while the four numbers hold it last.
Quat ToQuat(Vec4 numbers) { return {numbers.w, numbers.x, numbers.y, numbers.z}; }

/// Along the shorter way. Between keys that lie close it is as good as a spherical blend, and far cheaper.
Vec4 BlendRotations(Vec4 from, Vec4 to, float share) {
  // A quaternion and its negative are the same rotation, so the sign may be flipped. The straight
  // blend comes out shorter than 1 and has to be normalized.
  return glm::normalize(LerpUnclamped(from, glm::dot(from, to) < 0 ? -to : to, share));
}

Component* FindComponent(const Object& object, const ComponentType& type) {
  for (Component* component : object.ComponentPointers())
    if (component->GetType().IsA(type)) return component;
  return nullptr;
}

}  // namespace

// Compares the addresses of type descriptions. The result is also the size of raw copies here and
// in the clip reader, so a type may be added only if it is nothing but that many floats in a row.
int BlendableFloats(const Type& type) {
  if (&type == &TypeOf<float>()) return 1;
  if (&type == &TypeOf<Vec2>()) return 2;
  if (&type == &TypeOf<Vec3>()) return 3;
  return &type == &TypeOf<Vec4>() || &type == &TypeOf<Color>() ? 4 : 0;
}

void Pose::BeginFade() {
  for (Slot& slot : slots_) slot.fadeStart = slot.shown;
}

void Pose::FadeFrom(const AnimationClip& clip, float time) {
  const std::vector<int>& slots = SlotsOf(clip);
  // Goes after BeginFade, which would overwrite this. Slots that the old clip doesn't move keep
  // the start that BeginFade gave them.
  for (size_t track = 0; track < slots.size(); ++track)
    if (slots[track] >= 0) slots_[slots[track]].fadeStart = Evaluate(clip.Tracks()[track], time);
}

void Pose::Show(const AnimationClip* clip, float time, float share) {
  if (clip) {
    const std::vector<int>& slots = SlotsOf(*clip);
    for (size_t track = 0; track < slots.size(); ++track) {
      if (slots[track] < 0) continue;
      // If two tracks of a clip share a slot, the later one wins.
      slots_[slots[track]].wanted = Evaluate(clip->Tracks()[track], time);
      slots_[slots[track]].inClip = true;
    }
  }

  for (Slot& slot : slots_) {
    // Clears the mark for the next call.
    const bool inClip = std::exchange(slot.inClip, false);
    // WasSet tells a target without a component from one whose component is gone. Such slots are
    // passed over but not erased, since the bound clips refer to slots by index.
    const bool isGone = !slot.target.object || (slot.target.component.WasSet() && !slot.target.component);
    // A slot that no clip holds belongs to the game, and its value is left alone.
    if (isGone || !(inClip || slot.driven)) continue;
    // On being taken, the slot reads the live value, since what it last showed may be long out of
    // date. A fade then starts from there too.
    if (!slot.driven) slot.rest = slot.fadeStart = slot.shown = Read(slot.target);
    if (!inClip) slot.wanted = slot.rest;
    // A slot that the clip doesn't move stays driven until the fade is over. The call with share 1
    // writes the rest value one last time and lets go.
    slot.driven = inClip || share < 1;

    const Sample next = share < 1 ? Blend(slot, share) : slot.wanted;
    // Whole values are compared by pointer: one that is still shown from the last call isn't
    // assigned again. Numbers go to Write in each call.
    const bool isWritten = next.whole && next.whole == slot.shown.whole;
    slot.shown = next;
    if (!isWritten) Write(slot.target, next);
  }
}

Pose::Sample Pose::Evaluate(const AnimationTrack& track, float time) {
  // Needs at least one key. Ahead of the first key both iterators point to it, and its value is
  // held; from the last key on, that one is held.
  const auto after = std::ranges::upper_bound(track.keys, time, {}, &AnimationTrack::Key::time);
  const auto before = after == track.keys.begin() ? after : after - 1;
  if (!track.wholeValues.empty()) return {{}, track.wholeValues[before - track.keys.begin()]};

  Vec4 value = before->value;
  if (!track.stepped && after != before && after != track.keys.end()) {
    // The later key is strictly after the time, so this doesn't divide by 0. Keys at 1 and 3 give
    // a share of 0.25 at 1.5.
    float share = (time - before->time) / (after->time - before->time);
    if (after->ease != Ease::Linear) share = Eased(after->ease, share);
    value = track.property == Property::Rotation ? BlendRotations(value, after->value, share)
                                                 : LerpUnclamped(value, after->value, share);
  }
  // Angles are blended as angles and converted at the end, because slots hold rotations as
  // quaternions.
  return {track.property == Property::Euler ? ToNumbers(FromEuler(value)) : value};
}

Pose::Sample Pose::Blend(const Slot& slot, float share) {
  // What can't be blended changes over halfway through the fade.
  if (slot.wanted.whole) return share < 0.5f ? slot.fadeStart : slot.wanted;
  if (slot.target.property == Property::Rotation)
    return {BlendRotations(slot.fadeStart.value, slot.wanted.value, share)};
  return {LerpUnclamped(slot.fadeStart.value, slot.wanted.value, share)};
}

// Must lay out its numbers as Evaluate does, since Blend mixes the two: quaternions for rotations,
// single values in x.
Pose::Sample Pose::Read(const Target& target) {
  const Object& object = *target.object;
  switch (target.property) {
    case Property::Position: return {{object.LocalPosition(), 0}};
    case Property::Rotation:
    case Property::Euler: return {ToNumbers(object.LocalRotation())};
    case Property::Scale: return {{object.LocalScale(), 0}};
    case Property::At: return {{object.AnchoredPosition(), 0, 0}};
    case Property::X: return {Vec4(object.AnchoredPosition3D().x)};
    case Property::Y: return {Vec4(object.AnchoredPosition3D().y)};
    case Property::Z: return {Vec4(object.AnchoredPosition3D().z)};
    case Property::Size: return {{object.SizeDelta(), 0, 0}};
    case Property::Width: return {Vec4(object.SizeDelta().x)};
    case Property::Height: return {Vec4(object.SizeDelta().y)};
    case Property::Active: return {Vec4(object.IsActive())};
    case Property::Enabled: return {Vec4(target.component->IsEnabled())};
    case Property::NamedValue: return {Vec4(target.namedValues->ValueAt(target.valueIndex))};
    case Property::Field: break;
  }
  const Value field = target.field->In(*target.component);
  Sample sample;
  if (const int floats = BlendableFloats(*field.type)) {
    std::memcpy(&sample.value.x, field.address, floats * sizeof(float));
  } else {
    sample.whole = field.type->make();
    // A copy of its own, so the sample outlasts later changes to the field.
    field.type->assign(sample.whole.get(), field.address);
  }
  return sample;
}

void Pose::Write(const Target& target, const Sample& sample) {
  Object& object = *target.object;
  const Vec4 value = sample.value;
  // The axes that a track doesn't move are written back as they are now, so separate tracks for x
  // and y don't undo each other.
  const Vec3 at = object.AnchoredPosition3D();
  switch (target.property) {
    case Property::Position: return object.SetLocalPosition(value);
    case Property::Rotation:
    case Property::Euler: return object.SetLocalRotation(ToQuat(value));
    case Property::Scale: return object.SetLocalScale(Vec3(value));
    case Property::At: return object.SetAnchoredPosition(value);
    case Property::X: return object.SetAnchoredPosition3D({value.x, at.y, at.z});
    case Property::Y: return object.SetAnchoredPosition3D({at.x, value.x, at.z});
    case Property::Z: return object.SetAnchoredPosition3D({at.x, at.y, value.x});
    case Property::Size: return object.SetSizeDelta(value);
    case Property::Width: return object.SetSizeDelta({value.x, object.SizeDelta().y});
    case Property::Height: return object.SetSizeDelta({object.SizeDelta().x, value.x});
    // Flags fade as numbers too, and so flip when the fade is half done.
    case Property::Active: return object.SetActive(value.x >= 0.5f);
    case Property::Enabled: return target.component->SetEnabled(value.x >= 0.5f);
    case Property::NamedValue: return target.namedValues->SetValueAt(target.valueIndex, value.x);
    case Property::Field: break;
  }
  const Value field = target.field->In(*target.component);
  if (sample.whole) {
    field.type->assign(field.address, sample.whole.get());
  } else {
    // A label would be laid out anew in every frame for a value that stands still.
    if (Read(target).value == value) return;
    std::memcpy(field.address, &value.x, BlendableFloats(*field.type) * sizeof(float));
  }
  // Reached only after a write: numbers that equal the field's have returned above.
  target.component->FieldsChanged();
}

// The reference points into clips_ and holds until a new clip is bound, which may move the list.
const std::vector<int>& Pose::SlotsOf(const AnimationClip& clip) {
  for (const BoundClip& bound : clips_)
    if (bound.clip == &clip) return bound.slots;

  BoundClip& bound = clips_.emplace_back(&clip);
  std::vector<std::string> missing;
  for (const AnimationTrack& track : clip.Tracks()) {
    const std::optional<Target> target = FindTarget(track);
    if (!target) {
      // Several tracks with the same missing path are named once. The -1 keeps the list in step
      // with the tracks.
      if (std::ranges::count(missing, track.path) == 0) missing.push_back(track.path);
      bound.slots.push_back(-1);
      continue;
    }
    const auto slot = std::ranges::find(slots_, *target, &Slot::target);
    // Taken before the slot is added: with three slots, a new target gets index 3, which is where
    // the next line puts it.
    bound.slots.push_back(static_cast<int>(slot - slots_.begin()));
    if (slot == slots_.end()) slots_.push_back({*target});
  }
  if (!missing.empty())
    Log::Warning(Format("The clip \"{0}\" finds nothing to move at \"{1}\" under {2}", clip.Name(),
                        Join(missing, "\", \""), root_.Path()));
  return bound.slots;
}

std::optional<Pose::Target> Pose::FindTarget(const AnimationTrack& track) const {
  Ref<Object> object = track.path.empty() ? Ref<Object>(&root_) : root_.Find(track.path);
  // The search below the root is tried when the path as written leads nowhere.
  if (!object) object = root_.FindBelow(track.path);
  if (!object) return std::nullopt;

  // Angles and quaternions turn the same thing, so both kinds of track must arrive at one slot.
  Target target{object, track.property == Property::Euler ? Property::Rotation : track.property};
  if (track.component) {
    target.component = FindComponent(*object, *track.component);
    if (!target.component) return std::nullopt;
    // Looked up by name again, because the component found may be of a type derived from the one
    // that the track names.
    if (track.field) target.field = target.component->GetType().FindField(track.field->name);
  }
  if (track.property != Property::NamedValue) return target;

  for (Component* component : object->ComponentPointers()) {
    // Named values are reached by a raw pointer. The component is stored beside it so that Show
    // notices when it is gone. The first component that knows the name is taken.
    target.component = component;
    target.namedValues = ComponentAs<NamedValues>(component);
    target.valueIndex = target.namedValues ? target.namedValues->FindValue(track.valueName) : -1;
    if (target.valueIndex >= 0) return target;
  }
  return std::nullopt;
}

}  // namespace engine

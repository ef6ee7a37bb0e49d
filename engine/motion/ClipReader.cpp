/*
 * Turns track and event elements into the tracks and events of a clip. The field attribute is read
 * first and settles what a track moves, because that choice decides how the text of its keys is
 * parsed. Key values become four floats, except those of component fields that can't be blended,
 * which are kept whole in a list beside the keys. The helpers throw a Fault on bad text; ReadTrack
 * calls them through XmlFile::Try, and a track reaches the clip once its last key has been read.
 */
#include "engine/motion/ClipReader.h"

#include <algorithm>
#include <cstring>

#include "engine/assets/XmlFile.h"
#include "engine/assets/loader/Placement.h"
#include "engine/core/Component.h"
#include "engine/motion/Pose.h"

namespace engine {
namespace {

using Property = AnimationTrack::Property;

struct TrackAttributes {
  std::string path, field, keys;
  // For keys that name no ease of their own. A key's ease shapes the way that leads to it, not the
  // way on from it.
  Ease ease = Ease::Linear;
  bool stepped = false;
};
DESCRIBE(TrackAttributes, path, field, keys, ease, stepped)

struct EventAttributes {
  float time = 0;
  std::string call;
};
DESCRIBE(EventAttributes, time, call)

constexpr std::pair<std::string_view, Property> kObjectProperties[] = {{"position", Property::Position},
                                                                       {"rotation", Property::Euler},
                                                                       {"scale", Property::Scale},
                                                                       {"at", Property::At},
                                                                       {"x", Property::X},
                                                                       {"y", Property::Y},
                                                                       {"z", Property::Z},
                                                                       {"size", Property::Size},
                                                                       {"width", Property::Width},
                                                                       {"height", Property::Height},
                                                                       {"active", Property::Active}};

// Takes "enabled" before it searches the component's fields, since that is a switch of the
// component itself. The track then has no field, and the pose goes through IsEnabled and
// SetEnabled instead.
void ReadComponentField(AnimationTrack& track, std::string_view componentName, std::string_view fieldName) {
  track.component = ComponentType::Find(componentName);
  if (!track.component || !track.component->CanBeMade()) throw Fault("there is no component {0}", componentName);
  track.property = fieldName == "enabled" ? Property::Enabled : Property::Field;
  if (track.property == Property::Enabled) return;
  track.field = track.component->FindField(fieldName);
  if (!track.field) throw Fault("{0} has no field {1}", componentName, fieldName);
}

// Knows three spellings: "#name" for a named value, "Component.field", and a bare word from the
// table above. The # is tested first, so the name of a value may contain dots.
void ReadProperty(AnimationTrack& track, std::string_view field) {
  if (field.starts_with('#')) {
    track.property = Property::NamedValue;
    track.valueName = field.substr(1);
    return;
  }
  // The first dot parts the two names: "A.b.c" looks for the field "b.c" in the component A.
  if (const size_t dot = field.find('.'); dot != field.npos)
    return ReadComponentField(track, field.substr(0, dot), field.substr(dot + 1));
  for (const auto& [name, property] : kObjectProperties) {
    if (name != field) continue;
    track.property = property;
    return;
  }
  throw Fault("an object has no \"{0}\"; a component's field is written Component.field", field);
}

template <class T>
T Parsed(std::string_view text) {
  T value{};
  ParseInto(ValueOf(value), text);
  return value;
}

// Lets the field's own type parse the text into a new instance, then copies that instance's
// floats. For a type that can't be blended the copy has no bytes, and the instance itself is kept.
Vec4 ReadFieldValue(AnimationTrack& track, std::string_view text) {
  const Type& type = *track.field->type;
  const std::shared_ptr<void> value = type.make();
  ParseAttribute({value.get(), &type}, text);
  Vec4 numbers;
  std::memcpy(&numbers.x, value.get(), BlendableFloats(type) * sizeof(float));
  // One is added per key and in the same order, as Pose::Evaluate takes the key's index to find
  // it.
  if (BlendableFloats(type) == 0) track.wholeValues.push_back(value);
  return numbers;
}

Vec4 ReadValue(AnimationTrack& track, std::string_view text) {
  switch (track.property) {
    case Property::Position: return {Parsed<Vec3>(text), 0};
    // Kept as angles, not as a quaternion, so that a whole turn between two keys isn't lost.
    case Property::Euler: return {ParseRotation(text), 0};
    case Property::Scale: return {ParseScale(text), 0};
    case Property::At:
    case Property::Size: return {Parsed<Vec2>(text), 0, 0};
    case Property::Active:
    case Property::Enabled: return Vec4(Parsed<bool>(text));
    case Property::Field: return ReadFieldValue(track, text);
    default: return Vec4(Parsed<float>(text));
  }
}

/// "time: value" or "time ease: value".
void ReadKey(AnimationTrack& track, std::string_view text, Ease ease) {
  // The first colon ends the head, so the value may contain more of them. Without a colon the
  // whole text becomes the head, and the next check refuses it.
  const size_t colon = text.find(':');
  const std::vector<std::string_view> head = Words(text.substr(0, colon));
  if (colon == text.npos || head.empty() || head.size() > 2)
    throw Fault("expected \"time: value\" or \"time ease: value\", found \"{0}\"", Trim(text));
  const float time = Parsed<float>(head[0]);
  // Equal times pass and make a jump: with "0: 1; 1: 2; 1: 5" the value climbs towards 2 and is 5
  // from time 1 on.
  if (time < (track.keys.empty() ? 0 : track.keys.back().time)) throw Fault("times must rise from 0");
  const Vec4 value = ReadValue(track, Trim(text.substr(colon + 1)));
  track.keys.push_back({time, value, head.size() == 2 ? Parsed<Ease>(head[1]) : ease});
}

void ReadTrack(const XmlElement& element, XmlFile& file, AnimationClip::Contents& clip) {
  const auto written = file.Attributes<TrackAttributes>(element, {"field", "keys"});
  // Both attributes are dereferenced below.
  if (!element.Find("field") || !element.Find("keys")) return;
  AnimationTrack track{.path = written.path};
  if (!file.Try(*element.Find("field"), [&] { ReadProperty(track, written.field); })) return;
  // A blended flag would flip halfway between two keys, since the pose takes 0.5 and more as on.
  track.stepped = written.stepped || track.property == Property::Active || track.property == Property::Enabled;
  file.Try(*element.Find("keys"), [&] {
    // A single bad key throws out of the loop, and the whole track is dropped.
    for (const std::string_view key : Split(written.keys, ';')) ReadKey(track, key, written.ease);
    if (track.keys.empty()) throw Fault("a track needs a key");
    clip.tracks.push_back(std::move(track));
  });
}

AnimationEvent ReadEvent(const XmlElement& element, XmlFile& file) {
  const auto written = file.Attributes<EventAttributes>(element, {"time", "call"});
  // "Play step 2" gives the method "Play" and the argument "step 2". Without a blank, find returns
  // npos, so the whole text is the method and the argument is empty.
  const std::string_view method = std::string_view(written.call).substr(0, written.call.find(' '));
  return {written.time, std::string(method), std::string(Trim(std::string_view(written.call).substr(method.size())))};
}

}  // namespace

void ReadClipElement(const XmlElement& element, XmlFile& file, AnimationClip::Contents& clip) {
  // The first child is reported for them all, and the element itself is still read.
  if (!element.children.empty()) file.Report(element.children.front(), "unknown element");
  if (element.name == "track")
    ReadTrack(element, file, clip);
  else if (element.name == "event")
    clip.events.push_back(ReadEvent(element, file));
  else
    file.Report(element, "unknown element");
}

}  // namespace engine

/*
 * Builds animation clips from XML files, and hands paths with a "#" to the registered reader of
 * models. Either way a clip's contents pass through the constructor, which puts them into the
 * shape that playback relies on: no track without keys, events sorted by time, and a length that
 * covers them.
 */
#include "engine/motion/AnimationClip.h"

#include <algorithm>

#include "engine/assets/XmlFile.h"
#include "engine/motion/ClipReader.h"
#include "engine/motion/Pose.h"

namespace engine {
namespace {

// Initialised at compile time, so that a reader set by another file's static initialiser can't be
// overwritten afterwards.
constinit AnimationClip::ModelReader modelReader = nullptr;

struct ClipAttributes {
  float length = 0;
  float frameRate = 30;
  bool loop = false;
};
DESCRIBE(ClipAttributes, length, frameRate, loop)

Ref<AnimationClip> ReadClip(XmlFile& file, std::string_view name) {
  const XmlElement& root = file.Root("clip");
  const auto written = file.Attributes<ClipAttributes>(root);
  AnimationClip::Contents contents{
      .name = std::string(name), .length = written.length, .frameRate = written.frameRate, .loops = written.loop};
  for (const XmlElement& child : root.children) ReadClipElement(child, file, contents);
  return Make<AnimationClip>(std::move(contents));
}

}  // namespace

Ref<AnimationClip> AnimationClip::Load(std::string_view path) {
  if (const size_t mark = path.find('#'); mark != path.npos)
    return modelReader ? modelReader(path.substr(0, mark), path.substr(mark + 1)) : nullptr;
  // Without a slash, rfind gives npos, and adding 1 wraps to 0: the whole path is the name.
  const std::string_view name = path.substr(path.rfind('/') + 1);
  return XmlFile::Load<AnimationClip>(path, [&](XmlFile& file) { return ReadClip(file, name); });
}

bool AnimationClip::SetModelReader(ModelReader reader) {
  modelReader = reader;
  return true;
}

AnimationClip::AnimationClip(Contents contents) : contents_(std::move(contents)) {
  // Must come before the length is worked out, which reads the last key of each track.
  std::erase_if(contents_.tracks, [](const AnimationTrack& track) { return track.keys.empty(); });
  std::ranges::stable_sort(contents_.events, {}, &AnimationEvent::time);
  if (contents_.length > 0) {
    // An event at 1.2 in a clip of length 1 moves to 1, where playback still reaches it.
    for (AnimationEvent& event : contents_.events) event.time = std::min(event.time, contents_.length);
    return;
  }
  contents_.length = contents_.events.empty() ? 0 : contents_.events.back().time;
  for (const AnimationTrack& track : contents_.tracks)
    contents_.length = std::max(contents_.length, track.keys.back().time);
}

void AnimationClip::Sample(Object& object, float seconds) const { Pose(object).Show(this, seconds); }

}  // namespace engine

#include "engine/draw/gltf/GltfClips.h"

#include "engine/draw/MeshRenderer.h"
#include "engine/draw/gltf/GltfFile.h"
#include "engine/draw/gltf/GltfTree.h"
#include "engine/motion/AnimationClip.h"

namespace engine {
namespace {

using Property = AnimationTrack::Property;

/// Reads one channel: one track, or one for each blend shape.
class ChannelReader {
 public:
  ChannelReader(const GltfFile& file, const tinygltf::AnimationSampler& sampler, std::string path,
                std::vector<AnimationTrack>& tracks)
      : file_(file),
        sampler_(sampler),
        path_(std::move(path)),
        tracks_(tracks),
        times_(file.Read<float>(sampler.input)) {
    if (sampler.interpolation == "CUBICSPLINE") throw Fault("a clip has spline keys; export it sampled");
    if (!std::ranges::is_sorted(times_)) throw Fault("a clip's times don't rise");
  }

  void Read(std::string_view property, const Object& object) {
    if (property == "translation")
      Add<Vec3>(Property::Position, [](Vec3 position) { return Vec4(MirroredPoint(position), 0); });
    else if (property == "rotation")
      Add<Vec4>(Property::Rotation, MirroredRotation);
    else if (property == "scale")
      Add<Vec3>(Property::Scale, [](Vec3 scale) { return Vec4(scale, 0); });
    else if (const Ref<MeshRenderer> renderer = object.Get<MeshRenderer>(); renderer && property == "weights")
      AddWeights(renderer->GetMesh()->Data().blendShapes);
    else
      throw Fault("a clip can't move the {0} of \"{1}\"", property, path_);
  }

 private:
  template <class T>
  std::vector<T> Values(std::size_t perKey) const {
    std::vector<T> values = file_.Read<T>(sampler_.output);
    if (values.size() != times_.size() * perKey)
      throw Fault("a clip has {0} values for {1} times", values.size(), times_.size());
    return values;
  }

  AnimationTrack& AddTrack(Property property, FunctionRef<Vec4(std::size_t key)> valueOf) {
    AnimationTrack track{.path = path_, .property = property, .stepped = sampler_.interpolation == "STEP"};
    for (std::size_t key = 0; key < times_.size(); ++key) track.keys.push_back({times_[key], valueOf(key)});
    return tracks_.emplace_back(std::move(track));
  }

  template <class T>
  void Add(Property property, Vec4 (*convert)(T)) {
    const std::vector<T> values = Values<T>(1);
    AddTrack(property, [&](std::size_t key) { return convert(values[key]); });
  }

  void AddWeights(const std::vector<BlendShape>& shapes) {
    const std::vector<float> weights = Values<float>(shapes.size());
    for (std::size_t shape = 0; shape < shapes.size(); ++shape) {
      const auto weightAt = [&](std::size_t key) { return Vec4(weights[key * shapes.size() + shape] * 100); };
      AddTrack(Property::NamedValue, weightAt).valueName = shapes[shape].name;
    }
  }

  const GltfFile& file_;
  const tinygltf::AnimationSampler& sampler_;
  std::string path_;
  std::vector<AnimationTrack>& tracks_;
  std::vector<float> times_;
};

Ref<AnimationClip> ReadClip(const GltfFile& file, const tinygltf::Animation& animation, const GltfTree& tree) {
  AnimationClip::Contents clip{.name = animation.name};
  clip.loops = animation.extras.Has("loop") && animation.extras.Get("loop") == tinygltf::Value(true);
  for (const tinygltf::AnimationChannel& channel : animation.channels) {
    const auto target = tree.objects.find(channel.target_node);
    if (target == tree.objects.end())
      throw Fault("a clip moves node {0}, which is not in the scene", channel.target_node);
    const Object& object = *target->second;
    const std::string path = object.Path().substr(tree.root->Path().size() + 1);
    ChannelReader(file, Entry(animation.samplers, channel.sampler, "sampler"), path, clip.tracks)
        .Read(channel.target_path, object);
  }
  return Make<AnimationClip>(std::move(clip));
}

}  // namespace

std::vector<Ref<AnimationClip>> ReadGltfClips(const GltfFile& file, const GltfTree& tree) {
  std::vector<Ref<AnimationClip>> clips;
  for (const tinygltf::Animation& animation : file->animations) clips.push_back(ReadClip(file, animation, tree));
  return clips;
}

}  // namespace engine

#include "engine/draw/gltf/GltfMesh.h"

#include <numeric>

#include "engine/draw/Mesh.h"
#include "engine/draw/gltf/GltfFile.h"

namespace engine {
namespace {

using Attributes = std::map<std::string, int>;

/// Appends one primitive's vertices and triangles to a mesh.
class PrimitiveReader {
 public:
  PrimitiveReader(const GltfFile& file, const tinygltf::Primitive& primitive, MeshData& mesh)
      : file_(file), primitive_(primitive), mesh_(mesh), first_(mesh.geometry.positions.size()) {
    if (primitive.mode != TINYGLTF_MODE_TRIANGLES) throw Fault("a mesh is made of something other than triangles");
    if (!Has("POSITION")) throw Fault("a mesh has no positions");
    if (primitive.targets.size() != mesh.blendShapes.size()) throw Fault("a mesh's parts differ in their blend shapes");
    count_ = Accessor("POSITION").count;
  }

  void Read() {
    AppendPoints(mesh_.geometry, primitive_.attributes, Vec3(0, 1, 0));
    Append(mesh_.geometry.tangents, Attribute<Vec4>(primitive_.attributes, "TANGENT", MirroredTangent), {1, 0, 0, 1});
    for (int channel = 0; channel < MeshData::kUvChannels; ++channel)
      Append(mesh_.uv[channel], Attribute<Vec2>(primitive_.attributes, Format("TEXCOORD_{0}", channel)), {});
    Append(mesh_.colors, Colors(), Color::White());
    if (!mesh_.bindPoses.empty()) Append(mesh_.boneWeights, BoneWeights(), {});
    for (std::size_t shape = 0; shape < mesh_.blendShapes.size(); ++shape)
      AppendMoves(mesh_.blendShapes[shape].frames.front().moves, primitive_.targets[shape]);
    mesh_.subMeshes.push_back(Triangles());
  }

 private:
  static Vec4 MirroredTangent(Vec4 tangent) { return {MirroredPoint(tangent), -tangent.w}; }

  bool Has(const std::string& name) const { return primitive_.attributes.contains(name); }
  const tinygltf::Accessor& Accessor(const std::string& name) const {
    return Entry(file_->accessors, primitive_.attributes.at(name), "accessor");
  }

  /// Empty when there is none of this name.
  template <class Stored, class Convert = std::identity>
  auto Attribute(const Attributes& attributes, const std::string& name, Convert convert = {}) const
      -> std::vector<std::decay_t<std::invoke_result_t<Convert, Stored>>> {
    if (!attributes.contains(name)) return {};
    const std::vector<Stored> stored = file_.Read<Stored>(attributes.at(name));
    if (stored.size() != count_) throw Fault("{0} has {1} values for {2} vertices", name, stored.size(), count_);
    std::vector<std::decay_t<std::invoke_result_t<Convert, Stored>>> values(count_);
    std::ranges::transform(stored, values.begin(), convert);
    return values;
  }

  /// A channel that only some primitives have is filled up with `standard` for the others.
  template <class T>
  void Append(std::vector<T>& channel, const std::vector<T>& values, const T& standard) const {
    if (channel.empty() && values.empty()) return;
    channel.resize(first_ + count_, standard);
    std::ranges::copy(values, channel.begin() + first_);
  }

  void AppendPoints(Geometry& geometry, const Attributes& attributes, Vec3 standardNormal) const {
    Append(geometry.positions, Attribute<Vec3>(attributes, "POSITION", MirroredPoint), {});
    Append(geometry.normals, Attribute<Vec3>(attributes, "NORMAL", MirroredPoint), standardNormal);
  }

  void AppendMoves(Geometry& moves, const Attributes& target) const {
    AppendPoints(moves, target, Vec3(0));
    Append(moves.tangents, Attribute<Vec3>(target, "TANGENT", [](Vec3 move) { return Vec4(MirroredPoint(move), 0); }),
           {});
  }

  std::vector<Color> Colors() const {
    if (Has("COLOR_0") && Accessor("COLOR_0").type == TINYGLTF_TYPE_VEC3)
      return Attribute<Vec3>(primitive_.attributes, "COLOR_0", [](Vec3 rgb) { return Color{rgb.r, rgb.g, rgb.b}; });
    return Attribute<Color>(primitive_.attributes, "COLOR_0");
  }

  std::vector<BoneWeight> BoneWeights() const {
    if (!Has("JOINTS_0") || !Has("WEIGHTS_0")) throw Fault("a skinned mesh has no joints or weights");
    const std::vector<Vec4> shares = Attribute<Vec4>(primitive_.attributes, "WEIGHTS_0");
    const auto bones = file_.ReadIndices(primitive_.attributes.at("JOINTS_0"), 4, mesh_.bindPoses.size(), "bone");
    if (bones.size() != count_ * 4) throw Fault("JOINTS_0 doesn't fit {0} vertices", count_);

    std::vector<BoneWeight> weights(count_);
    for (std::size_t i = 0; i < count_; ++i) {
      std::copy_n(&bones[i * 4], 4, weights[i].bones.begin());
      if (const float sum = glm::dot(shares[i], Vec4(1)); sum > 0) weights[i].shares = shares[i] / sum;
    }
    return weights;
  }

  std::vector<std::uint32_t> Triangles() const {
    std::vector<std::uint32_t> corners(count_);
    std::iota(corners.begin(), corners.end(), 0);
    if (primitive_.indices != -1) corners = file_.ReadIndices(primitive_.indices, 1, count_, "vertex");
    for (std::uint32_t& corner : corners) corner += first_;
    // A front face is anticlockwise in the file, and clockwise here.
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) std::swap(corners[i + 1], corners[i + 2]);
    return corners;
  }

  const GltfFile& file_;
  const tinygltf::Primitive& primitive_;
  MeshData& mesh_;
  std::size_t first_;
  std::size_t count_ = 0;
};

std::vector<Mat4> BindPoses(const GltfFile& file, const tinygltf::Skin& skin) {
  if (skin.inverseBindMatrices == -1) return std::vector(skin.joints.size(), Mat4(1));
  std::vector<Mat4> poses = file.Read<Mat4>(skin.inverseBindMatrices);
  if (poses.size() < skin.joints.size()) throw Fault("a skin has fewer bind poses than bones");
  poses.resize(skin.joints.size());
  std::ranges::transform(poses, poses.begin(), MirroredMatrix);
  return poses;
}

/// Each with one frame that moves nothing yet. Those that the file doesn't name bear their number.
std::vector<BlendShape> EmptyBlendShapes(const tinygltf::Mesh& mesh) {
  const tinygltf::Value names = mesh.extras.Has("targetNames") ? mesh.extras.Get("targetNames") : tinygltf::Value();
  std::vector<BlendShape> shapes(mesh.primitives.empty() ? 0 : mesh.primitives.front().targets.size());
  for (std::size_t i = 0; i < shapes.size(); ++i) {
    const bool isNamed = i < names.ArrayLen() && names.Get(static_cast<int>(i)).IsString();
    shapes[i].name = isNamed ? names.Get(static_cast<int>(i)).Get<std::string>() : std::to_string(i);
    shapes[i].frames.emplace_back();
  }
  return shapes;
}

}  // namespace

MeshData ReadGltfMesh(const GltfFile& file, int mesh, int skin) {
  const tinygltf::Mesh& stored = Entry(file->meshes, mesh, "mesh");
  MeshData data{.blendShapes = EmptyBlendShapes(stored)};
  if (skin != -1) data.bindPoses = BindPoses(file, Entry(file->skins, skin, "skin"));
  for (const tinygltf::Primitive& primitive : stored.primitives) PrimitiveReader(file, primitive, data).Read();
  return data;
}

}  // namespace engine

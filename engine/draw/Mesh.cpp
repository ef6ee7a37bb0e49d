/*
 * Keeps a mesh's arrays valid, and lets them and their copy on the device leave memory and come
 * back. New data is checked before anything is replaced; Changed then drops the old source and
 * buffers and derives size, bounds and number afresh. Data and Draw bring back what is gone and
 * tell the budget of the use, which may later call Evict. Only a mesh with a source gives up its
 * arrays, since another couldn't get them back.
 */
#include "engine/draw/Mesh.h"

#include <span>
#include <stdexcept>

#include "engine/core/NewNumber.h"
#include "engine/core/Text.h"
#include "engine/draw/MeshBuffers.h"

namespace engine {
namespace {

template <class... Arguments>
void Require(bool condition, std::string_view fault, const Arguments&... arguments) {
  if (!condition) throw std::invalid_argument(Format(fault, arguments...));
}

void CheckLength(std::string_view channel, std::size_t length, std::size_t vertices) {
  Require(length == 0 || length == vertices, "{0} {1} don't fit {2} vertices", length, channel, vertices);
}

void CheckGeometry(const Geometry& geometry, std::size_t vertices) {
  CheckLength("positions", geometry.positions.size(), vertices);
  CheckLength("normals", geometry.normals.size(), vertices);
  CheckLength("tangents", geometry.tangents.size(), vertices);
}

void CheckTriangles(const std::vector<std::uint32_t>& corners, std::size_t vertices) {
  Require(corners.size() % 3 == 0, "{0} corners make no whole triangles", corners.size());
  for (const std::uint32_t corner : corners)
    Require(corner < vertices, "a triangle names vertex {0} of {1}", corner, vertices);
}

void CheckBlendShape(const BlendShape& shape, std::size_t vertices) {
  // Starting from 0 also refuses a first frame with weight 0 or less. Weights of 50 and 100 pass,
  // 50 and 50 don't.
  float lastWeight = 0;
  for (const BlendShape::Frame& frame : shape.frames) {
    Require(frame.weight > lastWeight, "the frames of the blend shape \"{0}\" don't rise in weight", shape.name);
    CheckGeometry(frame.moves, vertices);
    lastWeight = frame.weight;
  }
}

void CheckBones(const MeshData& data) {
  const std::size_t bones = data.bindPoses.size();
  Require(bones <= MeshData::kMostBones, "it has {0} bones, but only {1} are allowed", bones, MeshData::kMostBones);
  // All four bone numbers must exist, even one whose share is 0. Without bind poses any bone
  // weight is refused, as 0 < 0 fails.
  for (const BoneWeight& weight : data.boneWeights)
    for (const std::uint8_t bone : weight.bones) Require(bone < bones, "a vertex names bone {0} of {1}", bone, bones);
}

void Check(const MeshData& data) {
  const std::size_t vertices = data.geometry.positions.size();
  CheckGeometry(data.geometry, vertices);
  CheckLength("colours", data.colors.size(), vertices);
  CheckLength("bone weights", data.boneWeights.size(), vertices);
  for (const std::vector<Vec2>& uv : data.uv) CheckLength("texture coordinates", uv.size(), vertices);
  for (const std::vector<std::uint32_t>& corners : data.subMeshes) CheckTriangles(corners, vertices);
  for (const BlendShape& shape : data.blendShapes) CheckBlendShape(shape, vertices);
  CheckBones(data);
}

template <class... Channels>
std::size_t BytesOf(const Channels&... channels) {
  return (std::span(channels).size_bytes() + ...);
}

std::size_t BytesOf(const Geometry& geometry) {
  return BytesOf(geometry.positions, geometry.normals, geometry.tangents);
}

std::size_t BytesOf(const MeshData& data) {
  std::size_t bytes = BytesOf(data.geometry) + BytesOf(data.colors, data.boneWeights);
  for (const std::vector<Vec2>& uv : data.uv) bytes += BytesOf(uv);
  for (const std::vector<std::uint32_t>& corners : data.subMeshes) bytes += BytesOf(corners);
  for (const BlendShape& shape : data.blendShapes)
    for (const BlendShape::Frame& frame : shape.frames) bytes += BytesOf(frame.moves);
  return bytes;
}

}  // namespace

Mesh::Mesh(MeshData data, std::string name) : name_(std::move(name)) { SetData(std::move(data)); }

Mesh::~Mesh() = default;

const MeshData& Mesh::Data() const {
  if (!data_) {
    // If the source or Check throws, data_ stays empty and the next call tries again. Bounds and
    // content number aren't renewed, so the source must give the same content as before.
    MeshData data = source_();
    Check(data);
    data_ = std::move(data);
  }
  NoteUse();
  return *data_;
}

void Mesh::SetData(MeshData data) {
  Check(data);
  data_ = std::move(data);
  Changed();
}

void Mesh::SetVertices(std::vector<Vec3> positions) {
  // Vertices() also reads evicted data back in, so data_ is filled when the positions are moved
  // into it.
  Require(positions.size() == Vertices().size(), "{0} positions don't fit {1} vertices", positions.size(),
          VertexCount());
  data_->geometry.positions = std::move(positions);
  Changed();
}

void Mesh::SetSource(std::function<MeshData()> source) {
  source_ = std::move(source);
  NoteUse();
}

void Mesh::Changed() {
  // The source would bring back the old data. With it and the buffers gone, the Vertices() call
  // below doesn't enter the share into the budget again.
  source_ = nullptr;
  share_.Withdraw();
  buffers_.reset();
  dataBytes_ = BytesOf(*data_);
  bounds_ = Bounds::Around(Vertices());
  contentNumber_ = NewNumber();
}

// With 1000 bytes of data, source and buffers together count 2000, either alone 1000. With
// neither, nothing could be freed, and the mesh stays out of the budget.
void Mesh::NoteUse() const {
  // The device's copy counts as being as large as the data.
  if (source_ || buffers_) share_.Use((source_ ? dataBytes_ : 0) + (buffers_ ? dataBytes_ : 0));
}

void Mesh::Evict() {
  buffers_.reset();
  if (source_) data_.reset();
}

void Mesh::Draw(int subMesh, const GeometryBuffers* posed) {
  if (!buffers_ || buffers_->IsLost()) buffers_ = std::make_unique<MeshBuffers>(Data());
  NoteUse();
  buffers_->Draw(subMesh, posed);
}

}  // namespace engine

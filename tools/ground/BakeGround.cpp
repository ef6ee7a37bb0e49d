// bake_ground SOLID.glb OUT.ground: finds where one can walk on a model.

#include <tiny_gltf.h>

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/navigation/GroundBaker.h"

namespace {

using engine::Vec3;

/// An accessor's element. The machine is little-endian, like the file, so a short index fills a long one.
template <class T>
T Element(const tinygltf::Model& model, const tinygltf::Accessor& accessor, size_t index) {
  const tinygltf::BufferView& view = model.bufferViews.at(accessor.bufferView);
  const size_t size =
      tinygltf::GetComponentSizeInBytes(accessor.componentType) * tinygltf::GetNumComponentsInType(accessor.type);
  const size_t start = view.byteOffset + accessor.byteOffset + index * accessor.ByteStride(view);
  const std::vector<unsigned char>& bytes = model.buffers.at(view.buffer).data;
  if (size > sizeof(T) || start + size > bytes.size()) throw std::runtime_error("an array doesn't fit");
  T element{};
  std::memcpy(static_cast<void*>(&element), &bytes[start], size);
  return element;
}

/// As the game loads them: x is mirrored, which turns each triangle round.
std::vector<Vec3> ReadCorners(const tinygltf::Model& model) {
  std::vector<Vec3> corners;
  for (const tinygltf::Node& node : model.nodes) {
    if (!node.translation.empty() || !node.rotation.empty() || !node.scale.empty() || !node.matrix.empty())
      throw std::runtime_error("\"" + node.name + "\" has a placement of its own");
    if (node.mesh < 0) continue;
    for (const tinygltf::Primitive& primitive : model.meshes.at(node.mesh).primitives) {
      const tinygltf::Accessor& positions = model.accessors.at(primitive.attributes.at("POSITION"));
      const tinygltf::Accessor& indices = model.accessors.at(primitive.indices);
      for (size_t index = indices.count; index-- > 0;)
        corners.push_back(Element<Vec3>(model, positions, Element<std::uint32_t>(model, indices, index)) *
                          Vec3(-1, 1, 1));
    }
  }
  return corners;
}

void Bake(const std::filesystem::path& from, const std::filesystem::path& to) {
  tinygltf::Model model;
  std::string error, warning;
  if (!tinygltf::TinyGLTF().LoadBinaryFromFile(&model, &error, &warning, from)) throw std::runtime_error(error);
  const std::string baked = engine::BakeGround(ReadCorners(model));
  std::filesystem::create_directories(to.parent_path());
  if (!(std::ofstream(to, std::ios::binary) << baked << std::flush)) throw std::runtime_error("can't write its ground");
}

}  // namespace

int main(int count, char** arguments) {
  try {
    if (count != 3) throw std::runtime_error("expects SOLID.glb OUT.ground");
    Bake(arguments[1], arguments[2]);
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "bake_ground %s: %s\n", count > 1 ? arguments[1] : "", fault.what());
    return 1;
  }
}

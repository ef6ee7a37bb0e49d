#include "engine/draw/gltf/GltfTree.h"

#define GLM_ENABLE_EXPERIMENTAL  // for taking a matrix apart
#include <glm/gtc/type_ptr.hpp>
#include <glm/gtx/matrix_decompose.hpp>

#include "engine/core/Log.h"
#include "engine/draw/Material.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/draw/gltf/GltfFile.h"
#include "engine/draw/gltf/GltfMesh.h"

namespace engine {
namespace {

constexpr int kDeepestNode = 256;
constexpr std::string_view kPlainMaterial = "models/plain";

/// Clips find objects by their paths, so a name must be one step of a path and tell its object from the siblings.
std::string UsableName(std::string name, int index, const Object& parent) {
  std::ranges::replace(name, '/', '_');
  if (name.empty()) name = "node";
  return parent.Find(name) ? Format("{0} {1}", name, index) : name;
}

void Place(Object& object, const tinygltf::Node& node) {
  glm::dvec3 position(0), scale(1), skew;
  glm::dquat rotation(1, 0, 0, 0);
  glm::dvec4 perspective;
  if (node.matrix.size() == 16)
    glm::decompose(glm::make_mat4(node.matrix.data()), scale, rotation, position, skew, perspective);
  if (node.translation.size() == 3) position = glm::make_vec3(node.translation.data());
  if (node.rotation.size() == 4) rotation = {node.rotation[3], glm::make_vec3(node.rotation.data())};
  if (node.scale.size() == 3) scale = glm::make_vec3(node.scale.data());

  const Vec4 mirrored = MirroredRotation({rotation.x, rotation.y, rotation.z, rotation.w});
  object.SetLocalPosition(MirroredPoint(position));
  object.SetLocalRotation(glm::normalize(Quat(mirrored.w, Vec3(mirrored))));
  object.SetLocalScale(Vec3(scale));
}

class GltfTreeBuilder {
 public:
  GltfTreeBuilder(const GltfFile& file, std::string_view path) : file_(file), path_(path) {}

  GltfTree Build() {
    tree_.root = Object::CreatePrototype(std::string(path_.substr(Folder().size())));
    for (const int node : Entry(file_->scenes, std::max(file_->defaultScene, 0), "scene").nodes)
      AddNode(node, *tree_.root, 0);
    // Bones may stand anywhere in the tree.
    for (const auto& [node, object] : tree_.objects)
      if (file_->nodes[node].mesh != -1) AddRenderer(file_->nodes[node], *object);
    return std::move(tree_);
  }

 private:
  std::string_view Folder() const { return path_.substr(0, path_.rfind('/') + 1); }

  void AddNode(int index, Object& parent, int depth) {
    const tinygltf::Node& node = Entry(file_->nodes, index, "node");
    if (tree_.objects.contains(index)) throw Fault("node {0} is in the scene twice", index);
    if (depth == kDeepestNode) throw Fault("its nodes are nested deeper than {0}", kDeepestNode);
    Object& object = *Object::Create(UsableName(node.name, index, parent), &parent);
    tree_.objects[index] = &object;
    Place(object, node);
    for (const int child : node.children) AddNode(child, object, depth + 1);
  }

  void AddRenderer(const tinygltf::Node& node, Object& object) {
    Ref<Mesh>& mesh = tree_.meshes[{node.mesh, node.skin}];
    const std::string& name = Entry(file_->meshes, node.mesh, "mesh").name;
    if (!mesh) mesh = Make<Mesh>(ReadGltfMesh(file_, node.mesh, node.skin), name);
    const bool isStill = node.skin == -1 && mesh->BlendShapeCount() == 0;
    MeshRenderer& renderer = isStill ? *object.Add<MeshRenderer>() : *object.Add<SkinnedMeshRenderer>();
    renderer.SetMesh(mesh);
    if (!isStill) Rig(static_cast<SkinnedMeshRenderer&>(renderer), node);
    for (const tinygltf::Primitive& primitive : file_->meshes[node.mesh].primitives)
      renderer.SetMaterial(MaterialOf(primitive), renderer.MaterialCount());
  }

  void Rig(SkinnedMeshRenderer& renderer, const tinygltf::Node& node) const {
    const std::vector<double>& weights = node.weights.empty() ? file_->meshes[node.mesh].weights : node.weights;
    for (int shape = 0; shape < std::min<int>(weights.size(), renderer.GetMesh()->BlendShapeCount()); ++shape)
      renderer.SetBlendShapeWeight(shape, static_cast<float>(weights[shape] * 100));
    if (node.skin == -1) return;

    std::vector<Ref<Object>> bones;
    for (const int joint : file_->skins[node.skin].joints) {
      if (!tree_.objects.contains(joint)) throw Fault("the bone at node {0} is not in the scene", joint);
      bones.emplace_back(tree_.objects.at(joint));
    }
    renderer.SetBones(std::move(bones));
  }

  Ref<Material> MaterialOf(const tinygltf::Primitive& primitive) const {
    if (primitive.material == -1) return Material::Load(kPlainMaterial);
    const std::string path = std::string(Folder()) + Entry(file_->materials, primitive.material, "material").name;
    if (Ref<Material> material = Material::Load(path)) return material;
    Log::Warning(Format("The model \"{0}\" is drawn plain where it wants the material \"{1}\"", path_, path));
    return Material::Load(kPlainMaterial);
  }

  const GltfFile& file_;
  std::string_view path_;
  GltfTree tree_;
};

}  // namespace

GltfTree BuildGltfTree(const GltfFile& file, std::string_view path) { return GltfTreeBuilder(file, path).Build(); }

}  // namespace engine

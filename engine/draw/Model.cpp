#include "engine/draw/Model.h"

#include <algorithm>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/gltf/GltfClips.h"
#include "engine/draw/gltf/GltfFile.h"
#include "engine/draw/gltf/GltfMesh.h"
#include "engine/draw/gltf/GltfTree.h"
#include "engine/motion/AnimationClip.h"

namespace engine {
namespace {

std::string ReadBytes(const std::string& path) {
  std::optional<std::string> bytes = Assets::Read(path + ".glb");
  if (!bytes) bytes = Assets::Read(path + ".gltf");
  if (!bytes) throw std::runtime_error(Format("The model \"{0}\" is missing", path));
  return std::move(*bytes);
}

/// Gives a model's evicted meshes back. They mostly come together, so the file stays parsed until it is evicted itself.
class MeshSource {
 public:
  explicit MeshSource(std::string path) : path_(std::move(path)) {}

  MeshData Read(int mesh, int skin) {
    if (!file_) {
      const std::string bytes = ReadBytes(path_);
      file_.emplace(bytes);
      fileBytes_ = bytes.size();
    }
    share_.Use(fileBytes_);
    return ReadGltfMesh(*file_, mesh, skin);
  }

 private:
  const std::string path_;
  std::optional<GltfFile> file_;
  std::size_t fileBytes_ = 0;
  MemoryBudget::Share share_{[this] { file_.reset(); }};
};

Ref<Model> Build(std::string_view bytes, std::string_view path, const std::shared_ptr<MeshSource>& source) {
  const GltfFile file(bytes);
  GltfTree tree = BuildGltfTree(file, path);
  std::vector<Ref<AnimationClip>> clips = ReadGltfClips(file, tree);
  for (const auto& [indices, mesh] : tree.meshes)
    if (source) mesh->SetSource([source, indices] { return source->Read(indices.first, indices.second); });
  return Make<Model>(std::move(tree.root), std::move(clips));
}

Ref<Model> ReadModel(const std::string& path) {
  const std::string bytes = ReadBytes(path);
  try {
    return Build(bytes, path, std::make_shared<MeshSource>(path));
  } catch (const std::exception& fault) {
    throw std::runtime_error(Format("The model \"{0}\" can't be used: {1}", path, fault.what()));
  }
}

/// A model that can't be loaded gives clips that move nothing, so that its animator, and what hangs on that, goes on.
Ref<AnimationClip> ReadClip(std::string_view path, std::string_view name) {
  const Ref<Model> model = Model::Load(path);
  return model ? model->FindClip(name) : Make<AnimationClip>(AnimationClip::Contents{.name = std::string(name)});
}

[[maybe_unused]] const bool clipsAreKnown = AnimationClip::SetModelReader(ReadClip);

}  // namespace

DESCRIBE_COMPONENT(MissingModel, Component)

Ref<Model> Model::Load(std::string_view path) {
  return Assets::Cached<Model>(path, [&] { return ReadModel(std::string(path)); });
}

Ref<Model> Model::Parse(std::string_view bytes, std::string_view path) { return Build(bytes, path, nullptr); }

Model::Model(std::unique_ptr<Object> prototype, std::vector<Ref<AnimationClip>> clips)
    : prototype_(std::move(prototype)), clips_(std::move(clips)) {}

Model::~Model() = default;

Ref<AnimationClip> Model::FindClip(std::string_view name) const {
  const auto found = std::ranges::find(clips_, name, [](const Ref<AnimationClip>& clip) { return clip->Name(); });
  return found == clips_.end() ? nullptr : *found;
}

}  // namespace engine

#include "server/world/Scenes.h"

#include <map>
#include <stdexcept>

namespace server {
namespace {

auto& Registry() {
  static std::map<std::string, std::function<void(World&)>, std::less<>> scenes;
  return scenes;
}

}  // namespace

Scenes::Scenes(std::initializer_list<Scene> scenes) {
  for (const Scene& scene : scenes) Registry().emplace(scene.name, scene.stage);
}

std::vector<std::string> SceneNames() {
  std::vector<std::string> names;
  for (const auto& [name, stage] : Registry()) names.push_back(name);
  return names;
}

void StageScene(World& world, std::string_view name) {
  if (const auto scene = Registry().find(name); scene != Registry().end()) return scene->second(world);
  std::string message = "there is no scene \"" + std::string(name) + "\"; there are:";
  for (const std::string& known : SceneNames()) message += ' ' + known;
  throw std::invalid_argument(message);
}

}  // namespace server

#include "server/world/Scenes.h"

#include <map>
#include <ranges>
#include <stdexcept>

namespace server {
namespace {

auto& Registry() {
  static std::map<std::string, std::function<void(World&)>, std::less<>> scenes;
  return scenes;
}

std::invalid_argument UnknownScene(std::string_view name) {
  std::string message = "there is no scene \"" + std::string(name) + "\"; there are:";
  for (const std::string& known : SceneNames()) message += ' ' + known;
  return std::invalid_argument(message);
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

void StageScene(World& world, std::string_view names) {
  for (const auto each : std::views::split(names, '+')) {
    const std::string_view name(each.begin(), each.end());
    const auto scene = Registry().find(name);
    if (scene == Registry().end()) throw UnknownScene(name);
    scene->second(world);
  }
}

}  // namespace server

#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace server {

struct World;

/// Takes a new world to another point of the game. Its time is `madeAt`, and the player's team is its first.
struct Scene {
  std::string name;
  std::function<void(World&)> stage;
};

/// Registers scenes by existing: `const Scenes scenes = {{"rich", FillTheTill}};`.
struct Scenes {
  Scenes(std::initializer_list<Scene> scenes);
};

/// Sorted.
std::vector<std::string> SceneNames();
/// For a world that nobody has asked anything yet. Of names joined by "+", each builds on those before it. Throws for
/// an unknown one, and lists the known ones.
void StageScene(World& world, std::string_view names);

}  // namespace server

#pragma once

#include <span>
#include <string>
#include <utility>
#include <vector>

#include "engine/driving/Script.h"
#include "engine/platform/Window.h"

namespace engine {

/// What the program was asked to do.
struct CommandLine {
  static std::string Help();
  /// Takes the arguments after the program's name, and reads the scripts. Throws with one line for the user.
  static CommandLine Parse(std::span<const char* const> arguments);

  /// Pictures and scripts need no window, and their clock is stepped.
  bool WantsWindow() const { return picture.empty() && scripts.empty(); }

  bool help = false;
  std::string show;
  std::string picture;
  std::string dataFolder;
  Window::Size size{1280, 720};
  std::vector<Script> scripts;
  std::vector<std::pair<std::string, std::string>> settings;
};

}  // namespace engine

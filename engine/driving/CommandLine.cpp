#include "engine/driving/CommandLine.h"

#include <algorithm>
#include <fstream>

#include "engine/core/Text.h"

namespace engine {
namespace {

void ReadSize(CommandLine& line, const std::string& value) {
  constexpr int kLargestSide = 8192;
  const std::vector<std::string_view> sides = Split(value, 'x');
  const auto side = [&](int index) {
    const std::int64_t pixels = sides.size() == 2 ? ParseInteger(sides[index]).value_or(0) : 0;
    if (pixels < 1 || pixels > kLargestSide)
      throw std::runtime_error("--size takes a size like 1600x720, not " + value);
    return static_cast<int>(pixels);
  };
  line.size = {side(0), side(1)};
}

void ReadScript(CommandLine& line, const std::string& path) {
  std::ifstream file(path);
  if (!file) throw std::runtime_error("can't read the script " + path);
  line.scripts.emplace_back(std::string(std::istreambuf_iterator(file), {}), path);
}

void ReadSetting(CommandLine& line, const std::string& value) {
  const size_t equals = value.find('=');
  if (equals == 0 || equals == value.npos) throw std::runtime_error("--set takes NAME=VALUE");
  line.settings.emplace_back(value.substr(0, equals), value.substr(equals + 1));
}

struct Option {
  std::string_view name;
  std::string_view value;
  std::string_view meaning;
  void (*read)(CommandLine&, const std::string&);
};

constexpr Option kOptions[] = {
    {"--show", "TEMPLATE", "open one template alone, such as Pages/Home_Page; TEMPLATE#WORD for a further example",
     [](CommandLine& line, const std::string& value) { line.show = value; }},
    {"--size", "WIDTHxHEIGHT", "of the window or the picture; 1280x720 unless told", ReadSize},
    {"--picture", "FILE", "without a window: save a PNG after the scripts, or after a few seconds",
     [](CommandLine& line, const std::string& value) { line.picture = value; }},
    {"--script", "FILE", "without a window: run the file's commands", ReadScript},
    {"--do", "COMMANDS", "the same from the command line: \"tap play; wait 1\"",
     [](CommandLine& line, const std::string& value) { line.scripts.emplace_back(value, "--do"); }},
    {"--data", "FOLDER", "where the app keeps its data; without a window or with --show, a temporary one unless told",
     [](CommandLine& line, const std::string& value) { line.dataFolder = value; }},
    {"--set", "NAME=VALUE", "a setting", ReadSetting},
};

}  // namespace

std::string CommandLine::Help() {
  constexpr size_t kMeaningColumn = 24;
  std::string help = "Options:\n";
  for (const Option& option : kOptions) {
    std::string form = Format("  {0} {1}", option.name, option.value);
    form.resize(kMeaningColumn, ' ');
    help += Format("{0}{1}\n", form, option.meaning);
  }
  return help + "\nCommands (docs/seeing.md):\n" + Script::Help();
}

CommandLine CommandLine::Parse(std::span<const char* const> arguments) {
  CommandLine line;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    if (name == "--help" || name == "-h") return {.help = true};
    const auto option = std::ranges::find(kOptions, name, &Option::name);
    if (option == std::end(kOptions)) throw std::runtime_error(Format("unknown option {0}; --help lists them", name));
    if (++i == arguments.size()) throw std::runtime_error(Format("{0} takes {1}", name, option->value));
    option->read(line, arguments[i]);
  }
  return line;
}

}  // namespace engine

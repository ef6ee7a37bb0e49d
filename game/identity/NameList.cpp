#include "game/identity/NameList.h"

#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

std::vector<std::string> LoadNameList(std::string_view path) {
  const std::optional<std::string> text = Assets::Read(Format("{0}.txt", path));
  if (!text) throw std::runtime_error(Format("the list assets/{0}.txt is missing", path));

  std::vector<std::string_view> lines = Split(*text, '\n');
  if (!lines.empty() && lines.back().empty()) lines.pop_back();
  std::vector<std::string> names;
  for (const std::string_view line : lines) names.emplace_back(Trim(line));
  return names;
}

}  // namespace vexa

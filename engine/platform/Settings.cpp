/*
 * Looks a name up in the values set by the app, then in the environment, then in the settings
 * file. The first place that has the name wins, even if its text is empty. `Has`, `Text` and
 * `IsOn` all go through `Find`, so they agree on this order.
 */
#include "engine/platform/Settings.h"

#include <cstdlib>
#include <map>
#include <optional>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"

namespace engine {
namespace {

using Values = std::map<std::string, std::string, std::less<>>;

struct GivenSettings {
  Values values;
  std::string environmentPrefix;
};

struct SettingsFile {
  SettingsFile() {
    const std::string content = Files::Read("settings.txt").value_or("");
    for (std::string_view line : Split(content, '\n')) {
      const size_t equals = line.find('=');
      // Trimming first lets a comment line be indented. Lines without an equals sign are skipped
      // silently.
      if (equals == line.npos || Trim(line).starts_with('#')) continue;
      // Only the first equals sign divides the line, so "query = a=b" gives "a=b". Of two lines
      // with the same name the later one holds.
      values[std::string(Trim(line.substr(0, equals)))] = Trim(line.substr(equals + 1));
    }
  }

  Values values;
};

std::optional<std::string> FindIn(const Values& values, std::string_view name) {
  const auto found = values.find(name);
  return found == values.end() ? std::nullopt : std::optional(found->second);
}

std::optional<std::string> Find(std::string_view name) {
  const GivenSettings& given = PerApp<GivenSettings>();
  if (auto value = FindIn(given.values, name)) return value;
  if (!given.environmentPrefix.empty()) {
    // Only the name is converted; the prefix is used exactly as given.
    const std::string variable = given.environmentPrefix + ToUpper(ReplaceAll(name, "-", "_"));
    if (const char* value = std::getenv(variable.c_str())) return value;
  }
  return FindIn(PerApp<SettingsFile>().values, name);
}

}  // namespace

bool Settings::Has(std::string_view name) { return Find(name).has_value(); }

std::string Settings::Text(std::string_view name, std::string_view fallback) {
  return Find(name).value_or(std::string(fallback));
}

bool Settings::IsOn(std::string_view name) {
  // A missing name reads as empty text and so counts as off, while "Yes" and "ON" count as on.
  const std::string value = ToLower(Text(name));
  return value == "1" || value == "true" || value == "yes" || value == "on";
}

void Settings::Set(std::string_view name, std::string_view value) {
  PerApp<GivenSettings>().values[std::string(name)] = value;
}

void Settings::UseEnvironment(std::string_view prefix) { PerApp<GivenSettings>().environmentPrefix = prefix; }

}  // namespace engine

#include "server/save/WorldSave.h"

#include "server/save/SaveReader.h"
#include "server/save/SaveWriter.h"

namespace server {
namespace {

constexpr const char* kNewest = "world.json";
constexpr const char* kFormer = "world-before.json";
constexpr const char* kLineUps = "line-ups";

/// A world's file has three lines: this, the clock and the world.
struct Header {
  int version = 0;
  std::string checksum;  // of the other two
};
SAVED(Header, version, checksum)

/// What stands in the world's file for a match's line-ups. Their points on the ladder stand here too: those change each
/// day, and a team's file is to serve for a whole season.
struct LineUpsEntry {
  std::array<std::string, 2> files;
  std::array<LadderStanding, 2> ladders;
};
SAVED(LineUpsEntry, files, ladders)

std::string_view TakeLine(std::string_view& text) {
  const std::size_t end = text.find('\n');
  if (end == text.npos) throw std::runtime_error("it is cut off");
  return std::exchange(text, text.substr(end + 1)).substr(0, end);
}

/// A line-up is named after what it holds. So the many matches of an unchanged team share one file, and no file is ever
/// written over with something else.
std::string LineUpName(std::string_view text) { return std::string(kLineUps) + "/" + Checksum(text) + ".json"; }

/// A line-up whose file is lost is replaced by the team as it is now: the match's score stands, but its log may differ.
void ReplaceLostLineUps(World& world) {
  for (auto& [id, match] : world.matches) {
    for (const int side : {0, 1}) {
      if (!match.result || match.result->teams[side].id == match.teams[side]) continue;
      Match::Result result = *match.result;
      result.teams[side] = Travelling(*world.FindTeam(match.teams[side]));
      result.teams.savedAs[side].clear();
      match.result = std::make_shared<const Match::Result>(std::move(result));
    }
  }
}

}  // namespace

World WorldSave::Load(const std::function<World()>& make) {
  std::string faults;
  std::optional<World> world = LoadFile(kNewest, faults);
  if (!world) world = LoadFile(kFormer, faults);
  if (!faults.empty()) log_(faults + (world ? "the save before it serves" : "a new world begins"));

  const bool hasSetAside = folder_.HasSetAside();
  for (const std::string& name : folder_.List(kLineUps)) {
    if (hasSetAside && !keptLineUps_.contains(name))
      folder_.SetAside(name);
    else
      lineUpsOnDisk_.insert(name);
  }
  return kept_ = world ? std::move(*world) : make();
}

std::optional<World> WorldSave::LoadFile(const std::string& name, std::string& faults) {
  const std::optional<std::string> file = folder_.Read(name);
  if (!file) return std::nullopt;
  try {
    return Read(*file);
  } catch (const SaveFolder::Unreadable&) {
    throw;
  } catch (const std::exception& fault) {
    faults += name + " was set aside as " + folder_.SetAside(name).string() + " (" + fault.what() + "); ";
    return std::nullopt;
  }
}

World WorldSave::Read(std::string_view file) {
  const auto header = SaveReader::ValueOf<Header>(TakeLine(file));
  if (header.version != kVersion) throw std::runtime_error("it is of version " + std::to_string(header.version));
  if (header.checksum != Checksum(file)) throw std::runtime_error("it is damaged");
  const auto clock = SaveReader::ValueOf<WorldClock>(TakeLine(file));

  std::map<std::string, std::optional<Team>> found;
  auto world = SaveReader::ValueOf<World>(file, [&](const nlohmann::json& json, LineUps& lineUps) {
    // Older saves have only the files' names, and the points in the files.
    const bool hasLadders = json.is_object();
    const auto entry = hasLadders ? SaveReader::ValueOf<LineUpsEntry>(json.dump())
                                  : LineUpsEntry{.files = json.get<std::array<std::string, 2>>()};
    lineUps.savedAs = entry.files;
    for (const int side : {0, 1}) {
      const std::string& name = entry.files[side];
      if (!found.contains(name)) found[name] = ReadLineUp(name);
      if (!found[name]) continue;
      lineUps[side] = *found[name];
      if (hasLadders) lineUps[side].ladder = entry.ladders[side];
    }
  });
  ReplaceLostLineUps(world);

  clock_ = clock;
  keptLead_ = clock.lead;
  keptText_ = file;
  for (const auto& [name, team] : found)
    if (team) keptLineUps_.insert(name);
  return world;
}

std::optional<Team> WorldSave::ReadLineUp(const std::string& name) {
  if (name != std::string(kLineUps) + "/" + std::filesystem::path(name).filename().string())
    throw std::runtime_error("it names a file outside its folder");
  const std::optional<std::string> text = folder_.Read(name);
  if (text && LineUpName(*text) == name) return SaveReader::ValueOf<Team>(*text);
  log_(text ? "A damaged line-up was set aside as " + folder_.SetAside(name).string()
            : "The saved world misses " + name);
  return std::nullopt;
}

void WorldSave::Keep(World& world) {
  try {
    Write(world);
  } catch (const std::exception& failure) {
    log_(std::string("The world can't be saved: ") + failure.what());
    Undo(world);
    throw;
  }
}

void WorldSave::Write(const World& world) {
  Names listed;
  std::string text = SaveWriter::TextOf(world, [&](const LineUps& lineUps) { return WriteLineUps(lineUps, listed); });
  if (text == keptText_ && clock_.lead == keptLead_) return;

  const std::string body = SaveWriter::TextOf(clock_) + '\n' + text;
  folder_.Write(kNewest, SaveWriter::TextOf(Header{kVersion, Checksum(body)}) + '\n' + body, kFormer);
  DropLineUpsBut(listed);
  kept_ = world;
  keptText_ = std::move(text);
  keptLead_ = clock_.lead;
  keptLineUps_ = std::move(listed);
}

std::string WorldSave::WriteLineUps(const LineUps& lineUps, Names& listed) {
  for (const int side : {0, 1}) {
    std::string& name = lineUps.savedAs[side];
    if (!lineUpsOnDisk_.contains(name)) {
      Team team = lineUps[side];
      team.ladder = {};
      const std::string text = SaveWriter::TextOf(team);
      name = LineUpName(text);
      if (!lineUpsOnDisk_.contains(name)) folder_.Write(name, text);
      lineUpsOnDisk_.insert(name);
    }
    listed.insert(name);
  }
  return SaveWriter::TextOf(LineUpsEntry{lineUps.savedAs, {lineUps[0].ladder, lineUps[1].ladder}});
}

/// Those of the world that has just become the former one stay too.
void WorldSave::DropLineUpsBut(const Names& listed) {
  std::erase_if(lineUpsOnDisk_, [&](const std::string& name) {
    if (listed.contains(name) || keptLineUps_.contains(name)) return false;
    folder_.Delete(name);
    return true;
  });
}

}  // namespace server

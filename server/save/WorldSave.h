#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>

#include "server/save/SaveFolder.h"
#include "server/save/WorldClock.h"
#include "server/world/World.h"

namespace server {

/// Keeps a world in a folder. docs/server.md tells what lies there.
class WorldSave {
 public:
  /// Raise it when a saved field changes its meaning, or a match would replay otherwise: older saves are then set
  /// aside.
  static constexpr int kVersion = 5;

  using Log = std::function<void(const std::string&)>;

  WorldSave(std::filesystem::path folder, Log log) : folder_(std::move(folder)), log_(std::move(log)) {}

  /// The last good world, else the one that `make` gives. Throws when the disk won't tell what it holds.
  World Load(const std::function<World()>& make);
  /// Returns when the disk has the world. If it refuses, the world is put back to the last one kept, and this throws.
  void Keep(World& world);
  /// Puts the world back to the last one kept.
  void Undo(World& world) const { world = kept_; }

  /// See `WorldClock`.
  Time Now(Time machineTime) { return clock_.At(machineTime); }

 private:
  using Names = std::set<std::string>;

  /// None for a file that is missing, or is bad: that one is set aside, and told in `faults`.
  std::optional<World> LoadFile(const std::string& name, std::string& faults);
  World Read(std::string_view file);
  std::optional<Team> ReadLineUp(const std::string& name);
  void Write(const World& world);
  std::string WriteLineUps(const LineUps& lineUps, Names& listed);
  void DropLineUpsBut(const Names& listed);

  SaveFolder folder_;
  Log log_;
  WorldClock clock_;

  World kept_;
  std::string keptText_;
  Time keptLead_ = 0;
  Names keptLineUps_;  // those that `kept_` lists
  Names lineUpsOnDisk_;
};

}  // namespace server

#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/app/notifications/IGameNotification.h"

namespace vexa {

/// Keeps a list of notifications in a file of the data folder; docs/services.md has the format. Icons and colours
/// aren't kept.
class DefaultSerializer {
 public:
  explicit DefaultSerializer(std::string filename) : filename(std::move(filename)) {}

  /// Throws when the disk refuses.
  void Serialize(std::span<const IGameNotification> notifications) const;
  /// None for a file that is missing or damaged.
  std::vector<IGameNotification> Deserialize() const;

 private:
  std::string filename;
};

}  // namespace vexa

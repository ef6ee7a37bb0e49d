#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "engine/core/Callback.h"
#include "game/Engine.h"

namespace engine {
class Texture;
}

namespace vexa {

struct TShirtDataObject;

/// Finds the head photos on disk: one file a player, named by his id and by the shirt and logo that he wears in it.
class PlayerHeadPhotoCacheManager {
 public:
  using OnPhoto = Callback<void(const Ref<Texture>&)>;

  static constexpr int kMostFiles = 39;

  /// A new one every time, with an empty memory: photos are large, and so only who shows one keeps it.
  static PlayerHeadPhotoCacheManager Instance();
  static bool IsInstantiated() { return false; }
  /// Whether it writes to the developers' log.
  static bool DEBUG();
  static void SetDEBUG(bool on);

  /// Exactly one of the two is called: at once from this object's memory, later from disk. `shirtData` may be null.
  void GetLogo(std::int64_t playerID, const TShirtDataObject* shirtData, std::string_view logoJson, OnPhoto OnSuccess,
               Callback<> OnFail) const;
  void RemoveHeadshotFromMemory(std::int64_t playerID) { faceTextures->erase(playerID); }
  void ClearHeadshotsFromMemory() { faceTextures->clear(); }

  /// Written beside the frame loop, in place of his last photo, or of the oldest in a full folder.
  static void Save(std::int64_t playerID, const TShirtDataObject* shirtData, std::string_view logoJson,
                   Ref<Texture> photo);
  static bool IsSaving();

 private:
  using Photos = std::map<std::int64_t, Ref<Texture>>;

  /// Shared with the lookups under way, which may outlast this object.
  std::shared_ptr<Photos> faceTextures = std::make_shared<Photos>();
};

}  // namespace vexa

#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/FrameQuota.h"
#include "engine/core/Task.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"
#include "game/net/content/RenderedPictureName.h"

namespace vexa {

/// One kind of picture that the app renders itself, such as logos: a table in memory, in front of a folder of the
/// content cache that holds one file an id. It must last as long as the app does.
class RenderedPictureCache : public Entity {
 public:
  using OnPicture = Callback<void(const Ref<Texture>&)>;

  /// `noun` is what the log calls such a picture.
  RenderedPictureCache(std::string noun, int mostFiles);

  /// Memory answers inside the call, and by the id alone, whatever the rest of the name says. The disk answers in a
  /// later frame, and what it has stays in memory from then on: 16 MB of those that were asked for last.
  void Get(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail);
  /// The first half of that: none unless it is in memory.
  Ref<Texture> FindInMemory(std::int64_t id);
  /// The second half, which neither reads nor fills the memory.
  void FindOnDisk(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail);

  /// Returns at once. Files are written one after the other, each in place of the id's last one, or of the oldest when
  /// the folder is full. A disk that refuses is logged. The memory is left alone.
  void Save(const RenderedPictureName& name, Ref<Texture> picture);
  bool IsSaving() const { return writer.IsRunning(); }

  void Forget(std::int64_t id) {
    std::erase_if(inMemory, [id](const Kept& kept) { return kept.id == id; });
  }

 private:
  struct Kept {
    std::int64_t id;
    Ref<Texture> picture;
  };
  struct Unwritten {
    RenderedPictureName name;
    Ref<Texture> picture;
  };

  void Keep(std::int64_t id, const Ref<Texture>& picture);
  void ForgetUnshown();
  Task LookUp(RenderedPictureName name, OnPicture onSuccess, Callback<> onFail);
  Task WriteAll();
  void MakeRoomFor(const RenderedPictureName& name) const;

  std::string noun;
  int mostFiles;
  std::vector<Kept> inMemory;  ///< The one that was asked for last stands last.
  /// A long list would otherwise have all its pictures unpacked at once.
  FrameQuota lookUps{4};
  std::deque<Unwritten> unwritten;
  TaskHandle writer;
};

}  // namespace vexa

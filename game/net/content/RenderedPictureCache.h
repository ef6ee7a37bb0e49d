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

  /// Memory answers inside the call. The disk answers in a later frame, and what it has stays in memory from then on:
  /// 16 MB of those that were asked for last. An old match shows its teams as they were then, so memory may hold
  /// several pictures of an id.
  void Get(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail);
  /// The first half of that: none unless it is in memory.
  Ref<Texture> FindInMemory(const RenderedPictureName& name);
  /// The second half, which neither reads nor fills the memory.
  void FindOnDisk(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail);

  /// Returns at once. Files are written one after the other, each in place of the id's last one, or of the oldest when
  /// the folder is full. A disk that refuses is logged. The memory is left alone.
  void Save(const RenderedPictureName& name, Ref<Texture> picture);
  bool IsSaving() const { return writer.IsRunning(); }

  void Forget(std::int64_t id) {
    std::erase_if(inMemory, [id](const Named& kept) { return kept.name.Id() == id; });
  }

 private:
  struct Named {
    RenderedPictureName name;
    Ref<Texture> picture;
  };

  void Keep(const RenderedPictureName& name, const Ref<Texture>& picture);
  void ForgetUnshown();
  Task LookUp(RenderedPictureName name, OnPicture onSuccess, Callback<> onFail);
  Task WriteAll();
  void MakeRoomFor(const RenderedPictureName& name) const;

  std::string noun;
  int mostFiles;
  std::vector<Named> inMemory;  ///< The one that was asked for last stands last.
  /// A long list would otherwise have all its pictures unpacked at once.
  FrameQuota lookUps{4};
  std::deque<Named> unwritten;
  TaskHandle writer;
};

}  // namespace vexa

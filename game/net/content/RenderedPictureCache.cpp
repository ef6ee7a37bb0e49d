/*
 * Finds rendered pictures in memory first and on disk second, and writes new ones to disk through
 * a queue. `Get` tries `FindInMemory`, then `FindOnDisk`, whose task `LookUp` waits for its turn
 * before it asks `CDNManager`; what comes back goes through `Keep`. `Save` runs apart from that:
 * it fills `unwritten`, which a single `WriteAll` task empties. The order of `inMemory` is the
 * order of use, and both finding and keeping must preserve it.
 */
#include "game/net/content/RenderedPictureCache.h"

#include <algorithm>

#include "engine/platform/Files.h"
#include "engine/platform/Memory.h"
#include "engine/platform/PngFile.h"
#include "game/net/content/CDNManager.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {
namespace {

constexpr std::size_t kMostBytesInMemory = 16 << 20;

}  // namespace

RenderedPictureCache::RenderedPictureCache(std::string noun, int mostFiles)
    : noun(std::move(noun)), mostFiles(mostFiles) {
  Memory::OnReleaseAll().Add(this, &RenderedPictureCache::ForgetUnshown);
}

void RenderedPictureCache::Get(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail) {
  if (const Ref<Texture> picture = FindInMemory(name)) return onSuccess(picture);
  const auto keep = [this, name, onSuccess](const Ref<Texture>& picture) {
    // Those who asked at the same time share the first copy that was read.
    if (const Ref<Texture> first = FindInMemory(name)) return onSuccess(first);
    Keep(name, picture);
    onSuccess(picture);
  };
  FindOnDisk(name, keep, std::move(onFail));
}

Ref<Texture> RenderedPictureCache::FindInMemory(const RenderedPictureName& name) {
  const auto known = std::ranges::find(inMemory, name, &Named::name);
  if (known == inMemory.end() || !known->picture) return nullptr;
  LogUtil::Log(Format("Found {0} in memory {1}", noun, name.Id()));
  // Moves the found entry to the end and shifts the later ones down: A, B, C becomes B, C, A when
  // A is asked for. `Keep` drops from the front, so this is what saves A.
  std::rotate(known, std::next(known), inMemory.end());
  return inMemory.back().picture;
}

void RenderedPictureCache::Keep(const RenderedPictureName& name, const Ref<Texture>& picture) {
  // Leaves one entry a name, also when an entry without a picture is still there, which
  // `FindInMemory` reports as not found.
  std::erase_if(inMemory, [&](const Named& kept) { return kept.name == name; });
  inMemory.push_back({name, picture});
  std::size_t bytes = 0;
  const auto isBeyond = [&](const Named& kept) {
    if (kept.picture) bytes += kept.picture->Packed().ByteCount();
    return bytes > kMostBytesInMemory;
  };
  // Adds up sizes from the newest back to the first entry that breaks the limit. With 6, 5 and 8
  // MB, oldest first, the sums are 8, 13 and 19, so the 6 MB one goes. `base()` points just behind
  // the entry found, so the erase takes it and all older ones; if none is found, it equals
  // `begin()` and nothing goes. A picture that is over the limit alone isn't kept, but `Get` still
  // hands it out.
  const auto newestBeyond = std::find_if(inMemory.rbegin(), inMemory.rend(), isBeyond);
  inMemory.erase(inMemory.begin(), newestBeyond.base());
}

void RenderedPictureCache::ForgetUnshown() {
  std::erase_if(inMemory, [](const Named& kept) { return kept.picture.IsOnlyHolder(); });
}

void RenderedPictureCache::FindOnDisk(const RenderedPictureName& name, OnPicture onSuccess, Callback<> onFail) {
  CDNManager::Instance()->StartTask(LookUp(name, std::move(onSuccess), std::move(onFail)));
}

// The parameters are values because the task outlives the call that started it; references could
// dangle after the wait.
Task RenderedPictureCache::LookUp(RenderedPictureName name, OnPicture onSuccess, Callback<> onFail) {
  co_await Until([this] { return lookUps.TakeTurn(); });
  CDNManager::Instance()
      ->GetLogoTexture(name.ToFind(), true)
      .OnSuccessTexture([this, id = name.Id(), onSuccess](const Ref<Texture>& picture) {
        LogUtil::Log(Format("Found {0} in cache {1}", noun, id));
        onSuccess(picture);
      })
      .OnFail([onFail](const std::string&, std::int64_t) { onFail(); });
}

void RenderedPictureCache::Save(const RenderedPictureName& name, Ref<Texture> picture) {
  unwritten.push_back({name, std::move(picture)});
  // One writer at a time. A picture saved while it runs just joins the queue, which `WriteAll`
  // tests again after each file.
  if (!IsSaving()) writer = CDNManager::Instance()->StartTask(WriteAll());
}

Task RenderedPictureCache::WriteAll() {
  while (!unwritten.empty()) {
    Named next = std::move(unwritten.front());
    unwritten.pop_front();
    try {
      MakeRoomFor(next.name);
    } catch (const std::runtime_error& refusal) {
      // A failed deletion doesn't stop the write that follows.
      Log::Warning(refusal.what());
    }
    if (next.picture) co_await PngFile::Write(CDNManager::GetCachePath(next.name.ToSave()), std::move(next.picture));
  }
}

void RenderedPictureCache::MakeRoomFor(const RenderedPictureName& name) const {
  const std::string folder = CDNManager::GetCachePath(name.Folder());
  const std::vector<std::string> files = Files::List(folder);
  // File names are time, id and hash with "-" between, so "1700000000-42-ab.png" has the id 42 in
  // `parts[1]`. A change to `RenderedPictureName::At` must be matched here.
  const auto predecessor = std::ranges::find_if(files, [id = std::to_string(name.Id())](const std::string& file) {
    const std::vector<std::string_view> parts = Split(file, '-');
    return parts.size() > 1 && parts[1] == id;
  });
  // Replacing the id's own file leaves the count as it was, so no other file has to go.
  if (predecessor != files.end()) return Files::Delete(folder + "/" + *predecessor);
  // Names begin with their time, so the first is the oldest.
  if (std::ssize(files) >= mostFiles) Files::Delete(folder + "/" + files.front());
}

}  // namespace vexa

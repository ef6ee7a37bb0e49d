#pragma once

#include <optional>
#include <string>

#include "engine/core/Json.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// Where the player's own logo or shirt lies in the data folder: its record, and beside that its picture. A file that
/// is damaged counts as missing.
class OwnDesignFiles {
 public:
  OwnDesignFiles(std::string basePath, std::string fileName)
      : basePath(std::move(basePath)), fileName(std::move(fileName)) {}

  std::string RecordPath() const { return basePath + "/" + fileName; }
  std::string PicturePath() const;
  /// A disk that refuses is logged: there is then nothing to read, which every reader is ready for.
  void MakeFolder() const;

  template <class Record>
  std::optional<Record> ReadRecord() const {
    try {
      return FromJsonText<std::optional<Record>>(ReadRecordText());
    } catch (const JsonError&) {
      return std::nullopt;
    }
  }
  /// The same as an editor begins with it: the folder is made, and the log tells what was found.
  template <class Record>
  std::optional<Record> OpenRecord() const {
    LogPlace();
    MakeFolder();
    const std::optional<Record> record = ReadRecord<Record>();
    if (!record) LogMissing();
    return record;
  }
  Ref<Texture> ReadPicture() const;

  /// Throws when the disk refuses.
  void WriteRecord(std::string_view json) const;
  /// Beside the frame loop; it goes on when the caller is gone.
  void WritePicture(Bitmap picture) const;

 private:
  std::string ReadRecordText() const;
  void LogPlace() const;
  static void LogMissing();

  std::string basePath, fileName;
};

}  // namespace vexa

#include "game/identity/OwnDesignFiles.h"

#include "engine/platform/Files.h"
#include "engine/platform/PngFile.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

std::string OwnDesignFiles::PicturePath() const { return basePath + "/" + ReplaceAll(fileName, ".json", ".png"); }

void OwnDesignFiles::MakeFolder() const {
  try {
    Files::MakeFolder(basePath);
  } catch (const std::exception& refusal) {
    Log::Warning(refusal.what());
  }
}

Ref<Texture> OwnDesignFiles::ReadPicture() const { return Texture::FromPng(Files::Read(PicturePath()).value_or("")); }

void OwnDesignFiles::WriteRecord(std::string_view json) const {
  Files::Write(RecordPath(), json);
  LogUtil::Log("Created data in " + RecordPath());
}

void OwnDesignFiles::WritePicture(Bitmap picture) const {
  PngFile::Write(PicturePath(), std::move(picture));
  LogUtil::Log("Created data in " + PicturePath());
}

std::string OwnDesignFiles::ReadRecordText() const { return Files::Read(RecordPath()).value_or(""); }

void OwnDesignFiles::LogPlace() const {
  LogUtil::Log("FILENAME: " + fileName);
  LogUtil::Log("BASEPATH: " + basePath);
}

void OwnDesignFiles::LogMissing() { LogUtil::Log("NO SAVE FILE DETECTED"); }

}  // namespace vexa

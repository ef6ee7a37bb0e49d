#pragma once

#include "game/identity/OwnDesignFiles.h"

namespace vexa {

/// The names and sizes that all who draw logos agree on.
struct LogoSettings {
  const std::string& FileName() const { return _fileName; }
  const std::string& FolderName() const { return _folderName; }
  /// The side of a logo's picture, in pixels.
  int LogoSize() const { return _logoSize; }
  /// The side of the square that records count their offsets in.
  int LogoPreviewSize() const { return _logoPreviewSize; }
  const std::string& ResourcesFolder() const { return _resourcesFolder; }
  const std::string& MasksFolder() const { return _masksFolder; }
  const std::string& FontsFolder() const { return _fontsFolder; }
  const std::string& IllustrationsFolder() const { return _illustrationsFolder; }
  const std::string& ShapesFolder() const { return _shapesFolder; }
  const std::string& PatternsFolder() const { return _patternsFolder; }
  const std::string& ColoursFolder() const { return _coloursFolder; }

  OwnDesignFiles OwnFiles() const { return {_folderName, _fileName}; }

  std::string _fileName = "logo.json";
  std::string _folderName = "Logo";
  int _logoSize = 512;
  int _logoPreviewSize = 600;
  std::string _resourcesFolder = "Logo";
  std::string _masksFolder = "Masks";
  std::string _fontsFolder = "Fonts";
  std::string _illustrationsFolder = "Illustrations";
  std::string _shapesFolder = "Shapes";
  std::string _patternsFolder = "Patterns";
  std::string _coloursFolder = "Colours";
};
DESCRIBE(LogoSettings, _fileName, _folderName, _logoSize, _logoPreviewSize, _resourcesFolder, _masksFolder,
         _fontsFolder, _illustrationsFolder, _shapesFolder, _patternsFolder, _coloursFolder)

}  // namespace vexa

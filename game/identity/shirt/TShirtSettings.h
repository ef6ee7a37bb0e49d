#pragma once

#include "game/identity/OwnDesignFiles.h"

namespace vexa {

/// The names and sizes that all who draw shirts agree on.
struct TShirtSettings {
  const std::string& FileName() const { return _fileName; }
  const std::string& FolderName() const { return _folderName; }
  /// The side of a shirt's picture, in pixels.
  int TextureSize() const { return _textureSize; }
  const std::string& ResourcesFolder() const { return _resourcesFolder; }
  const std::string& DetailsFolder() const { return _detailsFolder; }
  const std::string& ShapesFolder() const { return _shapesFolder; }

  OwnDesignFiles OwnFiles() const { return {_folderName, _fileName}; }

  std::string _fileName = "tshirt.json";
  std::string _folderName = "TShirt";
  int _textureSize = 1024;
  std::string _resourcesFolder = "TShirt";
  std::string _detailsFolder = "Details";
  std::string _shapesFolder = "Shapes";
};
DESCRIBE(TShirtSettings, _fileName, _folderName, _textureSize, _resourcesFolder, _detailsFolder, _shapesFolder)

}  // namespace vexa

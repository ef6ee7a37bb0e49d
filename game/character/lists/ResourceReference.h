#pragma once

#include <string>

#include "game/Engine.h"

namespace engine {
class Template;
class Texture;
}  // namespace engine

namespace vexa {

/// Names an asset without loading it, by a path such as "Resources/RandomShirts/ash.png".
struct ResourceReference {
  /// What follows the folder "Resources", without the ending; empty when the path has no such folder.
  std::string GetResourcePath() const;

  std::string path;
};
DESCRIBE(ResourceReference, path)

struct Texture2DResourceReference : ResourceReference {
  Ref<Texture> Load() const;
};
DESCRIBE_FROM(Texture2DResourceReference, ResourceReference)

struct PrefabResourceReference : ResourceReference {
  Ref<Template> Load() const;
};
DESCRIBE_FROM(PrefabResourceReference, ResourceReference)

}  // namespace vexa

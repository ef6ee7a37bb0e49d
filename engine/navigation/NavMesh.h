#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

namespace engine {

/// The walkable ground of a place, in that place's own coordinates.
class NavMesh : public Resource {
 public:
  /// The file `<path>.ground`, which the build bakes from the model `<path>-solid`. None when there is no such file.
  static Ref<NavMesh> Load(std::string_view path);

  /// From what `BakeGround` gave. Throws for anything else.
  explicit NavMesh(std::string_view baked);
  ~NavMesh() override;

  /// None when there is no ground within a few metres.
  std::optional<Vec3> Nearest(Vec3 point) const;
  /// The corners of the shortest way, after its start and with its end. Where the goal can't be reached, the way ends
  /// as near to it as one gets. Empty when either point is far from all ground.
  std::vector<Vec3> FindWay(Vec3 from, Vec3 to) const;
  /// Where a short step from one point towards another ends: it slides along walls, and follows slopes and stairs.
  Vec3 Walk(Vec3 from, Vec3 to) const;

 private:
  struct Contents;
  std::unique_ptr<Contents> contents_;
};

}  // namespace engine

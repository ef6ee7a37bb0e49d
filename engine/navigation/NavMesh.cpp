/*
 * Answers questions about walkable ground with the Detour library. Each query first snaps its
 * starting point to the ground with `Find`, which also gives the polygon that Detour begins from;
 * without one it returns nothing, or the point it was given. The mesh reads its data in place from
 * the bytes kept beside it. One query object with its search nodes serves all calls, const ones
 * too, so two threads can't search the same mesh at once.
 */
#include "engine/navigation/NavMesh.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include <array>
#include <stdexcept>

#include "engine/assets/Assets.h"

namespace engine {
namespace {

// A path through more polygons is cut off after this many from the start, and the way then ends on
// the last one kept.
constexpr int kMostPolygons = 512;
constexpr int kSearchNodes = 4096;
/// How far ground is looked for: first right underfoot, which is quick and nearly always enough.
constexpr Vec3 kReaches[] = {{0.5f, 1, 0.5f}, {5, 5, 5}};

/// A point on the ground and the polygon that it lies in.
struct Spot {
  dtPolyRef polygon = 0;
  Vec3 point;
};

}  // namespace

struct NavMesh::Contents {
  std::optional<Spot> Find(Vec3 point) const {
    Spot spot;
    for (const Vec3& reach : kReaches) {
      // Reaches are half the size of the box searched, and the polygon stays 0 when it holds none.
      // Ground 3 m below is missed by the first box and found by the second.
      query.findNearestPoly(&point.x, &reach.x, &filter, &spot.polygon, &spot.point.x);
      if (spot.polygon) return spot;
    }
    return std::nullopt;
  }

  Vec3 OnPolygon(dtPolyRef polygon, Vec3 point) const {
    Vec3 closest = point;
    query.closestPointOnPoly(polygon, &point.x, &closest.x, nullptr);
    return closest;
  }

  // Declared before the mesh so that it outlives it: Detour neither copies nor frees these bytes
  // here.
  std::vector<unsigned char> bytes;
  dtNavMesh mesh;
  dtNavMeshQuery query;
  dtQueryFilter filter;
};

Ref<NavMesh> NavMesh::Load(std::string_view path) {
  return Assets::Cached<NavMesh>(path, [&]() -> Ref<NavMesh> {
    const std::optional<std::string> baked = Assets::Read(std::string(path) + ".ground");
    return baked ? Make<NavMesh>(*baked) : nullptr;
  });
}

NavMesh::NavMesh(std::string_view baked) : contents_(std::make_unique<Contents>()) {
  auto& [bytes, mesh, query, filter] = *contents_;
  bytes.assign(baked.begin(), baked.end());
  // The size comes first because `init` reads the header without checking that it is all there.
  if (bytes.size() < sizeof(dtMeshHeader) || dtStatusFailed(mesh.init(bytes.data(), std::ssize(bytes), 0)) ||
      dtStatusFailed(query.init(&mesh, kSearchNodes)))
    throw std::runtime_error("This is no baked ground");
}

NavMesh::~NavMesh() = default;

std::optional<Vec3> NavMesh::Nearest(Vec3 point) const {
  const std::optional<Spot> spot = contents_->Find(point);
  return spot ? std::optional(spot->point) : std::nullopt;
}

std::vector<Vec3> NavMesh::FindWay(Vec3 from, Vec3 to) const {
  const std::optional<Spot> start = contents_->Find(from), goal = contents_->Find(to);
  if (!start || !goal) return {};

  std::array<dtPolyRef, kMostPolygons> polygons;
  int crossed = 0;
  contents_->query.findPath(start->polygon, goal->polygon, &start->point.x, &goal->point.x, &contents_->filter,
                            polygons.data(), &crossed, kMostPolygons);
  if (crossed == 0) return {};

  // When the goal wasn't reached, its point lies outside the last polygon and is pulled to that
  // polygon's nearest point.
  const Vec3 end = contents_->OnPolygon(polygons[crossed - 1], goal->point);
  std::vector<Vec3> corners(crossed + 2);
  int count = 0;
  contents_->query.findStraightPath(&start->point.x, &end.x, polygons.data(), crossed, &corners[0].x, nullptr, nullptr,
                                    &count, std::ssize(corners));
  corners.resize(count);
  // The first corner is the start. When start and end coincide there is just one corner, which
  // stays so that the way isn't mistaken for none.
  if (count > 1) corners.erase(corners.begin());
  return corners;
}

Vec3 NavMesh::Walk(Vec3 from, Vec3 to) const {
  const std::optional<Spot> start = contents_->Find(from);
  if (!start) return from;

  std::array<dtPolyRef, 16> visited;
  int count = 0;
  Vec3 end;
  contents_->query.moveAlongSurface(start->polygon, &start->point.x, &to.x, &contents_->filter, &end.x, visited.data(),
                                    &count, std::ssize(visited));
  // Detour slides without fitting the height to the ground, so the end is put onto the last
  // polygon visited.
  return count > 0 ? contents_->OnPolygon(visited[count - 1], end) : start->point;
}

}  // namespace engine

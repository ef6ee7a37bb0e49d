/*
 * Bakes loose triangles into the bytes of a Detour navigation mesh, with Recast doing the
 * geometry. BakeGround first has FindStandingRoom turn the triangles into a grid of places where
 * the walker fits, then derives regions, outlines, polygons and finer heights, each from the
 * results before it, so the order is fixed. Pack turns the last two into one block of bytes. A
 * step that fails throws through Check, and the Recast structures are freed on the way out by
 * their owners.
 */
#include "engine/navigation/GroundBaker.h"

#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include <memory>
#include <numeric>
#include <stdexcept>
#include <vector>

#include "engine/draw/Bounds.h"

namespace engine {
namespace {

// The walker.
constexpr float kHeight = 1.8f, kRadius = 0.375f, kHighestStep = 0.4f, kSteepestDegrees = 46;
// The grid through which the triangles are seen.
constexpr float kCellWidth = 0.125f, kCellHeight = 0.05f;
// Recast takes these in whole cells: 36 for the height and 3 for the radius. Adding 0.5 rounds to
// the nearest, where a quotient slightly under a whole number would otherwise lose a cell.
constexpr int kHeightCells = kHeight / kCellHeight + 0.5f, kRadiusCells = kRadius / kCellWidth + 0.5f;
constexpr int kStepCells = kHighestStep / kCellHeight + 0.5f;
/// Islands below 2 square metres, such as the top of a crate, are dropped.
constexpr int kSmallestRegionCells = 2 / (kCellWidth * kCellWidth);
// A cell covers 0.125 by 0.125 metres, so 400 cells are 6.25 square metres and an edge of 64 cells
// is 8 metres long.
constexpr int kMergedRegionCells = 400, kLongestEdgeCells = 64;
// The first is in cells, about 0.14 metres; the second is already in metres.
constexpr float kOutlineErrorCells = 1.1f, kHeightSampleDistance = 0.75f;

// Pairs a Recast structure with its own free function, so it is also released when Check throws.
template <class T>
std::unique_ptr<T, void (*)(T*)> Owned(T* made, void (*free)(T*)) {
  return {made, free};
}

void Check(bool succeeded, const char* step) {
  if (!succeeded) throw std::runtime_error(std::string("The ground can't be baked: ") + step);
}

/// The room above every surface that a walker can stand on.
void FindStandingRoom(rcContext& context, std::span<const Vec3> corners, rcCompactHeightfield& room) {
  // The grid must enclose the triangles, and reaches a walker's height above the highest corner.
  Bounds bounds = Bounds::Around(corners);
  bounds.max.y += kHeight;
  int width = 0, depth = 0;
  rcCalcGridSize(&bounds.min.x, &bounds.max.x, kCellWidth, &width, &depth);
  const auto field = Owned(rcAllocHeightfield(), rcFreeHeightField);
  Check(rcCreateHeightfield(&context, *field, width, depth, &bounds.min.x, &bounds.max.x, kCellWidth, kCellHeight),
        "the grid");

  // The corners have no index list, so three in a row make a triangle. Marking needs indices all
  // the same, hence 0, 1, 2 and so on.
  const int count = std::ssize(corners);
  std::vector<int> indices(count);
  std::iota(indices.begin(), indices.end(), 0);
  // Must start as zeros, Recast's mark for not walkable, because the next call writes only the
  // walkable ones. Winding matters there: a triangle whose normal points down isn't marked.
  std::vector<unsigned char> areas(count / 3);
  rcMarkWalkableTriangles(&context, kSteepestDegrees, &corners[0].x, count, indices.data(), count / 3, areas.data());
  Check(rcRasterizeTriangles(&context, &corners[0].x, areas.data(), count / 3, *field, kStepCells), "the triangles");
  // The order matters: this filter makes low obstacles walkable again and would undo the ledge
  // filter if it ran after it.
  rcFilterLowHangingWalkableObstacles(&context, kStepCells, *field);
  rcFilterLedgeSpans(&context, kHeightCells, kStepCells, *field);
  rcFilterWalkableLowHeightSpans(&context, kHeightCells, *field);

  Check(rcBuildCompactHeightfield(&context, kHeightCells, kStepCells, *field, room), "the standing room");
  // Takes 3 cells off the edges, so that the walker's centre can follow the border of the mesh
  // without its body touching a wall.
  Check(rcErodeWalkableArea(&context, kRadiusCells, room), "the distance from walls");
}

std::string Pack(const rcPolyMesh& polygons, const rcPolyMeshDetail& heights) {
  // A search takes only polygons that have a flag.
  const std::vector<unsigned short> flags(polygons.npolys, 1);
  // Holds pointers into both meshes and the flags, which must live until the data is made. The
  // walker's sizes are in metres here, not in cells.
  dtNavMeshCreateParams contents{.verts = polygons.verts,
                                 .vertCount = polygons.nverts,
                                 .polys = polygons.polys,
                                 .polyFlags = flags.data(),
                                 .polyAreas = polygons.areas,
                                 .polyCount = polygons.npolys,
                                 .nvp = polygons.nvp,
                                 .detailMeshes = heights.meshes,
                                 .detailVerts = heights.verts,
                                 .detailVertsCount = heights.nverts,
                                 .detailTris = heights.tris,
                                 .detailTriCount = heights.ntris,
                                 .walkableHeight = kHeight,
                                 .walkableRadius = kRadius,
                                 .walkableClimb = kHighestStep,
                                 .cs = kCellWidth,
                                 .ch = kCellHeight};
  rcVcopy(contents.bmin, polygons.bmin);
  rcVcopy(contents.bmax, polygons.bmax);
  unsigned char* data = nullptr;
  int size = 0;
  // Detour refuses a mesh without polygons, which is what the message tells.
  Check(dtCreateNavMeshData(&contents, &data, &size), "nothing is walkable");
  const std::string bytes(data, data + size);
  // Detour allocated the block, so its own function must free it, after the copy.
  dtFree(data);
  return bytes;
}

}  // namespace

std::string BakeGround(std::span<const Vec3> corners) {
  // Comes first because later code takes the address of the first corner.
  Check(corners.size() >= 3, "there is no triangle");
  rcContext context(false);
  const auto room = Owned(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
  FindStandingRoom(context, corners, *room);
  // Regions grow from the distance field, so it must be built before them.
  Check(rcBuildDistanceField(&context, *room) &&
            rcBuildRegions(&context, *room, 0, kSmallestRegionCells, kMergedRegionCells),
        "the regions");

  const auto outlines = Owned(rcAllocContourSet(), rcFreeContourSet);
  const auto polygons = Owned(rcAllocPolyMesh(), rcFreePolyMesh);
  const auto heights = Owned(rcAllocPolyMeshDetail(), rcFreePolyMeshDetail);
  Check(rcBuildContours(&context, *room, kOutlineErrorCells, kLongestEdgeCells, *outlines), "the outlines");
  // Up to 6 corners in a polygon, the most that Detour accepts.
  Check(rcBuildPolyMesh(&context, *outlines, 6, *polygons), "the polygons");
  Check(rcBuildPolyMeshDetail(&context, *polygons, *room, kHeightSampleDistance, kCellHeight, *heights), "the heights");
  return Pack(*polygons, *heights);
}

}  // namespace engine

/*
 * Notices when flat boxes begin and cease to overlap, and finds the box under the pointer.
 * Colliders join the app's `Colliders` when enabled and leave it when disabled. In the physics
 * phase `Step` checks the known pairs in `overlaps_` first, then looks for new ones, and tells the
 * handlers of each change. The pointer's hit test goes over the same members, but ranks them by
 * how cameras show them. Handlers may switch colliders while they are being told, which is why the
 * loops that call them run over copies.
 */
#include "engine/physics/Collider2D.h"

#include <algorithm>
#include <limits>
#include <tuple>

#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/physics/TellHandlers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

using Corners = std::array<Vec2, 4>;

// The axis needn't have length one, as both boxes are measured along the same one.
std::pair<float, float> ExtentAlong(Vec2 axis, const Corners& corners) {
  return std::minmax(
      {glm::dot(axis, corners[0]), glm::dot(axis, corners[1]), glm::dot(axis, corners[2]), glm::dot(axis, corners[3])});
}

/// Whether a line along one of `box`'s edges runs between the two.
bool EdgeSeparates(const Corners& box, const Corners& other) {
  // Opposite edges are parallel, so two neighbouring ones stand for all four. Extents of 0 to 2
  // and 2 to 3 only touch and count as apart. An edge without length gives 0 to 0 for both boxes,
  // so a box without width or height overlaps nothing.
  return std::ranges::any_of(std::array{box[1] - box[0], box[3] - box[0]}, [&](Vec2 edge) {
    const Vec2 across(-edge.y, edge.x);
    const auto [low, high] = ExtentAlong(across, box);
    const auto [otherLow, otherHigh] = ExtentAlong(across, other);
    return high <= otherLow || otherHigh <= low;
  });
}

/// The canvases of all cameras stand in one place in the world, yet what they hold never meets.
bool ShareSpace(const Object& one, const Object& other) {
  const Ref<Canvas> first = Canvas::Of(one), second = Canvas::Of(other);
  return first && second ? first->GetCamera() == second->GetCamera() : !first && !second;
}

// Sibling indexes from the root down, which compare in tree order: {0, 2} comes before its child
// {0, 2, 1}, and that before {0, 3}.
std::vector<int> PlaceInTree(const Object& object) {
  std::vector<int> indexes = object.ParentPointer() ? PlaceInTree(*object.ParentPointer()) : std::vector<int>();
  indexes.push_back(object.SiblingIndex());
  return indexes;
}

/// One way in which the player sees an object.
struct Sight {
  View view;
  float cameraDepth;
};

std::vector<Sight> SightsOf(const Object& object) {
  const Ref<Canvas> canvas = Canvas::Of(object);
  if (canvas && (!canvas->IsShown() || CanvasGroup::LetsInputThrough(object))) return {};
  // A canvas that belongs to no camera ranks above every camera, whatever its depth.
  if (canvas && canvas->BelongsTo(nullptr)) return {{canvas->ViewOf(object), std::numeric_limits<float>::infinity()}};
  std::vector<Sight> sights;
  for (const Camera* camera : Camera::Enabled())
    if (camera->DrawsToScreen() && (canvas ? canvas->BelongsTo(camera) : camera->Layers().Has(object.Layer())))
      sights.push_back({canvas ? canvas->ViewOf(object) : camera->GetView(), camera->Depth()});
  return sights;
}

}  // namespace

/// The app's enabled colliders. Screens have a handful, so each is simply compared with each.
class Colliders : public Entity {
 public:
  Colliders() {
    App::Current().At(Phase::Physics).Add(this, &Colliders::Step);
    Pointer::AddHitTest({this, &Colliders::HitAt});
  }

  void Add(Collider2D& collider) { members_.push_back(&collider); }

  void Remove(Collider2D& collider) {
    std::erase(members_, &collider);
    // `End` erases from `overlaps_`, so the loop needs a copy. The collider has already left the
    // members when handlers hear of it.
    for (const Pair& pair : std::vector(overlaps_))
      if (pair.first == &collider || pair.second == &collider) End(pair);
  }

 private:
  /// Plain pointers are safe: a collider leaves before its memory goes, and that never happens within a step.
  using Pair = std::pair<Collider2D*, Collider2D*>;

  static bool Meets(const Pair& pair) {
    const auto [one, other] = pair;
    // The state is asked again for each pair, since a handler may have turned either off after the
    // lists were copied.
    return one->IsActiveAndEnabled() && other->IsActiveAndEnabled() && one->Overlaps(*other) &&
           ShareSpace(one->GetObject(), other->GetObject());
  }

  void Step() {
    for (const Pair& pair : std::vector(overlaps_))
      if (!Meets(pair)) End(pair);
    // What a handler enables during this pass is missing from the copy and gets compared in the
    // next step.
    const std::vector<Collider2D*> members = members_;
    for (size_t second = 1; second < members.size(); ++second)
      for (size_t first = 0; first < second; ++first) {
        const Pair pair(members[first], members[second]);
        if (Meets(pair) && !IsKnown(pair)) Begin(pair);
      }
  }

  bool IsKnown(const Pair& pair) const {
    // The same two colliders count as known in either order.
    return std::ranges::count(overlaps_, pair) || std::ranges::count(overlaps_, Pair(pair.second, pair.first));
  }

  void Begin(const Pair& pair) {
    // Noted before anyone is told, so that a handler that turns one of the two off at once finds
    // the pair here and ends it.
    overlaps_.push_back(pair);
    TellHandlers(pair, &OverlapHandler::OnOverlapBegin);
  }

  void End(const Pair& pair) {
    // Only the call that really takes the pair out tells of it, so an end that a handler has
    // already caused isn't told twice.
    if (std::erase(overlaps_, pair)) TellHandlers(pair, &OverlapHandler::OnOverlapEnd);
  }

  Pointer::Hit HitAt(Vec2 screenPoint) const {
    Pointer::Hit top;
    std::tuple<float, float, std::vector<int>> topRank;
    for (const Collider2D* collider : members_) {
      if (!collider->takesInput_ || !collider->IsActiveAndEnabled()) continue;
      Object& object = collider->GetObject();
      for (const auto& [view, cameraDepth] : SightsOf(object)) {
        const std::optional<Vec2> point = view.ScreenToLocal(screenPoint, object);
        if (!point || !collider->Box().Contains(*point)) continue;
        // The greater rank wins: camera depth first, then nearness, then tree order. The distance
        // is negated, so at equal depth a box 2 away (-2) beats one 5 away (-5). On a full tie the
        // later member replaces the earlier.
        const std::tuple rank(cameraDepth, -view.WorldToScreen(object.Position()).z, PlaceInTree(object));
        if (top.object && rank < topRank) continue;
        top = {&object, cameraDepth};
        topRank = rank;
      }
    }
    return top;
  }

  std::vector<Collider2D*> members_;
  std::vector<Pair> overlaps_;
};

DESCRIBE_COMPONENT(Collider2D, Component, size_, offset_, takesInput_)

Rect Collider2D::Box() const {
  const Vec2 center = GetObject().LocalRect().Center() + offset_;
  const Vec2 half = size_.value_or(GetObject().Size()) / 2.f;
  return {center - half, center + half};
}

bool Collider2D::Overlaps(const Collider2D& other) const {
  const Corners own = WorldCorners(), others = other.WorldCorners();
  // Both boxes' edges must be tried: a turned box may be parted from the other only along an edge
  // of its own.
  return !EdgeSeparates(own, others) && !EdgeSeparates(others, own);
}

void Collider2D::Enable() { PerApp<Colliders>().Add(*this); }

void Collider2D::Disable() { PerApp<Colliders>().Remove(*this); }

Corners Collider2D::WorldCorners() const {
  const auto [min, max] = Box();
  const auto inWorld = [&](float x, float y) { return Vec2(GetObject().PointToWorld({x, y, 0})); };
  // The order runs around the box, because `EdgeSeparates` takes corners 1 and 3 as the neighbours
  // of corner 0.
  return {inWorld(min.x, min.y), inWorld(max.x, min.y), inWorld(max.x, max.y), inWorld(min.x, max.y)};
}

}  // namespace engine

/*
 * Reads the deformed control points out of the lattice templates and keeps them for lookup by
 * index. CacheLatticesControlPoints has to run before a set is fetched or drawn, and again when
 * the templates change.
 */
#include "game/character/lists/LatticeRepository.h"

#include <algorithm>
#include <stdexcept>

#include "game/character/lists/Range.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {
namespace {

constexpr int kPointsPerAxis = 4;

/// The joints count along x from the other side.
std::size_t IndexOfJoint(const std::string& name) {
  const std::string numbers = ReplaceAll(name, "jnt_", "");
  const std::vector<std::string_view> words = Split(numbers, '_');
  const auto number = [&](std::size_t place) {
    // A missing word or one that is no number becomes -1, and so fails the same check as a number
    // above 3.
    const std::int64_t value = place < words.size() ? ParseInteger(words[place]).value_or(-1) : -1;
    if (value < 0 || value >= kPointsPerAxis) throw std::invalid_argument(Format("\"{0}\" is no lattice joint", name));
    return value;
  };
  // For "jnt_0_3_1" x is 3 - 0 = 3, y is 3 and z is 1, which gives place 3 + 4 * (3 + 4 * 1) = 31.
  const std::int64_t x = kPointsPerAxis - 1 - number(0), y = number(1), z = number(2);
  return x + kPointsPerAxis * (y + kPointsPerAxis * z);
}

FlattendControlPointSet ControlPointsOf(const Template& lattice) {
  std::vector<Vec3> points(kPointsPerAxis * kPointsPerAxis * kPointsPerAxis);
  for (const Object* point : lattice.Prototype().Child(0)->ChildPointers()) {
    const Ref<Object> joint = point->Child(0);
    // The name decides the place, so the order of the children doesn't matter.
    points[IndexOfJoint(joint->Name())] = joint->Position();
  }
  return {std::move(points)};
}

}  // namespace

// Draws among the cached sets, not the templates, so the cache must be filled first.
int LatticeRepository::GetRandomIndex() const { return RandomIndexIn(flattenedControlPointsSets); }

int LatticeRepository::GetLatticeIndex(const LatticeInfo& info) const {
  const auto found = std::find(lattices.begin(), lattices.end(), info.lattice);
  return found == lattices.end() ? -1 : static_cast<int>(found - lattices.begin());
}

void LatticeRepository::CacheLatticesControlPoints() {
  // Without this a second call would append, and a set's index would no longer be that of its
  // lattice.
  flattenedControlPointsSets.clear();
  for (const Ref<Template>& lattice : lattices) flattenedControlPointsSets.push_back(ControlPointsOf(*lattice));
  LogUtil::Log("Refreshed FFD control points");
}

}  // namespace vexa

#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

/// Where a lattice's 64 control points lie in the world once it is deformed: point (x, y, z) is at x + 4y + 16z.
struct FlattendControlPointSet {
  std::vector<Vec3> flattendedControlPoints;
};

struct LatticeInfo {
  /// The children of its first child span the box; the child of each is the joint that says where that point goes.
  Ref<Template> lattice;
  FlattendControlPointSet flattendControlPointSet;
};

/// The shapes that a skull can have.
struct LatticeRepository {
  // These three throw for an index outside the list.
  LatticeInfo GetLatticeInfo(int index) const { return {GetLattice(index), GetFlattendControlPointSet(index)}; }
  Ref<Template> GetLattice(int index) const { return lattices.at(index); }
  const FlattendControlPointSet& GetFlattendControlPointSet(int index) const {
    return flattenedControlPointsSets.at(index);
  }

  int GetRandomIndex() const;
  /// -1 when it isn't here.
  int GetLatticeIndex(const LatticeInfo& info) const;
  int GetLatticeCount() const { return static_cast<int>(lattices.size()); }
  /// Reads the joints of all templates. Throws for one that isn't named like "jnt_0_3_1".
  void CacheLatticesControlPoints();

  std::vector<Needed<Template>> lattices;
  std::vector<FlattendControlPointSet> flattenedControlPointsSets;
};
DESCRIBE(LatticeRepository, lattices)

}  // namespace vexa

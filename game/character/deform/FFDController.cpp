#include "game/character/deform/FFDController.h"

#include "game/character/deform/FreeFormDeformer.h"

namespace vexa {

DESCRIBE_COMPONENT(FFDController, Component, freeformDeformerPrefab)

void FFDController::ApplyDeformations(std::span<const Ref<MeshProvider>> meshProviders,
                                      const LatticeInfo& latticeInfo) {
  for (const Ref<MeshProvider>& provider : meshProviders) {
    const Ref<FreeFormDeformer> deformer = freeformDeformerPrefab->Instantiate<FreeFormDeformer>(&GetObject());
    activeDeformers.push_back(deformer);
    deformer->MorphTargetFilter = provider;
    deformer->lattice = latticeInfo.lattice->Prototype().Child(0);
    deformer->L = deformer->M = deformer->N = FreeFormDeformer::kHighestDegree;
    deformer->targetFlattenedDeformedControlPoints = latticeInfo.flattendControlPointSet.flattendedControlPoints;
    deformer->Init();
    deformer->SetControlPointsToTargetLatticePoints();
    deformer->ApplyDeformationToMeshByJob();
  }
}

void FFDController::Clear() {
  for (const Ref<FreeFormDeformer>& deformer : std::exchange(activeDeformers, {})) deformer->GetObject().Destroy();
}

}  // namespace vexa

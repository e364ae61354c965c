/*
 * Recalculates the tangents of a mesh sent to it, and ignores a null one.
 */
#include "scenery/models/Tangent.h"

namespace game {

BEHAVIOUR_TABLE(Tangent) {
  table.Operation<&Tangent::CreateTangent>("CreateTangent");
}

void Tangent::CreateTangent(const engine::MeshPtr& theMesh) {
  if (theMesh) theMesh->RecalculateTangents();
}

}  // namespace game

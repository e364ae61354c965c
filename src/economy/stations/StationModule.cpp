#include "economy/stations/StationModule.h"

#include "economy/stations/JointedStationBuilder.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scenery/ships/Armament.h"
#include "scenery/ships/ModelPieces.h"

namespace game {

using engine::MeshRenderer;
using engine::SceneObject;

BEHAVIOUR_TABLE(StationModule) {
  table.Fields<&StationModule::model>();
}

void StationModule::OnCreate() {
  if (Object().Child(model)) return;  // a copied module has it already
  const Armament* const armament = Object().Get<Armament>();
  const SceneObject* const piece = ModelPieces::Find(model, armament != nullptr);
  if (!piece) return;
  SceneObject& body = SceneObject::Copy(*piece, &Object());
  while (SceneObject* joint = body.Child(JointedStationBuilder::kJoint)) joint->SetParent(&Object());
  if (const auto* renderer = body.Get<MeshRenderer>())
    Object().GetOrAdd<engine::MeshCollider>().SetMesh(renderer->mesh);
  if (armament) armament->Allot(body);
}

}  // namespace game

#include "economy/stations/StationModule.h"

#include "combat/hulls/Hull.h"
#include "economy/stations/JointedStationBuilder.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scenery/ships/Armament.h"
#include "scenery/ships/DestroyBigShip.h"
#include "scenery/ships/ModelPieces.h"

namespace game {

using engine::MeshRenderer;
using engine::SceneObject;

BEHAVIOUR_TABLE(StationModule) {
  table.Fields<&StationModule::model>();
}

void StationModule::OnCreate() {
  if (Hull* hull = Object().Get<Hull>()) hull->SetDestroyCallback({this, &StationModule::LeaveHulk});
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

// A burnt-out shell stays, so that the modules beyond it do not hang in the void.
void StationModule::LeaveHulk() const {
  SceneObject::Destroy(&Object());
  SceneObject* const hulk = Object().FindBelow(model);
  MeshRenderer* const shell = hulk ? hulk->Get<MeshRenderer>() : nullptr;
  if (!shell) return;
  hulk->SetParent(Object().Parent());
  DestroyBigShip::GoDark(*hulk);
  for (const char* paint : {"_Color1", "_Color2", "_Color3"}) shell->SetColor(paint, engine::Color::Hex(0x2B2623));
  hulk->SetLayer(Object().Layer());
  hulk->Add<engine::MeshCollider>().SetMesh(shell->mesh);
}

}  // namespace game

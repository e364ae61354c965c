/*
 * Copies the piece named by model below the module, lifts its joints to the module itself and lets
 * the armament allot its places on it. After a builder has placed the module, MoveOriginToMiddle
 * shifts the origin without moving what is seen. When the hull is destroyed, its callback
 * LeaveHulk detaches the model as a dark shell.
 */
#include "economy/stations/StationModule.h"

#include "combat/hulls/Hull.h"
#include "economy/stations/JointedStationBuilder.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scenery/models/MeshCache.h"
#include "scenery/ships/Armament.h"
#include "scenery/ships/DestroyBigShip.h"
#include "scenery/ships/ModelPieces.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

// Shared by all modules of a model.
engine::MeshPtr MovedShape(const std::string& model, const engine::Mesh& mesh, Vec3 by) {
  // The key leaves out the offset, which is the same for all modules of a model because it comes
  // from the bounds of their mesh.
  const std::string id = fmt::format("{} round its middle", model);
  if (MeshCache::Contains(id)) return MeshCache::Get(id).mesh;
  auto shape = std::make_shared<engine::Mesh>();
  shape->submeshes = mesh.submeshes;
  for (const Vec3 corner : mesh.positions) shape->positions.push_back(corner + by);
  MeshCache::Add(id, {shape, {}});
  return shape;
}

}  // namespace

BEHAVIOUR_TABLE(StationModule) {
  table.Fields<&StationModule::model>();
}

void StationModule::OnCreate() {
  // Set before the early return, so that a copied module gets its callback too.
  if (Hull* hull = Object().Get<Hull>()) hull->SetDestroyCallback({this, &StationModule::LeaveHulk});
  if (Object().Child(model)) return;  // a copied module has it already
  const Armament* const armament = Object().Get<Armament>();
  const SceneObject* const piece = ModelPieces::Find(model, armament != nullptr);
  if (!piece) return;
  // SetParent takes a joint out of the body, so the loop below finds the next one and ends when
  // none is left.
  SceneObject& body = SceneObject::Copy(*piece, &Object());
  while (SceneObject* joint = body.Child(JointedStationBuilder::kJoint)) joint->SetParent(&Object());
  if (const auto* renderer = body.Get<MeshRenderer>())
    Object().GetOrAdd<engine::MeshCollider>().SetMesh(renderer->mesh);
  if (armament) armament->Allot(body);
}

void StationModule::MoveOriginToMiddle() {
  auto* const collider = Object().Get<engine::MeshCollider>();
  if (!collider) return;
  // Mesh and children shift only once. A centre of (10, 4, 60) gives a middle of (10, 0, 60):
  // children move by (-10, 0, -60) and the origin by the opposite, turned with the module.
  if (!middle) {
    middle = collider->GetMesh()->GetBounds().Center() * Vec3(1, 0, 1);
    collider->SetMesh(MovedShape(model, *collider->GetMesh(), -*middle));
    for (SceneObject* child : Object().Children())
      child->Place().SetLocalPosition(child->Place().LocalPosition() - *middle);
  }
  // Runs at each call, so call this once after each placing; a second call in a row would push the
  // module further.
  Place().SetPosition(Place().PointToWorld(*middle));
}

// A burnt-out shell stays, so that the modules beyond it do not hang in the void.
void StationModule::LeaveHulk() const {
  SceneObject::Destroy(&Object());
  SceneObject* const hulk = Object().FindBelow(model);
  MeshRenderer* const shell = hulk ? hulk->Get<MeshRenderer>() : nullptr;
  if (!shell) return;
  // Without the move to the module's parent the shell would go down with the module.
  hulk->SetParent(Object().Parent());
  DestroyBigShip::GoDark(*hulk);
  for (size_t slot = 0; slot < shell->Materials().size(); ++slot)
    for (const char* paint : {"_Color1", "_Color2", "_Color3"})
      shell->SetColor(paint, engine::Color::Hex(0x2B2623, 0), slot);
  hulk->SetLayer(Object().Layer());
  // The unmoved mesh is right here, since the shell's own place already carries the offset.
  hulk->Add<engine::MeshCollider>().SetMesh(shell->mesh);
}

}  // namespace game

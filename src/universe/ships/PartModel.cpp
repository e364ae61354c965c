/*
 * Gives a weapon or turret its visible mesh, through a PieceRenderer where it can be shot off and
 * a plain MeshRenderer elsewhere.
 */
#include "universe/ships/PartModel.h"

#include "combat/hulls/Hull.h"
#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelMaterials.h"
#include "scenery/models/PieceRenderer.h"

namespace game {

BEHAVIOUR_TABLE(PartModel) {
  table.Fields<&PartModel::model>();
}

void PartModel::Show() {
  const Model* built = ModelStore::Get().Find(model);
  // ShipModel::OnCreate and this part's own OnCreate may both call Show; a MeshRenderer already
  // there ends the second call.
  if (!built || Object().Get<engine::MeshRenderer>()) return;
  const bool isOfBigShip = Object().Get<Hull>();  // the weapons of small ships cannot be shot off
  const auto show = [=](engine::SceneObject& object, const engine::MeshPtr& mesh) {
    if (isOfBigShip) return void(PieceRenderer::Create(object, *built, mesh, mesh));
    auto& renderer = object.Add<engine::MeshRenderer>();
    renderer.mesh = mesh;
    renderer.SetMaterials(ModelMaterials::Get().For(*built, "player"));
  };
  // Without a separate barrel the whole mesh goes on this object.
  engine::SceneObject* barrel = built->barrels ? Object().Child("Barrel") : nullptr;
  show(Object(), barrel ? built->fixed : built->mesh);
  if (barrel) show(*barrel, built->barrels);
}

}  // namespace game

/*
 * Builds a ship's visible model when the ship is created, then adds damage and paint and fills in
 * its weapon parts. Assembled ships and copies that already have a model are left alone.
 */
#include "universe/ships/ShipModel.h"

#include "combat/hulls/DamageMaterial.h"
#include "economy/paint/ApplyColors.h"
#include "economy/paint/ApplyDecal.h"
#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelObject.h"
#include "universe/ships/PartModel.h"

namespace game {

BEHAVIOUR_TABLE(ShipModel) {
  table.Fields<&ShipModel::model, &ShipModel::isAssembled, &ShipModel::nation, &ShipModel::showsDamage,
               &ShipModel::isPaintable, &ShipModel::mannedTurret>();
}

void ShipModel::OnCreate() {
  if (isAssembled) return;
  if (Object().FindBelow("_HiRes")) return;  // a copied ship has it already
  engine::SceneObject& shown =
      CreateNearAndFarModel(model, nation, Object(), mannedTurret < 0 ? Turrets::still : Turrets::turning);
  if (showsDamage) shown.Add<DamageMaterial>();
  // Paint needs a mesh to go on, so a model without a MeshRenderer gets none.
  if (auto* const hull = isPaintable ? shown.Get<engine::MeshRenderer>() : nullptr) {
    ApplyDecal::CreatePlaces(*hull);
    shown.Add<ApplyColors>();
  }
  // Hidden ones too, so that they get the ship's paint.
  for (PartModel* part : Object().GetAllBelow<PartModel>(engine::Search::all)) part->Show();
  // Counts only children named "Turret": with mannedTurret 1 the second is hidden, and -1 matches
  // none.
  int index = 0;
  for (engine::SceneObject* part : shown.Children())
    if (part->GetName() == "Turret" && index++ == mannedTurret) part->SetActive(false);
}

}  // namespace game

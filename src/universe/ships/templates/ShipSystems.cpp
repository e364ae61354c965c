/*
 * Builds turrets, launchers and engines from their entries in the weapon data. The template path
 * adds the model and then calls Furnish, while an object that already has its looks goes to
 * Furnish directly. Furnish adds hull, collider and, where the entry lists them, party, damage
 * relay and cannon.
 */
#include "universe/ships/templates/ShipSystems.h"

#include "combat/hulls/PartyFromParent.h"
#include "combat/hulls/RelayDamage.h"
#include "physics/SphereCollider.h"
#include "scene/Templates.h"
#include "universe/ships/PartModel.h"
#include "universe/ships/templates/ShipDefences.h"
#include "universe/ships/templates/ShipWeapons.h"

namespace game {

namespace {

bool BuildSystem(std::string_view element, engine::SceneObject& top) {
  const engine::Json* data = ShipData::System(element);
  const std::string model = data ? engine::JsonText(*data, "model") : "";
  if (!model.empty()) top.Add<PartModel>().model = model;
  return ShipSystems::Furnish(top, element);
}

// Registers the builder while the program's static objects are set up; the constant itself is not
// needed.
[[maybe_unused]] const bool systemsRegistered = (engine::Templates::RegisterFolder("SYSTEMS", BuildSystem), true);

}  // namespace

bool ShipSystems::Furnish(engine::SceneObject& object, std::string_view element) {
  const engine::Json* data = ShipData::System(element);
  if (!data) return false;
  // Remembered so that a live object becomes active again at the end, while one that was inactive
  // stays so.
  const bool wasActive = object.IsActive();
  object.SetActive(false);  // its components are created once all have their values

  const Hull& hull = AddHull(object, engine::JsonMember(*data, "Hull"));
  auto& collider = object.Add<engine::SphereCollider>();
  // Reads the offset that AddHull has just taken from the data, so the hull has to come first.
  collider.SetCenter(engine::kUp * hull.centerUpOffset);
  collider.SetRadius(engine::JsonFloat(*data, "radius"));
  if (Lists(*data, "PartyFromParent"))
    object.Add<PartyFromParent>().addToRadar =
        engine::JsonBool(engine::JsonMember(*data, "PartyFromParent"), "addToRadar", true);
  if (Lists(*data, "RelayDamage")) object.Add<RelayDamage>();
  if (Lists(*data, "Cannon"))
    ArmTurret(object, engine::JsonText(*data, "model"), engine::JsonMember(*data, "Cannon"),
              engine::JsonMember(*data, "CannonAI"));

  object.SetActive(wasActive);
  return true;
}

}  // namespace game

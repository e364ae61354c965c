/*
 * Finds the library of parts for a ship and has its builder put a hull together below the ship,
 * from draws seeded by the ship's model.
 */
#include "scenery/ships/CreateBigShip.h"

#include "base/Random.h"
#include "scene/Templates.h"
#include "scenery/ships/BigShipBuilder.h"
#include "universe/fleets/Fleet.h"

namespace game {

using engine::Random;

BEHAVIOUR_TABLE(CreateBigShip) {
  table.Fields<&CreateBigShip::length, &CreateBigShip::lengthMax, &CreateBigShip::creator, &CreateBigShip::creatorPath,
               &CreateBigShip::front, &CreateBigShip::mid, &CreateBigShip::back>();
  table.Operation<&CreateBigShip::Prepare>("Prepare");
}

void CreateBigShip::Prepare() {
  if (!creator) creator = engine::Templates::Find(creatorPath);
}

void CreateBigShip::OnCreate() {
  Prepare();
  BigShipBuilder* const builder = creator ? creator->Get<BigShipBuilder>() : nullptr;
  if (!builder || Object().Child(Sections::kHull)) return;  // a copied ship has it already
  const Random::Seeded draws(Fleet::currentShipModel);
  // The upper end of a draw is exclusive, hence the + 1: 2 and 4 give 2, 3 or 4 middles, while a
  // lengthMax of 0 leaves 2.
  builder->midSections = length < lengthMax ? Random::Int(length, lengthMax + 1) : length;
  builder->Build(&Object(), front, mid, back);
  // The builder stays with the library, which outlasts this call.
  builder->body = nullptr;
}

}  // namespace game

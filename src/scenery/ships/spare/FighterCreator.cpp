/*
 * When applyNow is set, copies the base ship once for each loose model, hangs a copy of the model
 * into it and fits the shield.
 */
#include "scenery/ships/spare/FighterCreator.h"

#include "flight/ship/PlaneBody.h"
#include "graphics/Renderer.h"

namespace game {

using engine::Renderer;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(FighterCreator) {
  table.Fields<&FighterCreator::applyNow, &FighterCreator::baseShip, &FighterCreator::directories,
               &FighterCreator::angles>();
}

void FighterCreator::OnFrame() {
  if (!std::exchange(applyNow, false) || !baseShip) return;
  for (const auto& directory : directories) {
    if (!directory) continue;
    // What has a PlaneBody already is a ship and needs no wrapping.
    for (const SceneObject* model : directory->Children())
      if (!model->Get<PlaneBody>()) Wrap(*model);
  }
}

void FighterCreator::Wrap(const SceneObject& model) const {
  const Vec3 position = model.Place().Position();
  SceneObject& ship = SceneObject::CopyAt(*baseShip, position, engine::kNoTurn);
  ship.SetName("__" + model.GetName());
  SceneObject& copy = SceneObject::CopyAt(model, position, engine::kNoTurn, &ship);
  copy.Place().SetLocalEuler(angles);
  // Measured after the turn, as the bounds lie along the world's axes, which are also those of the
  // unturned ship.
  const Renderer* const renderer = copy.Get<Renderer>();
  if (SceneObject* shield = ship.Child("Shield"); shield && renderer)
    shield->Place().SetLocalScale(renderer->WorldBounds().Size());
}

}  // namespace game

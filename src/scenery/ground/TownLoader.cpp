/*
 * Puts a copy of the town prefab at its own x and z, sends it the size and then "Generate", and
 * removes itself whether or not a town was made. The copy hangs on the loader's parent, so it
 * outlives the loader.
 */
#include "scenery/ground/TownLoader.h"

#include "economy/stations/StationBuilder_G.h"
#include "scenery/ground/GroundStation.h"

namespace game {

BEHAVIOUR_TABLE(TownLoader) {
  table.Fields<&TownLoader::size, &TownLoader::town>();
  table.Operation<&TownLoader::StartYielded>("StartYielded");
}

engine::Routine TownLoader::StartYielded() {
  constexpr float kJustAboveThePlain = 20.3f;
  co_await engine::NextFrame();
  if (town && !GroundStation::Exist() && !StationBuilder_G::Exist()) {
    const engine::Vec3 position(Place().Position().x, kJustAboveThePlain, Place().Position().z);
    const engine::Ref<engine::SceneObject> made =
        engine::SceneObject::CopyAt(*town, position, Place().Turn(), Object().Parent());
    made->Send("SetSize", size);
    co_await engine::Frames(3);
    // The town may have been destroyed during the three frames.
    if (made) made->Send("Generate", size);
  }
  engine::SceneObject::Destroy(&Object());
}

}  // namespace game

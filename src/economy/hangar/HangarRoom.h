// The room that every dock shows in the base, and the place outside its mouth. The room is larger than the docks' own
// openings, so the station itself is not built. One camera draws the place, a second one the room over it, and all in
// the room has a light of its own: the land keeps its daylight and never cuts the floor.
#pragma once

#include "ui/common/Common.h"

namespace game {

class HangarRoom : public Behaviour {
  BEHAVIOUR(HangarRoom, Behaviour)

 public:
  static HangarRoom& Create(Camera& interfaceCamera);  // with the scene's cameras
  static void Shelter(SceneObject& ship);              // it is drawn with the room and in its light, engines idle
  static float WholeShipDistance();  // from which the shown ship is seen whole; the room may be too small for it

  void OnStart() override { Run(BuildOutside()); }
  void OnFrame() override;

 private:
  void BuildCameras(Camera& interfaceCamera);
  void BuildDock();
  Routine BuildOutside();
  void BuildOrbit(bool hasPlanet);
  void SettleOnGround();

  Ref<Camera> outside, inside;
};

}  // namespace game

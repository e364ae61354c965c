// The room that every dock shows in the base, and the place outside its mouth. The room is larger than the docks' own
// openings, so the station itself is not built. Cameras of their own draw the place and the room, which therefore has a
// light of its own, and no land cuts its floor: first what is solid in the room, then what is seen of the place past
// that, and last the room's lights and glass.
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
  static Camera& AddRoomCamera(SceneObject& eye, int order);
  void BuildDock();
  Routine BuildOutside();
  void BuildOrbit(bool hasPlanet);
  void SettleOnGround();

  Ref<Camera> solid, outside, lights;
};

}  // namespace game

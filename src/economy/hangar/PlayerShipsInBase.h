// Stand-in: shows one of the player's ships in the hangar, as it is: upgraded, damaged, painted. The other screens of
// the hangar work on the ship that is shown here.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class PlaneBody;

class PlayerShipsInBase : public Behaviour {
  BEHAVIOUR(PlayerShipsInBase, Behaviour)

 public:
  static void LoadPlane(int i);
  static void LoadPlane(const PlayerShipPtr& pp);
  static void RefreshPlayerPlane();  // after the ship was changed
  void LoadPlayerPlane();
  void ShowNextPlane() { ShowOtherPlane(1); }
  void ShowPrewPlane() { ShowOtherPlane(-1); }
  void ChangePlaneState();
  void PrintName();

  void OnStart() override;

  static inline Ref<PlayerShipsInBase> instance;
  static inline Ref<SceneObject> currentShip;
  static inline PlayerShipPtr playerPlane;
  static inline Ref<PlaneBody> planeBody;

  Ref<SceneObject> hangarPos;  // where the ship stands
  Ref<Text3D> tm, tmState, shipNum;

 private:
  static constexpr int kMostTries = 102;

  Routine SetUp();
  Routine ShowDamage();
  void ShowOtherPlane(int step);  // the next one in that direction that is docked here

  int pIndex = 0;
};

}  // namespace game

// One ship in the list of the hangar or the star map: its picture, its name, and what it needs or where it is.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class PlaneTagBase : public Behaviour {
  BEHAVIOUR(PlaneTagBase, Behaviour)

 public:
  void SetPlane(PlayerShipPtr pp, const SceneObject& model);
  void InOtherBase();
  void UpdateIcon();
  void UpdateMark();  // whether it is the ship in the hangar
  void Click();
  void ChangeState();

  Ref<Text3D> tn, tl;
  Ref<MeshRenderer> frame, portrait, planeState;
  Ref<SceneObject> settings;  // the button that parks the ship or takes it along
  Ref<SceneObject> windowToHide, windowToShow;

 private:
  void SayWhereItIs() const;

  PlayerShipPtr playerPlane;
  bool inOtherBase = false;
};

}  // namespace game

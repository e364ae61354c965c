// One fleet on the map: its shape tells what it is, its colour whose side it is on. Objectives blink.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FleetWindow;
class MapPath;

class FleetIcon : public Behaviour {
  BEHAVIOUR(FleetIcon, Behaviour)

 public:
  static FleetIcon& Create(SceneObject& parent, FleetWindow* fleetWindow);

  void SetFleet(FleetPtr f);
  const FleetPtr& GetFleet() const { return fleet; }
  Color GetColor() const;
  void Ping() { Ping(GetColor()); }
  void Ping(Color c);
  void UpdatePath(int flyTime);  // the way that the fleet makes in so many hours
  void ShowNear(bool isNear);    // with its details and, for a station, its name
  void Click();

 private:
  void Show();
  void AddName();
  void ShowAs(Color color);
  Routine Blink(Color c1, Color c2);

  Ref<FleetWindow> fleetWindow;
  Ref<MapPath> path;
  Ref<MeshRenderer> _renderer;
  MeshPtr farLook, nearLook;
  Ref<Text3D> name;
  FleetPtr fleet;
  bool blinkFlag = false;
};

}  // namespace game

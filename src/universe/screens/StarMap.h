// The star map: the current star system with its fleets, from where jumps are planned, and the galaxy around it.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class FleetWindow;
class RestoreMapScroll;
class ZoomMap;

class StarMap : public Behaviour {
  BEHAVIOUR(StarMap, Behaviour)

 public:
  static StarMap& Create(Camera& camera);  // hidden at first

  void Show() { Object().SetActive(true); }
  void Hide() { Object().SetActive(false); }
  void Back();  // from the galaxy to the system, from there out of the map
  void ToggleGalaxy();
  void ShowPlayer();  // enlarged and in the middle

  void OnEnable() override;
  void OnDisable() override;

 private:
  void BuildSystem(const Area& place);
  void BuildSigns(SceneObject& content);
  void BuildGalaxy();
  void BuildHeader(Area& area);
  void BuildWindows(const Area& area);
  void ShowGalaxy(bool isGalaxy);

  Vec2 room{0};  // for the system
  Ref<SceneObject> system, windows, galaxy, galaxyInfo;
  Ref<ZoomMap> zoom;
  Ref<RestoreMapScroll> scroll, galaxyScroll;
  Ref<SceneObject> toGalaxy, toSystem, toParkedShips;  // the buttons
  Ref<Text3D> title, helpText;
  Ref<FleetWindow> fleetWindow;
  Ref<SceneObject> jumpPos, selection;
};

}  // namespace game

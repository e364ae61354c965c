// The root of the editor's scene. It builds the galaxy that campaigns start from, shows one of its star systems on the
// map, and switches between the map, the canvas and the menu.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_ShowHideObjects;

class LevelEditorManager : public Behaviour {
  BEHAVIOUR(LevelEditorManager, Behaviour)

 public:
  enum class Mode { Level, Logic, Menu };
  enum class MapType { Star, Galaxy };
  using StarClicked = Callbacks<const std::string&>;

  static void SwitchUI(Mode mode);
  static void SetMapType(MapType type);
  static void SetSystemID(int id);
  static float GetZoom();
  static float GetGalaxyZoom();
  static Vec3 GetOffset();

  void ClickStarSystem(const std::string& systemId);
  void SwitchToStarSystem(const std::string& systemId);
  void CloseMap();  // back to whoever asked for a place or a star, else to the menu
  void HideGalaxyMap();
  Vec3 CalculatePosition(Vec3 tapPos) const;  // the place in space under a point of the screen

  void OnCreate() override;

  static inline Ref<LevelEditorManager> instance;
  static inline StarClicked OnStarClick;  // gets the id of the next star that is tapped, and is then dropped

  Ref<SceneObject> map;  // all below it is built anew when it is switched on
  Ref<SceneObject> closeGalaxyMap;
  Ref<SceneObject> galaxyMap, holder;  // their scale is the zoom of the galaxy and of the star system
  Ref<Camera> galaxyCamera;
  Ref<MUI_click_ShowHideObjects> clickGalaxyButton, clickMapButton;
  Ref<SceneObject> levelUI, logicUI, menuUI, editorUI;

 private:
  void InitMap();
};

}  // namespace game
